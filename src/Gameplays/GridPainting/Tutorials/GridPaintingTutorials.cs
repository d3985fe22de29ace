using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Services.DeviceInfo;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The lessons on tapping, coming nearer, swiping and the stylus; a player sees each once.</summary>
public interface IGridPaintingTutorialUseCase : IDisposable
{
    Task Run(bool shouldRunTapTutorial);
}

/// <inheritdoc cref="IGridPaintingTutorialUseCase"/>
[AutoRegisterUseCase]
public sealed class GridPaintingTutorials : OrvaneUseCase, IGridPaintingTutorialUseCase
{
    // A click that moves by a pixel is a stroke already, and one that trembles slips over some cells.
    private const int MostCellsOfClick = 4;

    [Inject] private readonly IUserActionsTrackerInfo _userActionsTrackerInfo = null!;
    private readonly PrefsValue<bool> _areTutorialsEnabled = new("DiamondsTutorials_areTutorialsEnabled_diamond", true);
    [AutoDispose] private readonly SwipeTutorialGridPainting _swipeTutorialGridPainting = new();
    [AutoDispose] private readonly NearerTutorial nearerTutorial = new();

    public async Task Run(bool shouldRunTapTutorial)
    {
        _userActionsTrackerInfo.OnDragToPaintTracked += CreateHandler<int, Vector2>((count, _) => FollowStroke(count));
        _userActionsTrackerInfo.OnTapToPaintTracked += CreateHandler<Vector2, Cell>((_, _) => Async.Run(TryRunTutorial));
        if (shouldRunTapTutorial) await RunTapTutorial();
        await nearerTutorial.Run();
        using var stylus = CreateUseCase<IApplePencilGridPaintingTutorial>();
        await Async.WaitFor(stylus.Run());
    }

    private async Task RunTapTutorial()
    {
        using var lesson = CreateUseCase<IGridPaintingTapTutorialUseCase>();
        await Async.WaitFor(lesson.Run());
    }

    private void FollowStroke(int paintedCountByDrag)
    {
        if (paintedCountByDrag <= MostCellsOfClick) Async.Run(TryRunTutorial);
        else if (_areTutorialsEnabled.Value) DisableTutorial();
    }

    private async Task TryRunTutorial()
    {
        if (!_areTutorialsEnabled.Value) return;
        _swipeTutorialGridPainting.AddToTapCounter();
        if (await Async.WaitFor(_swipeTutorialGridPainting.TryRunTutorial())) DisableTutorial();
    }

    private void DisableTutorial() => _areTutorialsEnabled.Value = false;
}

/// <summary>On the first picture that is too far away to be painted, a hand shows the tap that brings it nearer.</summary>
public sealed class NearerTutorial : OrvaneObject
{
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    private readonly PrefsValue<bool> isCompleted = new("GridPainting_nearerTutorialCompleted", false);
    [AutoDispose] private IHandPointer? hand;

    /// <summary>The player may do whatever else meanwhile.</summary>
    public async Task Run()
    {
        if (isCompleted.Value || _cameraLimits.IsColoringAllowed()) return;
        hand = GetDependency<IControllersProvider>().Create<IHandPointer>();
        _ = hand.Show();
        hand.ClickHand();
        while (!_cameraLimits.IsColoringAllowed()) await Async.DelayFrame();

        hand.Hide();
        isCompleted.Value = true;
    }
}

/// <summary>Tells a player who keeps tapping of the stroke.</summary>
public sealed class SwipeTutorialGridPainting : OrvaneObject
{
    private const int PAINTED_COUNT_BY_TAP_TO_RUN_TUTORIAL = 10;

    private int _paintedCountByTap;

    [LogEvent("SwipeTutorialGameplay", "TutorialShown")]
    public OrvaneEventSource OnSwipeTutorialShown { get; set; } = new();

    public void AddToTapCounter() => _paintedCountByTap++;

    /// <returns>Whether it was shown.</returns>
    public async Task<bool> TryRunTutorial()
    {
        if (_paintedCountByTap < PAINTED_COUNT_BY_TAP_TO_RUN_TUTORIAL) return false;
        await Async.DelayFrame();
        using var popup = CreateComponent<ISwipeTutorialComponent>();
        await Async.WaitFor(popup.Controller.Run());
        OnSwipeTutorialShown.Invoke();
        return true;
    }
}

