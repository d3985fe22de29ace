using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Which ad providers are switched on, by their names.</summary>
public sealed class DebugConsoleAdsProvidersState : SingletonInOrl<DebugConsoleAdsProvidersState>
{
    public PrefsDictionary<string, bool>? ProvidersEnableState { get; set; }
}

/// <summary>The page of the ads: who may provide them, whether they are ready, and one of each kind to look at.</summary>
public sealed class DebugConsoleAds : OrvaneSceneObject
{
    private const string PROVIDERS_ENABLE_STATE_KEY = "DEBUG_PROVIDERS_ENABLE_STATE_KEY";
    private const float CHECKING_VIDEO_IS_READY_DELAY = 0.5f;
    private const float SecondsBeforeHouseAd = 2;

    [Field] private ToastMessageController _toastMessageController = null!;
    [Field] private EnableDisableButton _safeModeButton = null!;
    [Field] private Node _spawnerTransform = null!;
    [Field] private Template providerButtonTemplate = null!;
    [Field] private Image _interstitialButtonImage = null!;
    [Field] private Image _rewardedButtonImage = null!;
    [Field] private Image _orvaneAdsButtonImage = null!;
    [Field] private Node _warningHolder = null!;
    [Field] private Text _adsState = null!;
    [Field] private Text _orvaneInterstitialTextIndex = null!;
    [Inject] private readonly IAdAdapterDebug _adAdapterDebugInterface = null!;
    [Inject] private readonly IAdsManager _adsManager = null!;
    [Inject] private readonly IConfigurationProvider configuration = null!;

    [AutoDispose] private ForceOrvaneAd? _forceOrvaneAd;
    private float _delayCheckingVideoIsReady = CHECKING_VIDEO_IS_READY_DELAY;
    private int _orvaneInterstitialIndex;
    private int _maxOrvaneInterstitialIndex;

    private static PrefsDictionary<string, bool> Providers => DebugConsoleAdsProvidersState.Instance!.ProvidersEnableState!;

    private IReadOnlyList<InterstitialContentConfig> HouseScreens => configuration.CreateConfig<OrvaneInterstitialConfig>().AllAvailableContentScreens;

    public static List<AdProviderType> GetEnabledProviders(bool shouldUseProductionAds)
    {
        TryCreateProvidersEnableState(shouldUseProductionAds);
        return [.. Providers.Value.Where(entry => entry.Value).Select(entry => Enum.Parse<AdProviderType>(entry.Key))];
    }

    public static void TryCreateProvidersEnableState(bool shouldUseProductionAds)
    {
        var state = DebugConsoleAdsProvidersState.Instance!;
        if (state.ProvidersEnableState is not null) return;

        state.ProvidersEnableState = new(PROVIDERS_ENABLE_STATE_KEY, preload: true);
        var providers = shouldUseProductionAds ? Enum.GetValues<AdProviderType>() : [AdProviderType.Dummy];
        foreach (var provider in providers.Where(provider => !Providers.Value.ContainsKey(provider.ToString())))
            SetProviderState(!shouldUseProductionAds || provider != AdProviderType.Dummy, provider);
    }

    public static void SetProviderState(bool state, AdProviderType provider)
    {
        Providers.Value[provider.ToString()] = state;
        Providers.Save();
    }

    public void OnRewardedVideoButton()
    {
        if (!_adAdapterDebugInterface.Debug_IsRewardedVideoReady()) Toast("Rewarded video is not ready yet!");
        else _adAdapterDebugInterface.Debug_ShowRewardedVideo(wasWatched => Toast($"Rewarded video. Was fully watched: {wasWatched}"));
    }

    public void OnInterstitialButton()
    {
        if (!_adAdapterDebugInterface.Debug_IsInterstitialReady())
        {
            Toast("Interstitial is not ready yet!");
            return;
        }

        this.CloseConsole();
        _adAdapterDebugInterface.Debug_ShowInterstitial(_ => Toast("On interstitial ad ended callback!"));
    }

