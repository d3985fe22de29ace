namespace Orvane.Gameplays.GridPainting;

/// <summary>The palette: which colours it shows in which order, which is chosen, and when it is out of the way.</summary>
public interface IGridPaintingScrollManager
{
    void Initialize();

    /// <summary>The area in pixels without the palette, while there is one.</summary>
    Rect UpdateSaveArea(Rect safeArea);

    /// <summary>The area with the room that the palette had, once the picture is done.</summary>
    Rect UpdateSaveAreaInverse(Rect area);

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
    private readonly Dictionary<Color, ScrollElementView> _elements = [];
    private readonly List<Color> _colorsInOrder = [];
    private GridPaintingScrollView? view;
    private Rect _safeAreaInPixels;
    private double lastActivity;
    private bool isSelectingFromScroll;

    public void Initialize()
    {
        var (resources, symbols) = (GetDependency<IGameResources>(), GetDependency<ISymbolSpriteProvider>());
        view = resources.Spawn<GridPaintingScrollView>("GridPaintingScroll", GetDependency<IGameplaySceneDependencies>().ScrollSpawningPoint);
        var template = resources.Load<ScrollElementView>() ?? throw new InvalidOperationException("No scroll element found in GameResources.");
        foreach (var (slot, thread) in GetDependency<IDiamondPictureMetaData>().ColorPalette.Index().Where(entry => !entry.Item.IsTransparent))
        {
            var color = thread.CurrentColor;
            var element = _elements[color] = template.Node.Copy(view.ItemContainer, thread.Id).Get<ScrollElementView>()!;
            element.Setup(color, symbols.GetSprite(slot));
            element.SetProgress(GetProgressForColor(color));
            element.OnSelectClicked += CreateHandler(() => TrySelectColorAfterControllerRequest(color));
            _colorsInOrder.Add(color);
        }

        GetDependency<ICameraManipulator>().OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => RefreshScrollVisibility());
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(RunElementClueAfterTime);
        _gameState.OnColorProgressChanged += CreateHandler<Color>(UpdateColorProgress);
        _gameState.OnGameFinished += CreateHandler(RefreshScrollVisibility);
        _colorSelection.OnSelectedColorChanged += CreateHandler<Color>(SelectScrollActiveColor);
        foreach (var color in _colorsInOrder.Where(color => !IsUnfinished(color))) _elements[color].Node.MoveToLast();
        ResetClueStopwatch();
        SelectFirstUnfinished(_colorsInOrder);
    }

    public Rect UpdateSaveArea(Rect safeArea)
    {
        if (view == null || _gameState.UnfinishedDiamondsCount == 0) return safeArea;
        view.UpdateSafeArea(safeArea.Y);
        return _safeAreaInPixels = Rect.FromCorners(safeArea.Min + new Vector2(0, view.HeightInPixels), safeArea.Max);
    }

    public Rect UpdateSaveAreaInverse(Rect area) => view == null || _gameState.UnfinishedDiamondsCount > 0 || area != _safeAreaInPixels
        ? area
        : Rect.FromCorners(area.Min - new Vector2(0, view.HeightInPixels), area.Max);

    public void Cleanup()
    {
        ReleaseAllHandlers();
        if (view != null) EngineObject.Destroy(view.Node);
        view = null;
    }

    private bool IsUnfinished(Color color) => _gameState.ItemsLeftByColor(color) > 0;

    private float GetProgressForColor(Color color) => 1 - _gameState.ItemsLeftByColor(color) / (float)_gameState.TotalItemsByColor(color);

    private void ResetClueStopwatch() => lastActivity = GameTime.UnscaledNow;

    private void SelectFirstUnfinished(IEnumerable<Color> colors)
    {
        foreach (var color in colors.Where(IsUnfinished).Take(1)) _colorSelection.SelectColor(color);
    }

    private void TrySelectColorAfterControllerRequest(Color color)
    {
        _userActionsTracker.TrackToSelectColorFromPalette(color);
        ResetClueStopwatch();
        if (color == _colorSelection.SelectedColor) GetDependency<IFocusCamera>().FocusOnClosestUnfinishedSpot(color);
        else if (IsUnfinished(color))
        {
            isSelectingFromScroll = true;
            _colorSelection.SelectColor(color);
            isSelectingFromScroll = false;
        }
    }

    private void SelectScrollActiveColor(Color selected)
    {
        foreach (var (color, element) in _elements) element.SetSelected(color == selected);
        if (!_elements.TryGetValue(selected, out var chosen)) OVL.Error($"No scroll element found for color: {selected}");
        else if (!isSelectingFromScroll) view!.ScrollToTargetHorizontal(chosen.Rectangle);
    }

    private void UpdateColorProgress(Color color)
    {
        ResetClueStopwatch();
        var element = _elements[color];
        element.SetProgress(GetProgressForColor(color));
        if (IsUnfinished(color)) return;

        element.SetSelected(false);
        element.Node.MoveToLast();
        var place = _colorsInOrder.IndexOf(color);
        if (color == _colorSelection.SelectedColor) SelectFirstUnfinished(_colorsInOrder.Skip(place).Concat(_colorsInOrder.Take(place).Reverse()));
    }

    private void RefreshScrollVisibility()
    {
        ResetClueStopwatch();
        view!.SetShown(_cameraLimits.IsColoringAllowed() && _gameState.UnfinishedDiamondsCount > 0);
    }

    /// <summary>A player who rests where the chosen colour is not, is reminded that its button leads to it.</summary>
    private void RunElementClueAfterTime()
    {
        if (GameTime.UnscaledNow - lastActivity <= TIME_TO_RUN_ELEMENT_CLUE_SECONDS || _gameState.UnfinishedDiamondsCount == 0) return;
        ResetClueStopwatch();
        using var analyzer = new ScreenAnalyzer();
        var color = _colorSelection.SelectedColor;
        if (analyzer.IsAnyUnfinishedPiecesOnScreen(color, _safeAreaInPixels) == false) _elements.GetValueOrDefault(color)?.PlayClueAnimation();
    }
}
