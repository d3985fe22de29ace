/*
 * Picks one permission controller for the platform and passes its answers on. Each response is
 * raised again as OnPermissionRequestResponse, and CheckForChange compares it with the last known
 * state and raises OnPermissionStateChanged only if it differs.
 */
namespace Orvane.Services.AdsPersonalization;

/// <summary>Chooses the platform's way of asking for the permission to track, and notices when the answer changes.</summary>
public sealed class AdsPersonalizationManager : OrvaneObject
{
    [AutoDispose] private readonly IAdsPersonalizationController controller;
    private readonly PrefsValue<bool> wasRequested = new("PersonalizedAdsPermissionStateWasRequested", false);
    /// <summary>
    /// Null while the platform does not let the permission be altered, so that any first response
    /// then counts as a change.
    /// </summary>
    private PermissionState? lastState;

    public AdsPersonalizationManager(AdsPersonalizationConfig config)
    {
        // The order of the arms matters: the editor wins over any device, and the narrower iOS
        // case has to stand before the general one.
        controller = config switch
        {
            { IsEditor: true } => new SingleRequestPermissionLimitDecorator(new Dummy()),
            { IsIOSMobile: true, IsIOSVersionSupportingAtt: true } => new MediationAdsAdapter(
                GetDependency<IGdprStatusProvider>(), isIOS14_5OrLater: true, new MediationSdkAttStatusProvider(), GetDependency<INativeGDPR>()),
            { IsIOSMobile: true } or { IsAndroidMobile: true } => new AlwaysPersonalizedController(),
            _ => throw UnsupportedPlatform.Report(),
        };
        controller.OnPermissionRequestResponse += state => OnPermissionRequestResponse.Invoke(state);
        OnPermissionRequestResponse += CreateHandler<PermissionState>(CheckForChange);
        // Gives the comparison its starting point, so that a first response equal to the present
        // state is no change.
        lastState = GetPermissionState();
    }

    public OrvaneEventSource<PermissionState> OnPermissionStateChanged { get; set; } = new();
    public OrvaneEventSource<PermissionState> OnPermissionRequestResponse { get; set; } = new();

    public bool AreAdsPersonalized => controller.AreAdsPersonalized();
    public bool IsAlteringPermissionStateSupported => controller.IsAlteringPermissionStateSupported();
    public bool CanRequestPermission => IsAlteringPermissionStateSupported && controller.CanRequestPermission();
    public bool WasPermissionStateRequested => wasRequested.Value;

    /// <summary>
    /// Null means that there is no state to alter here, not that the permission was refused.
    /// </summary>
    public PermissionState? GetPermissionState() => IsAlteringPermissionStateSupported ? controller.GetPermissionState() : null;

    private void CheckForChange(PermissionState state)
    {
        if (lastState == state) return;

        lastState = state;
        OnPermissionStateChanged.Invoke(state);
    }
}
