namespace Orvane.Gameplays.GridPainting;

/// <summary>What canvas and cloth have in common: the chosen colour stands out while the camera is low enough for painting.</summary>
public abstract class CanvasController : OrvaneObject, ISymbolsCanvasController
{
    [Inject] protected readonly IPatternGrid _patternGrid = null!;
    [Inject] protected readonly IDiamondPictureMetaData _metaData = null!;
    [Inject] protected readonly ISymbolsAtlas _symbolsAtlas = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    private Cell? _positionForCurrentColor;
    private bool _shouldHighlightAnyColor;

    protected CanvasController(CanvasView view)
    {
        View = view;
        _cameraManipulator.OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => UpdateHighlightAfterPositionChanged());
    }

    protected CanvasView View { get; }
    protected IPropAligner? PropAligner { get; private set; }

    public virtual void CreateCanvas()
    {
        View.CreateCanvas(_metaData.MainTexture, _metaData.ColorPalette);
        foreach (var cell in _patternGrid.GetOpaqueCells().Where(_patternGrid.IsPlaced)) View.SetCovered(cell, 1);
    }

    public BoardPosition GetPosition() => new(View.Position);

    public Bounds GetBounds() => View.GetBounds();

    public virtual void DisableCanvas() => View.Node.SetActive(false);

    public void AlignProps(IPropAligner aligner)
    {
        PropAligner = aligner;
        aligner.Align(View.Size);
    }

    public void SelectColor(Color color)
    {
        if (_patternGrid.GetDiamondPositionsForColor(color) is not [var first, ..]) return;
        _positionForCurrentColor = first;
        UpdateSelectionAvailabilityView();
    }

    /// <param name="cell">One of the colour that shall stand out, or none.</param>
    protected abstract void Highlight(Cell? cell);

    private void UpdateHighlightAfterPositionChanged()
    {
        if (_cameraLimits.IsColoringAllowed() == _shouldHighlightAnyColor) return;
        _shouldHighlightAnyColor = !_shouldHighlightAnyColor;
        UpdateSelectionAvailabilityView();
    }

    private void UpdateSelectionAvailabilityView() => Highlight(_shouldHighlightAnyColor ? _positionForCurrentColor : null);
}
