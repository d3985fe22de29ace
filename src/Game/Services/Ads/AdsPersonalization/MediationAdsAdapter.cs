/*
 * Combines the consent form and the system's tracking permission into one answer on
 * personalisation. The adapter takes the tracking state from an IAttStatusProvider and, from iOS
 * 14.5 on, registers with it to hear when the SDK has started. The provider waits for the SDK's
 * event, moves to the main thread and calls the adapter, which passes the state to its own
 * listeners. Disposing the adapter cuts this path.
 */
namespace Orvane.Services.AdsPersonalization;

/// <summary>The system's permission to track, which the SDK asks for while it starts.</summary>
public interface IAttStatusProvider
{
    PermissionState GetPermissionState();
    void RegisterOnSdkInitializedCallback(Action<PermissionState> callback);
    void UnregisterOnSdkInitializedCallback();
}

/// <summary>For platforms on which both the consent form and the system have their say. It opens no dialog of its own.</summary>
public sealed class MediationAdsAdapter : IAdsPersonalizationController
{
    private readonly IGdprStatusProvider gdprStatus;
    private readonly bool isIOS14_5OrLater;
    private readonly IAttStatusProvider tracking;
    private readonly INativeGDPR? nativeGdpr;

    public MediationAdsAdapter(IGdprStatusProvider gdprStatus, bool isIOS14_5OrLater, IAttStatusProvider tracking, INativeGDPR? nativeGdpr)
    {
        this.gdprStatus = gdprStatus;
        this.isIOS14_5OrLater = isIOS14_5OrLater;
        this.tracking = tracking;
        this.nativeGdpr = nativeGdpr;
        // Comes after the fields are set, so a callback finds the adapter complete.
        if (isIOS14_5OrLater) tracking.RegisterOnSdkInitializedCallback(OnSdkInitialized);
        OVL.Info($"[AdsPersonalization] Consent status: {gdprStatus}, iOS 14.5 or later: {isIOS14_5OrLater}");
    }

    public MutableAction<PermissionState> OnPermissionRequestResponse { get; set; } = new();

    /// <summary>
    /// Two conditions must hold. The consent form must not have refused: without a native form the
    /// left side is null, which differs from false and so passes, and an unreadable consent counts
    /// as given. From iOS 14.5 on, tracking must also be Authorized. With no form and an older
    /// system the result is true.
    /// </summary>
    public bool AreAdsPersonalized() =>
        nativeGdpr?.HasGdprPurposeOneConsent(whenUnreadable: true) != false && (!isIOS14_5OrLater || GetPermissionState() == PermissionState.Authorized);

    public bool IsAlteringPermissionStateSupported() => isIOS14_5OrLater;

    /// <summary>
    /// The consent form comes first: until it is finished no request is possible, whatever the
    /// tracking state.
    /// </summary>
    public bool CanRequestPermission() => isIOS14_5OrLater && gdprStatus.IsGdprFinished() && GetPermissionState() == PermissionState.NotDetermined;

    /// <summary>
    /// Answers at once with the state as it stands. Unmet conditions lead to a warning and not to
    /// an exception, and listeners get their response in both cases.
    /// </summary>
    public void RequestPermission()
    {
        var state = GetPermissionState();
        if (!CanRequestPermission()) OVL.Warning($"[AdsPersonalization] RequestPermission called but prerequisites not met. State: {state}");
        OnPermissionRequestResponse.Invoke(state);
    }

    public PermissionState GetPermissionState() => tracking.GetPermissionState();

    public void Dispose()
    {
        tracking.UnregisterOnSdkInitializedCallback();
        // A fresh action lets go of the earlier subscribers.
        OnPermissionRequestResponse = new();
    }

    private void OnSdkInitialized(PermissionState state)
    {
        OVL.Info($"[AdsPersonalization] The SDK has started. Tracking: {state}");
        OnPermissionRequestResponse.Invoke(state);
    }
}

/// <inheritdoc cref="IAttStatusProvider"/>
public sealed class MediationSdkAttStatusProvider : IAttStatusProvider
{
    private readonly IMediationSdk sdk = IMediationSdk.Find();
    private Action<PermissionState>? onSdkInitialized;

    public PermissionState GetPermissionState() => PermissionState.Authorized;

    /// <summary>
    /// Holds one callback, so a later registration takes the place of the earlier. It is stored
    /// before the subscription, so the event finds it in place.
    /// </summary>
    public void RegisterOnSdkInitializedCallback(Action<PermissionState> callback)
    {
        onSdkInitialized = callback;
        sdk.Initialized += OnInitialized;
    }

    public void UnregisterOnSdkInitializedCallback()
    {
        onSdkInitialized = null;
        sdk.Initialized -= OnInitialized;
    }

    private void OnInitialized(ConsentFlowUserGeography geography)
    {
        // Unsubscribes at the first event, so a registration is answered once.
        sdk.Initialized -= OnInitialized;
        // The callback is looked up when the queued action runs. If it was unregistered in the
        // meantime, nothing is called.
        Engine.MainThread.Run(() => onSdkInitialized?.Invoke(GetPermissionState()));
    }
}
