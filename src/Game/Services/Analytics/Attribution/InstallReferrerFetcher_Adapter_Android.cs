/*
 * Reaches the store's referrer through a Java object. The adapter connects first if the bridge is
 * not ready, and fetches once the connection stands. The bridge starts native calls that return
 * nothing; their results come later as named messages, which it passes to the stored callbacks.
 */
namespace Orvane.Services;

public interface IInstallReferrerFetcher_Adapter : IDisposable
{
    /// <summary>
    /// The callback runs only when complete details arrive; a failure is not passed to it.
    /// </summary>
    void FetchDetails(Action<ReferrerDetails> onDetailsFetched);
}

/// <summary>Connects to the store if need be, and asks it for the referrer.</summary>
public sealed class InstallReferrerFetcher_Adapter_Android(bool areDebugLogsEnabled) : IInstallReferrerFetcher_Adapter
{
    private readonly InstallReferrerFetcher_Bridge_Android _bridge = new(areDebugLogsEnabled);
    /// <summary>
    /// Guards the bridge against a second disposal, which would call the native side again.
    /// </summary>
    private bool _disposed;

    public void FetchDetails(Action<ReferrerDetails> onDetailsFetched)
    {
        // When not ready, the fetch waits inside the connection callback, since it needs an
        // established connection.
        if (_bridge.IsReady) _bridge.FetchDetails(onDetailsFetched);
        else _bridge.EstablishConnection(() => _bridge.FetchDetails(onDetailsFetched));
    }

    public void Dispose()
    {
        if (_disposed) return;

        _disposed = true;
        _bridge.Dispose();
    }
}

public sealed class InstallReferrerFetcher_Bridge_Android : NativeObject_Bridge_Android
{
    private const string Complaint = "InstallReferrerFetcher_Bridge_Android. OnCallbackArrived. Unrecognized";
    /// <summary>
    /// The order matters: the positions match the arguments of ReferrerDetails. Swapping the two
    /// times would still compile, as both are read as long.
    /// </summary>
    private static readonly string[] Keys = ["referrer", "referrerClickTime", "appInstallTime", "instantExperienceLaunched"];

    private Action? _onConnectionSuccess;
    private Action<ReferrerDetails>? _onDetailsFetched;

    public InstallReferrerFetcher_Bridge_Android(bool areDebugLogsEnabled) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.installreferrerfetcher.InstallReferrerFetcher_Bridge"),
        "installReferrerFetcher_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    public bool IsReady => CallNativeMethod<bool>("isReady");

    public void EstablishConnection(Action onConnectionSuccess)
    {
        // Stored before the native call, so that a message arriving at once finds its callback. A
        // later call replaces the callback of an earlier one.
        _onConnectionSuccess = onConnectionSuccess;
        CallNativeMethod("establishConnection");
    }

    public void FetchDetails(Action<ReferrerDetails> onDetailsFetched)
    {
        // As with the connection, the callback must be in place before the call, and only the
        // latest one is kept.
        _onDetailsFetched = onDetailsFetched;
        CallNativeMethod("fetchDetails");
    }

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("close");

    /// <summary>
    /// Details are passed on only if all four keys are present. An unknown callback name or a
    /// missing key is logged as an error, and the waiting callback is not run.
    /// </summary>
    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName == "onConnectionSuccess") _onConnectionSuccess?.Invoke();
        else if (message.CallbackName != "onDetailsFetched") OVL.Error((object)$"{Complaint} callback! Callback name: {message.CallbackName}");
        else if (message.Parameters is not { } values || !Keys.All(values.Has))
            OVL.Error((object)$"{Complaint} parameters in {message.CallbackName} callback.");
        else _onDetailsFetched?.Invoke(new(values[Keys[0]].Value, values[Keys[1]].AsLong, values[Keys[2]].AsLong, values[Keys[3]].AsBool));
    }
}
