/*
 * Defines how finished packs leave the game, with one implementation per kind of platform.
 * EventUploader.CreateAdapter picks one, and EventUploader initializes it before it passes on
 * packs, focus changes or user IDs. The Android version forwards calls to a native object, the
 * editor version posts packs itself, and the Apple version does nothing. CachePackForUpload
 * returns no result: if it does not throw, EventUploader takes the pack as accepted and its events
 * leave the queue.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Takes packs of events over, and sees to it that they reach the backend.</summary>
public interface IMicroNative : IDisposable
{
    /// <summary>
    /// Has to be called first, since the addresses are given nowhere else.
    /// </summary>
    void Initialize(string microUrl, string userID, string corruptedEventPackReporterUrl, string recoveryModeFinishedReporterUrl);
    void ClearAlarm();
    void OnApplicationGoBackgroundFocus();
    void OnApplicationMaximized();

    /// <param name="sendToServer">False for a pack that is to wait until the player is back.</param>
    void CachePackForUpload(string json, bool sendToServer);

    void SetUserID(string id);
}

/// <summary>The phone's uploader, which keeps packs until they have arrived.</summary>
public sealed class MicroProxyAndroid : IMicroNative
{
    /// <summary>
    /// Created with the proxy and owned by it; Dispose releases it.
    /// </summary>
    private readonly NativeObject native = BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.microsupport.MicroNative");

    /// <summary>
    /// Needs no proxy: it makes a bridge for the given class, calls a method without arguments and
    /// frees the bridge, even if the call throws.
    /// </summary>
    public static void CallOnce(string className, string method)
    {
        using var helper = BridgeHelper_Android.CreateBridgeJavaClass(className);
        helper.Call(method);
    }

    /// <summary>
    /// The native method is found by its name and takes its arguments by position. All four are
    /// strings, so a wrong order would not be noticed by the compiler.
    /// </summary>
    public void Initialize(string microUrl, string userID, string corruptedEventPackReporterUrl, string recoveryModeFinishedReporterUrl) =>
        native.Call("init", microUrl, userID, corruptedEventPackReporterUrl, recoveryModeFinishedReporterUrl);

    public void ClearAlarm() => native.Call("clearAlarm");

    public void OnApplicationGoBackgroundFocus() => native.Call("onApplicationGoBackgroundFocus");

    public void OnApplicationMaximized() => native.Call("onApplicationMaximized");

    public void CachePackForUpload(string json, bool sendToServer) => native.Call("cachePackForUpload", json, sendToServer);

    public void SetUserID(string id) => native.Call("setUserID", id);

    public void Dispose() => native.Dispose();
}

/// <summary>Posts each pack once; one that does not arrive is lost.</summary>
public sealed class MicroProxyEditor : OrvaneObject, IMicroNative
{
    private const float TIMEOUT = 60;

    private string url = "";

    /// <summary>Whether an answer says that its pack has arrived.</summary>
    public static bool IsTaken(WebResponse response) => response.Status == 200 && ParseResponse(response.Text) == "OK";

    /// <summary>
    /// Only the address is kept. The user's ID is already inside each pack, and this version makes
    /// no reports.
    /// </summary>
    public void Initialize(string microUrl, string userID, string corruptedEventPackReporterUrl, string recoveryModeFinishedReporterUrl) => url = microUrl;

    /// <summary>
    /// Nothing waits for the answer, so a failed post is only logged and EventUploader still counts
    /// the pack as handed over. The sendToServer flag is not looked at: a pack meant for later is
    /// posted as well. Several posts may run side by side.
    /// </summary>
    public void CachePackForUpload(string json, bool sendToServer) => Async.Run(async () =>
    {
        var response = await Async.WaitFor(new WebRequest(url, "POST") { Text = json, Timeout = TIMEOUT }.Send());
        if (IsTaken(response)) OVL.Debug("Events sent to micro");
        else if (response.Result == WebResult.ConnectionError) OVL.Error($"MicroAnalytics. Failure. Error: {response.Error}");
        else OVL.Error($"MicroAnalytics. Failure. Message: {StringMethods.GetReadableString(response.Text)}");
    }, allowMultipleInvocations: true);

    public void ClearAlarm() { }

    public void OnApplicationGoBackgroundFocus() { }

    public void OnApplicationMaximized() { }

    public void SetUserID(string id) { }

    /// <summary>
    /// A JSON object answers through its "status" field, other bodies count as plain text. So both
    /// {"status":"OK"} and a bare OK make IsTaken true, provided the HTTP status is 200.
    /// </summary>
    private static string ParseResponse(string body) => JsonNode.TryParse(body, out var json) && json.IsObject ? json["status"].Value : body;
}

/// <summary>Apple's devices have no uploader: their packs go nowhere.</summary>
public sealed class MicroProxyIOS : IMicroNative
{
    public void Initialize(string microUrl, string userID, string corruptedEventPackReporterUrl, string recoveryModeFinishedReporterUrl) { }

    public void ClearAlarm() { }

    public void OnApplicationGoBackgroundFocus() { }

    public void OnApplicationMaximized() { }

    /// <summary>
    /// Returns without an exception, which EventUploader takes as success, so the queue does not
    /// grow on these devices.
    /// </summary>
    public void CachePackForUpload(string json, bool sendToServer) { }

    public void SetUserID(string id) { }

    public void Dispose() { }
}
