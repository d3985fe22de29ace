using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>
/// Covers the application with a picture while the player is in a sister game. A window that has only lost the focus or was
/// minimised stays as it is: people look at their picture beside other windows, and go on with it at once.
/// </summary>
[AutoRegister(AutoStart.Enable)]
public class AppEntryManager : OrvaneObject, IAppEntryManager
{
    private const float SecondsBeforeHide = 0.2f;

    private static readonly VisualElement[] _artSceneLoadingScreen = [VisualElement.Picture];

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreenManager = null!;
    [Inject] private readonly AppEntryConfig _config;
    private bool _isEntryFromLink;
    private bool _isHideInProgress;
    private bool _wasSplashShownFromHere;

    public AppEntryManager()
    {
        if (_config.IsSplashScreenEntryManagementEnabled)
        {
            _applicationEvents.OnApplicationFocused += CreateHandler(OnReturn);
            _applicationEvents.OnApplicationUnPaused += CreateHandler(OnReturn);
        }

        _loadingScreenManager.OnUserClick += CreateHandler(OnTap);
    }

    public void EntryFromLink()
    {
        _isEntryFromLink = true;
        UncoverLater();
    }

    public void OnLeaveApp()
    {
        Cover();
        OVL.Info("Left from link");
    }

    private void Cover()
    {
        if (_loadingScreenManager.IsActive) return;

        _wasSplashShownFromHere = true;
        _loadingScreenManager.ShowInstant(null, _artSceneLoadingScreen, LoadingScreenPriority.Default);
    }

    /// <summary>A loading screen that others show, as during the start, is theirs to hide.</summary>
    private void OnReturn()
    {
        if (_wasSplashShownFromHere) UncoverLater();
    }

    private void UncoverLater()
    {
        if (!_isHideInProgress) Async.Run(Uncover);
    }

    private async Task Uncover()
    {
        _isHideInProgress = true;
        Cover();
        await Async.Delay(SecondsBeforeHide);
        if (_isEntryFromLink) _loadingScreenManager.ShowAsSplashScreen(_artSceneLoadingScreen);
        else Hide();
        _wasSplashShownFromHere = _isEntryFromLink = _isHideInProgress = false;
    }

    private void OnTap()
    {
        if (!_loadingScreenManager.IsActive || _isHideInProgress || !_wasSplashShownFromHere) return;

        Hide();
        OVL.Info("Hidden from click");
        _wasSplashShownFromHere = false;
    }

    private void Hide() => _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.Default);
}
