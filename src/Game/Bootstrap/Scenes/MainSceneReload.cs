using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>For the menu itself, which is the only one that can be reloaded while it is open.</summary>
public interface IMainSceneReloadManager
{
    void SetMainSceneDirector(IMainSceneDirector mainSceneDirector);
    void ClearMainSceneDirector();
    void OnMainSceneFullyLoaded();
}

/// <summary>Holds reloads off while something runs that they would break.</summary>
public interface IMainSceneReloaderBlocker
{
    void BlockReloading(string source);
    void UnblockReloading(string source);
}

[AutoRegister(AutoStart.Enable)]
public class MainSceneReload : OrvaneObject, IMainSceneReloader, IMainSceneReloadManager, IMainSceneReloaderBlocker
{
    private const string RELOADING_MAIN_SCENE_SOURCE = "RELOADING_MAIN_SCENE";

    /// <summary>A player who clicks at a still picture for longer believes that the game hangs: from then on the loading screen tells why.</summary>
    private const float LongestHoldSeconds = 2;

    /// <summary>What the player clicked at the old menu counts in the new one, unless that is far too long in coming.</summary>
    private const float LongestWaitSeconds = 10;

    /// <summary>Whoever has just come back, or moves the mouse, may be about to click, and a menu that is built anew takes no clicks.</summary>
    private const double SecondsOfRest = 0.5;

    [Inject] private readonly IPopupsSpawn _popupsSpawn = null!;
    private readonly BoolMultiSource _isBlocked = new(false);
    private IMainSceneDirector? _mainSceneDirector;

    public OrvaneEventSource OnMainSceneReloaded { get; set; } = new();

    public void RequestReload(bool allowReloadEvenIfPopupOpened)
    {
        var isPopupActive = !allowReloadEvenIfPopupOpened && _popupsSpawn.PopupSystem.IsAnyPopupActive();
        if (isPopupActive || _isBlocked || _mainSceneDirector is null)
        {
            OVL.Debug("Reload main scene blocked");
            return;
        }

        OVL.Info("Reload main scene started");
        BlockReloading(RELOADING_MAIN_SCENE_SOURCE);
        _mainSceneDirector.Reload();
        _mainSceneDirector = null;
        OnMainSceneReloaded.Invoke();
    }

    public void ReloadOnceInList() => Async.Run(ReloadInList);

    public void SetMainSceneDirector(IMainSceneDirector mainSceneDirector)
    {
        OVL.Info(null);
        _mainSceneDirector = mainSceneDirector;
    }

    public void ClearMainSceneDirector()
    {
        OVL.Info(null);
        _mainSceneDirector = null;
        // The picture calls off a reload that has just begun, and no new menu comes to end it.
        UnblockReloading(RELOADING_MAIN_SCENE_SOURCE);
    }

    public void OnMainSceneFullyLoaded() => UnblockReloading(RELOADING_MAIN_SCENE_SOURCE);

    public void BlockReloading(string source)
    {
        _isBlocked.SetValue(true, source);
        OVL.Debug("Reload main scene blocked from source: " + source);
    }

    public void UnblockReloading(string source)
    {
        _isBlocked.SetValue(false, source);
        OVL.Debug("Reload main scene unblocked from source " + source);
    }

    private async Task ReloadInList()
    {
        // Whoever has left the menu finds a new one on the way back.
        var asked = GameTime.UnscaledNow;
        await Async.WaitUntil(() => _mainSceneDirector is null || !_isBlocked && IsInList() && GameTime.UnscaledNow - Math.Max(asked, Input.LastTime) >= SecondsOfRest);
        if (_mainSceneDirector is null) return;

        // Nobody has asked for it, so nobody has to see it: the old menu stays in sight until the new one is there.
        var loadingScreen = GetDependency<ILoadingScreenManager>();
        Renderer.HoldsPicture = Input.IsHeldBack = true;
        try
        {
            RequestReload(allowReloadEvenIfPopupOpened: false);
            // Without a director, the player is on the way into a picture already.
            var built = Async.WaitUntil(() => !_isBlocked && (!loadingScreen.IsActive || _mainSceneDirector is null));
            await Async.WaitForAny(built, Async.Delay(LongestHoldSeconds));
            Renderer.HoldsPicture = false;
            await Async.WaitForAny(built, Async.Delay(LongestWaitSeconds - LongestHoldSeconds));
        }
        finally
        {
            // Also when the session ends meanwhile, as with a change of accounts: the window would stand still and deaf for ever.
            Renderer.HoldsPicture = Input.IsHeldBack = false;
        }
    }

    // The new menu would open with the tab before the one that is loading.
    private bool IsInList() => !Input.IsPointerHeld && !_popupsSpawn.PopupSystem.IsAnyPopupActive() && !GetDependency<StackedBackButton>().HasActions
        && !GetDependency<ITabsManager>().IsLoading;
}
