namespace Orvane.Framework.ApplePencil;

/// <summary>Notices the first use of a stylus.</summary>
public interface IApplePencilDetector : IDisposable
{
    void Run();
}
