/*
 * Turns the manager's events into analytics events. On construction it subscribes to the manager,
 * logs a summary of the current state, and may log once whether apps can ask for tracking at all.
 * Later a state change logs a fresh summary, while an answer to the request logs the callback and
 * then the event that belongs to that answer. The event sources carry the names and parameters in
 * their LogEvent attributes.
 */
using Orvane.Engine.Json;

namespace Orvane.Services.AdsPersonalization;

/// <summary>Tells analytics how personalisation stands, and what the player has answered.</summary>
public sealed class EventsTracker : OrvaneObject
{
    private readonly AdsPersonalizationManager manager;
    /// <summary>
    /// Stored on the device, so the message goes out at most once across runs and not once a run.
    /// </summary>
    private readonly PrefsValue<bool> wasAllowToTrackLogged = new("PersonalizedAdsAllowAppsRequestToTrackWasLogged", false);

    public EventsTracker(AdsPersonalizationManager manager, AdsPersonalizationConfig config)
    {
        this.manager = manager;
        manager.OnPermissionRequestResponse += CreateHandler<PermissionState>(OnResponse);
        manager.OnPermissionStateChanged += CreateHandler<PermissionState>(OnStateChanged);
        // Logs the state at startup, since the subscription above reports just later changes.
        OnAdsPersonalizationStateLogged.Invoke(GetSummary());
        // A null state means there is no permission to report. Before the first request the state
        // cannot be the player's answer to the game, so it shows what the device itself permits.
        // After a request that reading would no longer hold.
        if (manager.GetPermissionState() is { } state && config.IsIOSMobile && !manager.WasPermissionStateRequested) LogAllowToTrack(state);
    }

    [LogEvent("PersonalizedAds", "State", ["infoSummary"])]
    public OrvaneEventSource<JsonNode> OnAdsPersonalizationStateLogged { get; set; } = new();

    [LogEvent("PersonalizedAds", "AllowAppsRequestToTrack", ["allowMessage"])]
    public OrvaneEventSource<string> OnAllowAppsRequestToTrackLogged { get; set; } = new();

    [LogEvent("PersonalizedAds", "NativeAgreementPopup", "CallbackFromNativePopupReceived", ["newPermissionState"])]
    public OrvaneEventSource<PermissionState> OnAttPermissionCallbackReceived { get; set; } = new();

    [LogEvent("PersonalizedAds", "NativeAgreementPopup", "Allowed")]
    public OrvaneEventSource OnAttPermissionAllowed { get; set; } = new();

    [LogEvent("PersonalizedAds", "NativeAgreementPopup", "Denied")]
    public OrvaneEventSource OnAttPermissionDenied { get; set; } = new();

    [LogEvent("PersonalizedAds", "NativeAgreementPopup", "NotDetermined")]
    public OrvaneEventSource OnAttPermissionNotDetermined { get; set; } = new();

    /// <summary>
    /// Holds two entries where there is no permission state and five where there is one. The state
    /// is written by name, for instance "Denied", not by number.
    /// </summary>
    public JsonNode GetSummary()
    {
        var summary = new JsonObject
        {
            ["areAdsPersonalized"] = manager.AreAdsPersonalized,
            ["isAlteringPermissionStateSupported"] = manager.IsAlteringPermissionStateSupported,
        };
        if (manager.GetPermissionState() is not { } state) return summary;

        summary["canRequestPermission"] = manager.CanRequestPermission;
        summary["wasPermissionStateRequested"] = manager.WasPermissionStateRequested;
        summary["permissionState"] = state.ToString();
        return summary;
    }

    private void OnStateChanged(PermissionState state)
    {
        OVL.Debug($"[AdsPersonalization] OnPermissionStateChanged: {state}");
        OnAdsPersonalizationStateLogged.Invoke(GetSummary());
    }

    private void OnResponse(PermissionState state)
    {
        OnAttPermissionCallbackReceived.Invoke(state);
        // Picks the source without invoking it, so a value outside the enum, such as 3, ends as
        // null and is reported as an error. The general callback event has gone out by then.
        var answer = state switch
        {
            PermissionState.NotDetermined => OnAttPermissionNotDetermined,
            PermissionState.Authorized => OnAttPermissionAllowed,
            PermissionState.Denied => OnAttPermissionDenied,
            _ => null,
        };
        if (answer is null) OVL.Error("Unsupported platform");
        else answer.Invoke();
    }

    private void LogAllowToTrack(PermissionState state)
    {
        if (wasAllowToTrackLogged.Value) return;

        // Set before the message is chosen, so a state without a message uses up the single
        // attempt too.
        wasAllowToTrackLogged.Value = true;
        // Reads the state as a device setting: NotDetermined means the question may still be put,
        // so "allowed" is sent, and Denied without a question gives "restricted". Authorized
        // without a question is not expected, and its message says so.
        var message = state switch
        {
            PermissionState.NotDetermined => "allowed",
            PermissionState.Authorized => $"unexpected case - {state}",
            PermissionState.Denied => "restricted",
            _ => null,
        };
        if (message is null) OVL.Error($"Unsupported permission state: {state}");
        else OnAllowAppsRequestToTrackLogged.Invoke(message);
    }
}
