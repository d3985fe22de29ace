/*
 * Publishes whether ads are personalised and passes changes on to the rest of the game. The
 * service builds a manager and a tracker from the same configuration, answers its reads through
 * them, and raises the manager's state changes again as its own event. The use case listens to
 * that event and hands the current value to the Facebook SDK, once at its start and again after a
 * change.
 */
using Orvane.Services.AdsPersonalization;

namespace Orvane.Services;

/// <summary>Whether the player allows to be tracked.</summary>
public enum PermissionState
{
    NotDetermined = 0,
    Authorized = 1,
    Denied = 2,
}

/// <summary>Whether the ads that are shown are chosen for the player.</summary>
public interface IAdsPersonalizationService
{
    bool AreAdsPersonalized { get; }
    bool IsAlteringPermissionStateSupported { get; }
    OrvaneEventSource<PermissionState> OnPermissionStateChanged { get; set; }

    string GetDebugInfoSummaryAsJson();
}

/// <inheritdoc cref="IAdsPersonalizationService"/>
[AutoRegister(AutoStart.Enable)]
public sealed class AdsPersonalizationService : OrvaneObject, IAdsPersonalizationService
{
    [Inject] private readonly AdsPersonalizationConfig config;
    [AutoDispose] private readonly AdsPersonalizationManager manager;
    [AutoDispose] private readonly EventsTracker tracker;

    /// <summary>
    /// The body reads config, so injection has to be done before it runs. The manager comes first
    /// because the tracker subscribes to it while being built.
    /// </summary>
    public AdsPersonalizationService()
    {
        manager = new AdsPersonalizationManager(config);
        tracker = new EventsTracker(manager, config);
        // The lambda looks the property up when the event fires, so a source assigned later is the
        // one that gets invoked.
        manager.OnPermissionStateChanged += CreateHandler<PermissionState>(state => OnPermissionStateChanged.Invoke(state));
    }

    public bool AreAdsPersonalized => manager.AreAdsPersonalized;
    public bool IsAlteringPermissionStateSupported => manager.IsAlteringPermissionStateSupported;
    public OrvaneEventSource<PermissionState> OnPermissionStateChanged { get; set; } = new();

    public string GetDebugInfoSummaryAsJson() => tracker.GetSummary().ToIndentedString();
}

/// <summary>Tells the social kit whether ads are personalised, where that can change.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class FacebookPersonalizedAdsPermissionManager : OrvaneUseCase, IAutoRunUseCase
{
    [Inject] private readonly IAdsPersonalizationService personalization = null!;

    public FacebookPersonalizedAdsPermissionManager()
    {
        personalization.OnPermissionStateChanged += CreateHandler<PermissionState>(_ => Apply());
        // A subscription tells nothing about the state as it already stands, so the first value is
        // pushed by hand.
        Apply();
    }

    /// <summary>Never ends by itself: it has to be there for every change.</summary>
    public Task Run() => Async.WaitForever();

    private void Apply()
    {
        // Where the permission cannot change, the SDK's setting is left as it is.
        if (!personalization.IsAlteringPermissionStateSupported) return;

        OVL.Debug($"Setting facebook sdk permission for personalized ads on iOS to: {personalization.AreAdsPersonalized}");
        FacebookSdkManager.Instance!.SetPersonalizedAdsWhenInitialized(personalization.AreAdsPersonalized);
    }
}