public interface IGridPaintingTapTutorialUseCase : IDisposable
{
    /// <summary>A hand taps until the player has placed a cell, by whatever gesture.</summary>
    Task Run();
}

[AutoRegisterUseCase]
public sealed class GridPaintingTapTutorialUseCase : OrvaneUseCase, IGridPaintingTapTutorialUseCase
{
    private const float HandSize = 240;

    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IInteractableAreaAdjust _interactableArea = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    private readonly PrefsValue<bool> _tutorialCompleted = new("DiamondTutorialUseCase_tutorialCompleted", false);
    [AutoDispose] private IHandPointer? _handController;
    private Cell? target;
    private Vector3? shownAt;

    public async Task Run()
    {
        if (_tutorialCompleted.Value) return;
        _handController = GetDependency<IControllersProvider>().Create<IHandPointer>();
        _ = _handController.Show();
        PointAtOpenCell();
        // Whatever moves it on the screen: a zoom, a drag, its way back, or a window of another shape.
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(PointAtOpenCell);
        await Async.WaitFor(_gameState.OnPieceFinished);

        ReleaseAllHandlers();
        _tutorialCompleted.Value = true;
        _handController.Hide();
    }

    /// <summary>The hand stays on its cell while that is well in sight, and otherwise takes the one nearest to the middle of the screen.</summary>
    private void PointAtOpenCell()
    {
        var color = _colorSelection.SelectedColor;
        if (target is not { } last || _patternGrid.GetColor(last) != color || !IsInSight(last, HandSize))
            target = FindNearest(_patternGrid.GetUnfinishedDiamondPositionsForColor(color))
                // A tap on another colour chooses and places it.
                ?? FindNearest(_patternGrid.GetOpaqueCells().Where(_patternGrid.IsOpen));
        Vector3? place = target is { } cell ? new Vector3(PlaceOf(cell), 0) : null;
        if (place == shownAt) return;

        shownAt = place;
        if (place is not { } there)
        {
            _handController!.Hide();
            return;
        }
        _ = _handController!.MoveHand(there, there, duration: 0);
        _handController.ClickHand();
    }

    private Cell? FindNearest(IEnumerable<Cell> cells) =>
        cells.Where(cell => IsInSight(cell)).Cast<Cell?>().MinBy(cell => Vector2.Distance(PlaceOf(cell!.Value), Screen.Size / 2));

    /// <summary>Neither beside the screen nor below a bar, and that far from both.</summary>
    private bool IsInSight(Cell cell, float rim = 0) =>
        (_interactableArea.GetSafeArea() ?? new Rect(Vector2.Zero, Screen.Size)).Grown(-rim).Contains(PlaceOf(cell));

    private Vector2 PlaceOf(Cell cell) => _cameraRigCoordinatesTranslator.BoardToScreen(_boardPositionProvider.GetWorldPosition(cell)).Position;
}

public interface IApplePencilGridPaintingTutorial : IDisposable
{
    Task Run();
}

[AutoRegisterUseCase]
public sealed class ApplePencilGridPaintingTutorial : OrvaneUseCase, IApplePencilGridPaintingTutorial
{
    [Inject] private readonly ApplePencilConfig _config;
    private readonly PrefsValue<bool> _tutorialCompleted = new("ApplePencilDiamondsTutorial_tutorialCompleted", false);

    public async Task Run()
    {
        if (!_config.IsEnabled) return;
        if (_tutorialCompleted.Value)
        {
            OVL.Info("ApplePencilGridPaintingTutorial. Tutorial already completed.");
            return;
        }

        var settings = GetDependency<IChangeApplePencilSettings>();
        using var support = CreateUseCase<IApplePencilSupportInfoProvider>();
        if (!settings.WasApplePencilEverConnected || !support.IsApplePencilGen2Supported()) return;

        settings.SetCustomAction(DoubleTapCustomAction.FocusToNearestShape);
        using var lesson = UsingObjectScope(CreateComponent<IApplePencilTutorialGridPaintingComponent>);
        await Async.WaitFor(lesson.Controller.Run());
        _tutorialCompleted.Value = true;
        OVL.Info("ApplePencilGridPaintingTutorial. Tutorial completed successfully.");
    }
}
