using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>Why a run has ended, by the phone's own codes.</summary>
public enum ExitReason
{
    Unknown = 0,
    ExitSelf = 1,
    Signaled = 2,
    LowMemory = 3,
    Crash = 4,
    CrashNative = 5,
    ANR = 6,
    InitializationFailure = 7,
    PermissionChange = 8,
    ExcessiveResourceUsage = 9,
    UserRequested = 10,
    UserStopped = 11,
    DependencyDied = 12,
    Other = 13,
}

/// <param name="ExitTime">In UTC, but of no kind, so that it is written without a zone.</param>
public readonly record struct ExitInfo(ExitReason Reason, DateTime ExitTime);

/// <summary>The phone's record of how earlier runs have ended.</summary>
public static class HistoricalExitInfosProviderFacade
{
    private const int MAX_NUMBER_OF_RESULTS = 10;
    private const int FirstApiLevel = 30;

    /// <summary>None on a device that keeps no such record.</summary>
    public static IReadOnlyList<ExitInfo>? GetLastExitInfos()
    {
        if (Device.IsEditor || Device.AndroidApiLevel < FirstApiLevel) return null;

        using var bridge = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.historicalexitinfos.HistoricalExitInfosProvider_Bridge");
        using var provider = bridge.CallForObject(
            "HistoricalExitInfos_CreateInstance", CommonHelper_Android.Instance!.Context, MAX_NUMBER_OF_RESULTS, false)!;
        var (reasons, timestamps) = (provider.Call<int[]?>("getReasons"), provider.Call<long[]?>("getTimestamps"));
        provider.Call("dispose");
        if (reasons is null || timestamps is null) return null;
        if (reasons.Length != timestamps.Length) throw new InvalidOperationException("Reasons count and epochs count is not equal, api error");

        return [.. reasons.Zip(timestamps, (reason, milliseconds) =>
            new ExitInfo((ExitReason)reason, DateTimeMethods.OldDate.AddMilliseconds(milliseconds)))];
    }
}
