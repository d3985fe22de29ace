/*
 * Plays the part of the system's tracking permission with a popup and a stored value.
 * RequestPermission opens the popup and hands it an action that wraps Keep. A button sends its
 * answer through that action, Keep stores it, and the listeners of OnPermissionRequestResponse
 * hear of it.
 */
using Orvane.Toolkit;

namespace Orvane.Services.AdsPersonalization;

/// <summary>The editor's permission: a popup asks, and the device keeps the answer.</summary>
public sealed class Dummy : IAdsPersonalizationController
{
    public const string PermissionStateKey = "AdsPersonalization_Dummy_PermissionState";

    private readonly PrefsValue<PermissionState> state = new(PermissionStateKey, PermissionState.NotDetermined);

    public MutableAction<PermissionState> OnPermissionRequestResponse { get; set; } = new();

    public bool AreAdsPersonalized() => state.Value == PermissionState.Authorized;

    public bool IsAlteringPermissionStateSupported() => true;

    /// <summary>
    /// The first answer, Authorized or Denied, makes this false from then on, also after a restart,
    /// because the state is stored.
    /// </summary>
    public bool CanRequestPermission() => state.Value == PermissionState.NotDetermined;

    /// <summary>
    /// Returns before the player has answered. If no popup is handed over, nothing is stored and no
    /// response follows.
    /// </summary>
    public void RequestPermission() => Orl.Get<IPopupsSpawn>()!.PopupSystem.DisplayPopupOnDemand(
        PopupType.Debug_DummyPersonalizedAdsNativePopup,
        popup => popup?.Cast<Debug_DummyPersonalizedAdsNativePopup>().Initialize(new(Keep)),
        onClosed: null);

    public PermissionState GetPermissionState() => state.Value;

    public void Dispose() { }

    private void Keep(PermissionState answer)
    {
        // Stored before the listeners are told, so one that reads GetPermissionState in its
        // handler gets the new answer.
        state.Value = answer;
        OnPermissionRequestResponse.Invoke(answer);
    }
}

/// <summary>Stands in for the system's question whether the player may be tracked.</summary>
public sealed class Debug_DummyPersonalizedAdsNativePopup : UIPopup
{
    private MutableAction<PermissionState>? onPermissionRequestResponse;

    public void Initialize(MutableAction<PermissionState> answered) => onPermissionRequestResponse = answered;

    public void OnAllowButton() => Answer(PermissionState.Authorized);

    public void OnAskAppNotToTrack() => Answer(PermissionState.Denied);

    protected override void Initialize() { }

    protected override void OnFullyClosed() { }

    protected override void OnBackButton() { }

    private void Answer(PermissionState state)
    {
        // A second tap during the closing is dropped, so one popup gives one answer.
        if (IsClosing) return;

        onPermissionRequestResponse?.Invoke(state);
        ClosePopup();
    }
}
