namespace Orvane.Toolkit;

/// <summary>Notices the first use of a stylus.</summary>
public interface IApplePencilDetector : IDisposable
{
    /// <summary>Whether a stylus touches the screen now.</summary>
    bool IsApplePencilInUse { get; }

    void Run();
}
