/*
 * Reads from an Android phone why and when earlier runs ended. The facade picks an adapter when it
 * is created, takes two parallel lists from it, one of codes and one of times, and joins them by
 * position into records. On Android the adapter passes the requests to a bridge over a Java
 * object; in the editor and on iOS both lists are null, and so is the result. Disposing of the
 * facade releases the adapter and, through it, the bridge.
 */
using System.Runtime.CompilerServices;
using Orvane.Engine;

// An analytics event is called HistoricalExitInfo too.
namespace Orvane.Services.ExitInfos;

/// <summary>Why a run has ended, by the phone's own codes.</summary>
public enum Reason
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
public readonly record struct HistoricalExitInfo(Reason Reason, DateTime ExitTime);

public sealed class HistoricalExitInfoPlatformSupportChecker
{
    /// <summary>
    /// The comparison is strict: level 29 is refused and 30 is the first accepted.
    /// </summary>
    private const int LastApiLevelWithout = 29;

    /// <summary>
    /// The level is asked for only on Android, as the right side is skipped elsewhere. This allows
    /// a function that throws on other platforms, such as CommonsManager.GetAndroidAPILevel.
    /// </summary>
    public bool IsSupported(Func<int> getApiLevel) => PlatformRecognitionNative.IsAndroidMobile && getApiLevel() > LastApiLevelWithout;
}

/// <summary>The phone's record of how earlier runs have ended.</summary>
public sealed class HistoricalExitInfosProviderFacade : IDisposable
{
    /// <summary>
    /// Chosen while the facade is constructed, so an unsupported platform makes the constructor
    /// throw, not the first request.
    /// </summary>
    private readonly IHistoricalExitInfosProvider _adapter = GetSpecificAdapter();

    /// <summary>None on a device that keeps no such record.</summary>
    public IReadOnlyList<HistoricalExitInfo>? GetLastExitInfos()
    {
        var (reasons, timestamps) = (_adapter.GetReasons(), _adapter.GetTimestamps());
        // One missing list is enough for null. Two empty lists give an empty result instead, so
        // callers can tell "no record kept" from "nothing recorded".
        if (reasons is null || timestamps is null) return null;
        // Zip would silently stop at the shorter list and hide the mismatch.
        if (reasons.Count != timestamps.Count) throw new InvalidOperationException(Prefix() + ". Reasons count and epochs count is not equal, api error");

        // Code 6 with time 1000 becomes ANR at one second after OldDate. The cast does not check
        // the code: 14, which has no name in the enum, is kept as a bare number.
        return [.. reasons.Zip(timestamps, (reason, time) => new HistoricalExitInfo((Reason)reason, DateTimeMethods.OldDate.AddMilliseconds(time)))];
    }

    public void Dispose() => _adapter.Dispose();

    /// <summary>
    /// The compiler fills in the defaults at the place of the call, so the prefix names the method
    /// that calls Prefix. Leave the arguments out.
    /// </summary>
    internal static string Prefix([CallerMemberName] string member = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        LogsPrefix.GetLogMessagePrefix(printFilePath: false, member, file, line);

    private static IHistoricalExitInfosProvider GetSpecificAdapter()
    {
        if (PlatformRecognitionNative.IsAndroidMobile) return new HistoricalExitInfosProvider_Android();
        if (PlatformRecognitionNative.IsEditor || PlatformRecognitionNative.IsIOSMobile) return new HistoricalExitInfosProvider_Disabled();
        throw PlatformRecognitionNative.Unsupported();
    }
}

public interface IHistoricalExitInfosProvider : IDisposable
{
    IReadOnlyList<int>? GetReasons();

    /// <summary>Milliseconds since 1970.</summary>
    IReadOnlyList<long>? GetTimestamps();
}

public sealed class HistoricalExitInfosProvider_Disabled : IHistoricalExitInfosProvider
{
    public IReadOnlyList<int>? GetReasons() => null;

    public IReadOnlyList<long>? GetTimestamps() => null;

    public void Dispose() { }
}

public sealed class HistoricalExitInfosProvider_Android : IHistoricalExitInfosProvider
{
    /// <summary>
    /// Handed to the native side when the bridge is created.
    /// </summary>
    private const int MAX_NUMBER_OF_RESULTS = 10;

    private readonly HistoricalExitReasonsProvider_Android_Bridge _bridge = new(MAX_NUMBER_OF_RESULTS, areDebugLogsEnabled: false);

    public IReadOnlyList<int>? GetReasons() => _bridge.GetReasons();

    public IReadOnlyList<long>? GetTimestamps() => _bridge.GetTimestamps();

    public void Dispose() => _bridge.Dispose();
}

public sealed class HistoricalExitReasonsProvider_Android_Bridge : NativeObject_Bridge_Android
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the class is ready when the native
    /// object is created from it.
    /// </summary>
    private readonly NativeObject javaClass =
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.historicalexitinfos.HistoricalExitInfosProvider_Bridge");

    public HistoricalExitReasonsProvider_Android_Bridge(int mostResults, bool areDebugLogsEnabled) =>
        CreateNativeObject(javaClass, "HistoricalExitInfos_CreateInstance", CommonHelper_Android.Instance!.Context, mostResults, areDebugLogsEnabled);

    public int[]? GetReasons() => CallNativeMethod<int[]?>("getReasons");

    public long[]? GetTimestamps() => CallNativeMethod<long[]?>("getTimestamps");

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    /// <summary>
    /// This bridge expects no callbacks, so whatever arrives is logged as an error.
    /// </summary>
    protected override void OnCallbackArrived(NativeCallbackMessage message) => CommonHelper.TryLog(
        LogType.Error, HistoricalExitInfosProviderFacade.Prefix() + ". Unrecognized callback! Callback name: " + message.CallbackName);
}
