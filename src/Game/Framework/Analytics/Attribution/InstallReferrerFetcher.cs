using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Framework;

/// <summary>What the store knows of the link that led to this installation. Times are Unix seconds.</summary>
public sealed record ReferrerDetails(string Referrer, long ClickSeconds, long InstallSeconds, bool InstantExperienceLaunched)
{
    public DateTime ReferrerClickTime => DateTime.UnixEpoch.AddSeconds(ClickSeconds);
    public DateTime AppInstallTime => DateTime.UnixEpoch.AddSeconds(InstallSeconds);
}

/// <summary>Asks the store once, and remembers its answer.</summary>
public sealed class InstallReferrerFetcher : OrvaneObject
{
    private const string CacheKey = "InstallReferrerTracker_CachedReferrerDetails";

    [AutoDispose] private InstallReferrerFetcher_Bridge_Android? bridge;

    public async Task<ReferrerDetails> GetReferrerDetailsAsync()
    {
        if (JsonNode.TryParse(Preferences.GetText(CacheKey), out var json) && json.Has("referrer"))
            return new(json["referrer"].Value, json["referrer_click_time"].AsLong, json["app_install_time"].AsLong, json["instant_experience"].AsBool);

        var fetched = Async.CreateCompletionSource<ReferrerDetails>();
        bridge = new InstallReferrerFetcher_Bridge_Android(areDebugLogsEnabled: true);
        bridge.FetchDetails(answer => fetched.TrySetResult(answer));
        var details = await fetched.Task;
        Preferences.SetText(CacheKey, new JsonObject
        {
            ["referrer"] = details.Referrer,
            ["referrer_click_time"] = details.ClickSeconds,
            ["app_install_time"] = details.InstallSeconds,
            ["instant_experience"] = details.InstantExperienceLaunched,
        }.ToString());
        return details;
    }
}

public sealed class InstallReferrerFetcher_Bridge_Android : NativeObject_Bridge_Android
{
    private const string Complaint = "InstallReferrerFetcher_Bridge_Android. OnCallbackArrived. Unrecognized";
    private static readonly string[] Keys = ["referrer", "referrerClickTime", "appInstallTime", "instantExperienceLaunched"];

    private Action<ReferrerDetails>? onDetailsFetched;

    public InstallReferrerFetcher_Bridge_Android(bool areDebugLogsEnabled) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.installreferrerfetcher.InstallReferrerFetcher_Bridge"),
        "installReferrerFetcher_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    public void FetchDetails(Action<ReferrerDetails> onFetched)
    {
        onDetailsFetched = onFetched;
        CallNativeMethod(CallNativeMethod<bool>("isReady") ? "fetchDetails" : "establishConnection");
    }

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("close");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName == "onConnectionSuccess") CallNativeMethod("fetchDetails");
        else if (message.CallbackName != "onDetailsFetched") OVL.Error((object)$"{Complaint} callback! Callback name: {message.CallbackName}");
        else if (message.Parameters is not { } values || !Keys.All(values.Has))
            OVL.Error((object)$"{Complaint} parameters in {message.CallbackName} callback.");
        else onDetailsFetched?.Invoke(new(values[Keys[0]].Value, values[Keys[1]].AsLong, values[Keys[2]].AsLong, values[Keys[3]].AsBool));
    }
}
