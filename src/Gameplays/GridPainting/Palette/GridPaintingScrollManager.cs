using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The palette: which colours it shows in which order, which is chosen, and when it is out of the way.</summary>
public interface IGridPaintingScrollManager
{
    /// <param name="hasLegend">Whether the picture numbers its colours. Otherwise a typed number counts the open ones in the palette.</param>
    void Initialize(bool hasLegend);

    /// <summary>The area in pixels without the palette, while there is one.</summary>
    Rect UpdateSaveArea(Rect safeArea);

    /// <summary>The area with the room that the palette had, once the picture is done.</summary>
    Rect UpdateSaveAreaInverse(Rect area);

    /// <summary>Brings it into the middle, after the palette has got another width.</summary>
    void ShowChosenColor();

    void Cleanup();
}

/// <inheritdoc cref="IGridPaintingScrollManager"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class GridPaintingScrollManager : OrvaneObject, IGridPaintingScrollManager
{
    private const float TIME_TO_RUN_ELEMENT_CLUE_SECONDS = 5;

    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [Inject] private readonly ISymbolSpriteProvider _symbolSprites = null!;
    private List<Color> _colorsInOrder = [];
    private IGridPaintingScrollComponent? _component;
    private float _yBottomSafeAreaPixels;
    private Rect _safeAreaInPixels;
    private double lastActivity;
    private bool _lastSelectColorWasRequestedFromScroll;
    private bool hasLegend;

    private IGridPaintingScrollController Controller => _component!.Controller;

    /// <summary>In the legend a colour keeps its number when it is done.</summary>
    private List<Color> Numbered => hasLegend ? _colorsInOrder : _colorsInOrder.FindAll(IsUnfinished);

    public void Initialize(bool hasLegend)
    {
        this.hasLegend = hasLegend;
        var threads = ColorsProvider.GetColorsWithIndexes(GetDependency<IDiamondPictureMetaData>().ColorPalette);
        var colors = threads.Select(thread =>
            new ScrollColor(thread, GetProgressForColor(thread.Color), thread.SymbolIndex is { } slot ? _symbolSprites.GetSprite(slot) : null));
        _colorsInOrder = threads.ConvertAll(thread => thread.Color);
        _component = CreateComponent<IGridPaintingScrollComponent>();
        _component.Setup(GetDependency<IGameplaySceneDependencies>().ScrollSpawningPoint, colors, _yBottomSafeAreaPixels);

        Controller.OnColorSelectRequested += CreateHandler<Color>(TrySelectColorAfterControllerRequest);
        GetDependency<ICameraManipulator>().OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => RefreshScrollVisibility());
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(RunElementClueAfterTime);
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(new NumberKeys(Controller.Strip, CanChoose, ChooseByNumber).Step);
        _gameState.OnColorProgressChanged += CreateHandler<Color>(UpdateColorProgress);
        // Not with the colour's progress, which is told before the last cell is counted.
        _gameState.OnGameFinished += CreateHandler(HideScrollOnColoringFinish);
        _colorSelection.OnSelectedColorChanged += CreateHandler<Color>(SelectScrollActiveColor);
        MoveFinishedColorsAsLast();
        Controller.Hide(withAnimation: false);
        TrySelectFirstColor();
    }

    public Rect UpdateSaveArea(Rect safeArea)
    {
        _yBottomSafeAreaPixels = safeArea.Y;
        if (_component is null || _gameState.UnfinishedDiamondsCount == 0) return safeArea;
        OVL.Info("UpdateSafeArea: " + safeArea);
        Controller.UpdateSafeArea(safeArea.Y);
        return _safeAreaInPixels = Rect.FromCorners(safeArea.Min + new Vector2(0, Controller.GetScrollHeightWithoutSafeAreaPixels()), safeArea.Max);
    }

    public Rect UpdateSaveAreaInverse(Rect area) => _component is null || _gameState.UnfinishedDiamondsCount > 0 || area != _safeAreaInPixels
        ? area
        : Rect.FromCorners(area.Min - new Vector2(0, Controller.GetScrollHeightWithoutSafeAreaPixels()), area.Max);

    public void ShowChosenColor() => _component?.Controller.CenterOnSelectedColor();

    public void Cleanup()
    {
        ReleaseAllHandlers();
        _component?.Dispose();
        _component = null;
    }

    private bool IsUnfinished(Color color) => _gameState.ItemsLeftByColor(color) > 0;

    private float GetProgressForColor(Color color) => 1 - _gameState.ItemsLeftByColor(color) / (float)_gameState.TotalItemsByColor(color);

    private void ResetClueStopwatch() => lastActivity = GameTime.UnscaledNow;

    private void MoveFinishedColorsAsLast()
    {
        foreach (var color in _colorsInOrder.Where(color => !IsUnfinished(color))) Controller.MoveColorAsLast(color);
    }

    private void TrySelectFirstColor()
    {
        if (_colorsInOrder.Exists(IsUnfinished)) TryRequestSelectColor(_colorsInOrder.Find(IsUnfinished));
    }

    private void TrySelectNextUnfinishedColor(Color finished)
    {
        if (FindNextUnfinishedColor(_colorsInOrder.IndexOf(finished)) is { } next) TryRequestSelectColor(next);
    }

    /// <summary>Forward to the end of the palette, then backward.</summary>
    private Color? FindNextUnfinishedColor(int place) =>
        _colorsInOrder.Skip(place).Concat(_colorsInOrder.Take(place).Reverse()).Where(IsUnfinished).Cast<Color?>().FirstOrDefault();

    private void TrySelectColorAfterControllerRequest(Color color)
    {
        _userActionsTracker.TrackToSelectColorFromPalette(color);
        _lastSelectColorWasRequestedFromScroll = true;
        TryRequestSelectColor(color);
        _lastSelectColorWasRequestedFromScroll = false;
    }

    private bool CanChoose(int number) => number >= 1 && number <= Numbered.Count && IsUnfinished(Numbered[number - 1]);

    private void ChooseByNumber(int number)
    {
        var color = Numbered[number - 1];
        _userActionsTracker.TrackToSelectColorFromPalette(color);
        if (color == _colorSelection.SelectedColor) ShowChosenColor();
        else TryRequestSelectColor(color);
    }

    private void TryRequestSelectColor(Color color)
    {
        ResetClueStopwatch();
        if (color == _colorSelection.SelectedColor)
        {
            OVL.Info("Color already selected: " + color);
            MoveToColorPosition(color);
        }
        else if (!IsUnfinished(color)) OVL.Info("Color not available probably because is finished: " + color);
        else
        {
            OVL.Info("Color selected: " + color);
            _colorSelection.SelectColor(color);
        }
    }

    private void MoveToColorPosition(Color color) => GetDependency<IFocusCamera>().FocusOnClosestUnfinishedSpot(color);

    private void SelectScrollActiveColor(Color selected) => Controller.SelectColor(selected, centerOnColor: !_lastSelectColorWasRequestedFromScroll);

    private void UpdateColorProgress(Color color)
    {
        ResetClueStopwatch();
        Controller.UpdateColorProgress(color, GetProgressForColor(color));
        if (IsUnfinished(color)) return;

        var wasSelected = Controller.UnselectColor(color);
        Controller.MoveColorAsLast(color);
        if (wasSelected) TrySelectNextUnfinishedColor(color);
    }

    private void HideScrollOnColoringFinish() => Controller.Hide(withAnimation: true);

    private void RefreshScrollVisibility()
    {
        ResetClueStopwatch();
        if (!_cameraLimits.IsColoringAllowed()) Controller.Hide(withAnimation: true);
        else if (_gameState.UnfinishedDiamondsCount > 0) Controller.Show(_yBottomSafeAreaPixels);
    }

    /// <summary>A player who rests where the chosen colour is not, is reminded that its button leads to it.</summary>
    private void RunElementClueAfterTime()
    {
        if (GameTime.UnscaledNow - lastActivity <= TIME_TO_RUN_ELEMENT_CLUE_SECONDS || _gameState.UnfinishedDiamondsCount == 0) return;
        ResetClueStopwatch();
        using var analyzer = CreateUseCase<IScreenAnalyzer>();
        var color = _colorSelection.SelectedColor;
        if (analyzer.IsAnyUnfinishedPiecesOnScreen(color, _safeAreaInPixels) == false) Controller.ShowClue(color);
    }
}
