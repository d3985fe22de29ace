namespace Orvane.Commons;

/// <summary>What developer tools can ask of an event.</summary>
public interface IOrvaneEventSourceDiagnostics
{
    int HandlersCount { get; }
}