    public void OnBannerButton() => Toast("This feature is not implemented!");

    public void OnMediationTestModeButton() => IMediationSdk.Find().ShowDebugger();

    public void OnForceOrvaneAds()
    {
        _forceOrvaneAd!.SetForceOrvaneAd(!_forceOrvaneAd.ForceOrvaneAdEnabled);
        _warningHolder.SetActive(true);
        ShowHouseAds();
    }

    public void OrvaneInterstitialNext()
    {
        if (++_orvaneInterstitialIndex >= _maxOrvaneInterstitialIndex) _orvaneInterstitialIndex = 0;
        ShowHouseAds();
    }

    public void ShowOrvaneInterstitial() => Async.Run(async () =>
    {
        if (HouseScreens.Count == 0)
        {
            Toast("These remote values have no house interstitials");
            return;
        }

        this.CloseConsole();
        await Async.Delay(SecondsBeforeHouseAd);
        var screen = HouseScreens[_orvaneInterstitialIndex];
        using var interstitial = GetDependency<IOrvaneInterstitialProvider>().Create(screen);
        var reason = await Async.WaitFor(interstitial.Controller.Run());
        Log.Plain($"Show result: {reason} for screen id: {screen.ScreenId}");
    });

    public void OnProviderStateChanged(AdProviderType provider, bool enable)
    {
        SetProviderState(enable, provider);
        _warningHolder.SetActive(true);
    }

    public void OnAdsSafeModeStateChanged(bool enable)
    {
        new SafeModeStatePersistentContainer().Set(enable, SafeModeStateProviderType.DeveloperMode);
        _warningHolder.SetActive(true);
    }

    protected override void OnStart()
    {
        _safeModeButton.Initialize(new SafeModeStatePersistentContainer().IsSafeMode, OnAdsSafeModeStateChanged);
        TryCreateProvidersEnableState(configuration.CreateConfig<MediationConfig>().ShouldUseProductionAds);
        UsingObjectScope(SpawnProviderButtons);
        _forceOrvaneAd ??= UsingObjectScope(() => new ForceOrvaneAd());
        _maxOrvaneInterstitialIndex = HouseScreens.Count;
        ShowHouseAds();
    }

    protected override void OnUpdate()
    {
        _delayCheckingVideoIsReady -= GameTime.Delta;
        if (_delayCheckingVideoIsReady > 0) return;

        _delayCheckingVideoIsReady = CHECKING_VIDEO_IS_READY_DELAY;
        _interstitialButtonImage.Color = ConsoleColors.Of(_adAdapterDebugInterface.Debug_IsInterstitialReady());
        _rewardedButtonImage.Color = ConsoleColors.Of(_adAdapterDebugInterface.Debug_IsRewardedVideoReady());
        _adsState.Content = GetMessage(AdType.Interstitial, _adsManager.GetInterstitialNotReadyReason()) + "\n"
            + GetMessage(AdType.RewardedVideo, _adsManager.GetRewardedVideoNotReadyReason());
    }

    private static string GetMessage(AdType type, AdNotReadyReason? reason) =>
        $"<b>{type}:</b> <color={(reason is null ? "green" : "red")}>{reason?.ToString() ?? "Ready"}</color>";

    private void SpawnProviderButtons()
    {
        foreach (var (name, isOn) in Providers.Value)
            providerButtonTemplate.Instantiate<DebugConsoleAdButton>(_spawnerTransform)
                .Initialize(Enum.Parse<AdProviderType>(name), isOn, OnProviderStateChanged);
    }

    private void ShowHouseAds()
    {
        _orvaneAdsButtonImage.Color = ConsoleColors.Of(_forceOrvaneAd!.ForceOrvaneAdEnabled);
        _orvaneInterstitialTextIndex.Content = "index: " + _orvaneInterstitialIndex;
    }

    private void Toast(string message) => _toastMessageController.PlayToastAnimation(message);
}
