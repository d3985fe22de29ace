namespace Orvane.Framework;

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
}
