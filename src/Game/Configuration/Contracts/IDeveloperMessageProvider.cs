namespace Orvane.Configuration;

public interface IDeveloperMessageProvider
{
    /// <summary>The message that a developer started the application with; empty without one.</summary>
    string Message { get; }
}
