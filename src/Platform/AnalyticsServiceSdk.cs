using Orvane.Framework;
using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>Is ready a moment after the start, as the kit of a phone is.</summary>
[AutoRegister]
public class AnalyticsServiceSdk : OrvaneObject, IAnalyticsServiceSdk
{
    private const float StartTime = 0.5f;

    public async Task<DependencyStatus> CheckAndFixDependencies()
    {
        await Async.Delay(StartTime);
        return DependencyStatus.Available;
    }
}
