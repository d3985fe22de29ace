namespace Orvane.Engine.Drawing;

/// <summary>Makes a mesh that templates can name: the class "ThreadMesh", wherever it stands, answers to "Shapes/Thread".</summary>
public interface IMeshMaker
{
    /// <summary>Called once; all who name the mesh share it.</summary>
    Mesh Make();
}
