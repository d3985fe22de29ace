using Orvane.BusinessLogic;
using Orvane.Framework.DeviceInfo;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The lessons on tapping, swiping and the stylus; a player sees each once.</summary>
public sealed class GridPaintingTutorials : OrvaneUseCase
{
    private const int PAINTED_COUNT_BY_TAP_TO_RUN_TUTORIAL = 10;

    [Inject] private readonly IUserActionsTrackerInfo _userActionsTrackerInfo = null!;
    [Inject] private readonly IViewPopupProvider _popups = null!;
    [Inject] private readonly ApplePencilConfig _pencilConfig;
    private readonly PrefsValue<bool> _areTutorialsEnabled = new("DiamondsTutorials_areTutorialsEnabled_diamond", true);
    private readonly PrefsValue<bool> isTapLessonDone = new("DiamondTutorialUseCase_tutorialCompleted", false);
    private readonly PrefsValue<bool> isStylusLessonDone = new("ApplePencilDiamondsTutorial_tutorialCompleted", false);
    private int _paintedCountByTap;

    [LogEvent("SwipeTutorialGameplay", "TutorialShown")]
    public OrvaneEventSource OnSwipeTutorialShown { get; set; } = new();

    public async Task Run(bool shouldRunTapTutorial, IGameplayInputController gameplayInputController)
    {
        _userActionsTrackerInfo.OnDragToPaintTracked += CreateHandler<int, Vector2>((count, _) => TrySkipTutorial(count));
        _userActionsTrackerInfo.OnTapToPaintTracked += CreateHandler<Vector2, Cell>((_, _) => Async.Run(TryRunSwipeTutorial));
        if (shouldRunTapTutorial && !isTapLessonDone.Value)
        {
            gameplayInputController.BlockUserInput();
            await RunTapTutorial();
            gameplayInputController.UnblockUserInput();
        }
        await RunStylusTutorial();
    }

    private async Task RunTapTutorial()
    {
        var taps = GetDependency<IGameplayTapEvents>();
        using var tap = new ScreenTapUseCase();
        using var hand = GetDependency<IControllersProvider>().Create<IHandPointer>();
        _ = hand.Show();
        hand.ClickHand();
        while (!tap.ScreenTap(await Async.WaitFor(taps.OnTap))) { }

        await Async.Delay(1);
        hand.ClickHand();
        tap.ScreenTap(await Async.WaitFor(taps.OnTap));
        isTapLessonDone.Value = true;
        hand.Hide();
    }

    private void TrySkipTutorial(int paintedCountByDrag)
    {
        if (paintedCountByDrag >= 2 && _areTutorialsEnabled.Value) _areTutorialsEnabled.Value = false;
    }

    private async Task TryRunSwipeTutorial()
    {
        if (!_areTutorialsEnabled.Value || ++_paintedCountByTap < PAINTED_COUNT_BY_TAP_TO_RUN_TUTORIAL) return;
        await Async.DelayFrame();
        if (!await Show(_popups.GetPopupSync<ISwipeTutorialView>())) return;

        _areTutorialsEnabled.Value = false;
        OnSwipeTutorialShown.Invoke();
    }

    private async Task RunStylusTutorial()
    {
        if (!_pencilConfig.IsEnabled || isStylusLessonDone.Value) return;
        var settings = GetDependency<IChangeApplePencilSettings>();
        using var support = CreateUseCase<IApplePencilSupportInfoProvider>();
        if (!settings.WasApplePencilEverConnected || !support.IsApplePencilGen2Supported()) return;

        settings.SetCustomAction(DoubleTapCustomAction.FocusToNearestShape);
        using var lesson = UsingObjectScope(CreateComponent<IApplePencilTutorialGridPaintingComponent>);
        await Async.WaitFor(lesson.Controller.Run());
        isStylusLessonDone.Value = true;
    }

    private async Task<bool> Show(ILessonView? view)
    {
        if (view is null) return false;
        try
        {
            await Async.WaitFor(view.OnOkButtonClicked);
            return true;
        }
        finally
        {
            view.Close();
        }
    }
}
