namespace Orvane.Gameplays.GridPainting;

/// <summary>The tools that lie on the table.</summary>
public interface IPropAligner
{
    void Align(Cell dims);

    void HideForFinish();
}

public abstract class PropAlignerBehaviour : OrvaneSceneObject, IPropAligner
{
    public abstract void Align(Cell dims);

    public virtual void HideForFinish() { }
}

/// <summary>Lays the tools below the picture, where a screen that stands upright has room for them.</summary>
public sealed class CanvasPropAligner : PropAlignerBehaviour
{
    /// <summary>The width of the picture for which the children are placed.</summary>
    [Field] private float _defaultWidth = 65;

    /// <summary>Cells between picture and tools, for the bare margin.</summary>
    [Field] private float margin = 3;

    public override void Align(Cell dims)
    {
        Node.LocalScale = new Vector3(dims.X / _defaultWidth);
        Node.Position = new Vector3(0, 0, -dims.Y / 2f - margin);
    }

    public override void HideForFinish() => Node.SetActive(false);
}
