namespace Orvane.Services;

/// <summary>What the device's analytics kit may lack.</summary>
public enum DependencyStatus
{
    Available,
    Unavailable,
}

/// <summary>The device's kit for analytics and push messages.</summary>
public interface IAnalyticsServiceSdk
{
    Task<DependencyStatus> CheckAndFixDependencies();

    /// <summary>Each value is a double, a long or a text.</summary>
    void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters);

    void SetUserId(string userId);
    void SetUserProperty(string name, string? value);
    void SetAnalyticsCollectionEnabled(bool isEnabled);
}
