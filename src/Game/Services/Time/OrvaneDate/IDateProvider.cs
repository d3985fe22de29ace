namespace Orvane.Services;

/// <summary>The device's time, moved by the developers' offset where the configuration allows one.</summary>
public interface IDateProvider
{
    DateTime Now { get; }
    DateTime UtcNow { get; }
}
