using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>The frame of the debug console. It shows one of its faces: the floating panel, the PIN pad, the pages, or nothing.</summary>
public sealed class DebugConsoleCanvas : OrvaneSceneObject
{
    private const string SESSION_TEST_MODE_ENABLED = "SessionTestModeEnabled";

    [Field] private Node panelHolder = null!;
    [Field] private Node consoleHolder = null!;
    [Field] private Node pinHolder = null!;
    [Field] private DebugConsoleTabsManager tabsManager = null!;
    [Field] private DebugConsolePinEnter pinEnterComponent = null!;
    [Field] private EnableDisableButton _sessionTestModeButton = null!;
    [Inject] private readonly IBannerVisibilityManager _bannerAutoVisibilityToggler = null!;

    private bool hidesBanner;

    public enum ShowType
    {
        Nothing = 0,
        Pin = 1,
        Panel = 2,
        Console = 3,
    }

    public void Initialize(IPlayerDataManager playerDataManager)
    {
        tabsManager.Initialize(playerDataManager);
        pinEnterComponent.Initialize();
        _sessionTestModeButton.Initialize(SessionTestModeIsActive(), isOn => Preferences.SetText(SESSION_TEST_MODE_ENABLED, isOn.ToString()));
    }

    public void ShowPin() => Show(ShowType.Pin);

    public void ShowPanel() => Show(ShowType.Panel);

    public void ShowConsole()
    {
        Show(ShowType.Console);
        Other.DebugConsole.Opened.LogEvent();
        tabsManager.Refresh();
    }

    public void ClosePanel() => Show(ShowType.Nothing);

    public void CloseConsole() => Show(ShowType.Panel);

    public void ClosePin() => Show(ShowType.Panel);

    public void OnPanelOpenButtonClicked() => DebugConsoleManager.Instance!.OpenConsoleOrPin();

    // What wakes here belongs to the console, and not to the scene that happens to be open.
    public void Show(ShowType type) => UsingObjectScope(() =>
    {
        panelHolder.SetActive(type == ShowType.Panel);
        consoleHolder.SetActive(type == ShowType.Console);
        pinHolder.SetActive(type == ShowType.Pin);
        ChangeBannerState(type);
    });

    /// <summary>The banner counts its reasons, so the way from the PIN pad to the pages must not add a second one.</summary>
    public void ChangeBannerState(ShowType type)
    {
        var hides = type is ShowType.Pin or ShowType.Console;
        if (hides == hidesBanner) return;

        hidesBanner = hides;
        if (hides) _bannerAutoVisibilityToggler.AddHideReason(HideBannerReason.OpenedDebugConsole);
        else _bannerAutoVisibilityToggler.RemoveHideReason(HideBannerReason.OpenedDebugConsole);
    }

    public bool SessionTestModeIsActive() => bool.TryParse(Preferences.GetText(SESSION_TEST_MODE_ENABLED, "False"), out var isOn) && isOn;

    public void ResetSession() => DebugConsoleManager.Instance!.RestartSession();

    public void CloseApplication() => _ = StopAndQuit();

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && SessionTestModeIsActive()) ResetSession();
    }

    private static async Task StopAndQuit()
    {
        try
        {
            await ApplicationRunner.Running!.Stop();
        }
        finally
        {
            SystemActions.Quit();
        }
    }
}

public static class ConsolePages
{
    /// <summary>For a page that has started something in the game, whose popups lie beneath the console.</summary>
    public static void CloseConsole(this Component page) => page.GetInParents<DebugConsoleCanvas>(includeInactive: true)!.CloseConsole();
}
