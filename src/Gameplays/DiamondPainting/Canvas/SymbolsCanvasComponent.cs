/*
 * Connects the game's state with the printed canvas. The component spawns the view and owns the
 * controller, which answers questions about positions through the view and passes on the colour
 * mode, the selected colour and the cells covered by gems. CreateCanvas has to run before finished
 * pieces can be shown, because it makes the texture in which they are marked.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

[AutoRegisterComponent]
public sealed class SymbolsCanvasComponent : OrvaneComponent, ISymbolsCanvasComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public SymbolsCanvasComponent()
    {
        var view = _gameResources.Spawn<SymbolsCanvasView>("SymbolsCanvas");
        view.GetBoardSceneObject().TargetComponent = this;
        SymbolsCanvasController = new SymbolsCanvasController(view);
    }

    [AutoDispose] public ISymbolsCanvasController SymbolsCanvasController { get; }
}

/// <summary>The printed canvas under the gems, with its legend.</summary>
public sealed class SymbolsCanvasController : CanvasController, ISymbolsCanvasController
{
    /// <summary>
    /// Lies beside every picture, so selecting it makes no cell stand out.
    /// </summary>
    private static readonly Cell _noActiveColorPosition = new(-1, -1);

    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private readonly ISymbolsCanvasView _view;
    /// <summary>
    /// Stays null until a colour with at least one position has been selected.
    /// </summary>
    private Cell? _positionForCurrentColor;

    public SymbolsCanvasController(ISymbolsCanvasView view)
    {
        _view = view;
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(Follow);
    }

    public bool HasLegend => true;

    public void CreateCanvas()
    {
        _aoTexture = ChartTextures.CreateAoTexture(_patternGrid.GetSize(), "AoTexture");
        // The handler below hears only of pieces finished from now on, so those already placed are
        // marked here.
        foreach (var cell in _patternGrid.GetOpaqueCells().Where(_patternGrid.IsPlaced)) _aoTexture.SetCovered(cell, 1);
        _view.CreateCanvas(_patternGrid.GetSize(), _metaData.ColorPalette, _symbolsAtlas.Get(), _metaData.MainTexture, _aoTexture);
        // The event reports changes only; the mode in force has to be applied once by hand.
        Follow(_themesManager.IsDarkMode);
        // Attached after the texture exists, as the handler uses it without a check.
        _gameState.OnPieceFinished += CreateHandler<Cell>(UpdateShadowTexture);
        UpdateSelectionAvailabilityView();
    }

    public BoardPosition GetPosition() => new(_view.GetPosition());

    public Bounds GetBounds() => _view.GetBounds();

    public Bounds GetSheetBounds() => _view.GetSheetBounds();

    public void DisableCanvas() => _view.DisableCanvas();

    public void AlignProps(IPropAligner aligner) => aligner.Align(_patternGrid.GetSize());

    public void SetDarkMode() => _view.SetDarkMode();

    public void SetLightMode() => _view.SetLightMode();

    public Cell? GetPixelPosition(BoardPosition position) => _view.GetPositionOnBitMap(position.Position);

    public BoardPosition GetPixelPosition(Cell cell) => new(_view.GetPixelPosition(cell));

    public BoardPosition GetWorldPosition(Cell cell) => new(_view.GetWorldPosition(cell));

    public void SelectColor(Color color)
    {
        // A colour without positions keeps the earlier selection. Otherwise its first cell stands
        // for the whole colour.
        if (_patternGrid.GetDiamondPositionsForColor(color) is not [var first, ..]) return;
        _positionForCurrentColor = first;
        UpdateSelectionAvailabilityView();
    }

    public override void UpdateSelectionAvailabilityView()
    {
        // With highlighting off, the cell beside the picture clears the selection. With it on but
        // no colour chosen yet, the pattern fails on null and the view is left as it is.
        if ((_shouldHighlightAnyColor ? _positionForCurrentColor : _noActiveColorPosition) is { } cell) _view.SelectColorInGivenPosition(cell);
    }

    private void Follow(bool isDark)
    {
        if (isDark) SetDarkMode();
        else SetLightMode();
    }

    private void UpdateShadowTexture(Cell cell)
    {
        _aoTexture!.SetCovered(cell, 1);
        _aoTexture!.Upload();
    }
}
