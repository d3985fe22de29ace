using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>What stitches and finish need of the cloth.</summary>
public interface IFabricCanvasController
{
    /// <summary>The cell's thread; white where there is none.</summary>
    Color GetQuantizedColor(Cell cell);

    /// <summary>Darkens the cloth around a stitch that is that far sewn, from 0 to 1, with the next flush.</summary>
    void UpdateStitchAo(Cell cell, float progress);

    void FlushAoMap();

    void NotifyStitchPlaced(Cell cell, bool updateTexture);

    /// <summary>From now on the cloth goes where the flat map goes, cut to its frame.</summary>
    void AttachBehindFlatMap(Node flatMapRoot);

    void HidePropsForFinish();

    void SetTimelapseReveal(float reveal);
}

/// <summary>The cloth with its printed chart. It is light in both themes, and hangs in the frame with its stitches.</summary>
public sealed class FabricCanvasController(IFabricCanvasView view) : CanvasController, IFabricCanvasController, ISymbolsCanvasController
{
    [Inject] private readonly ICrossStitchContent _content = null!;
    [Inject] private readonly IOrderMapSource _orderMapSource = null!;
    private ProcessedImage? _processedImage;
    private int _activeColorSlot = ImageProcessor.TransparentSlot;
    private Cell? _activeCell;
    private Cell _dims;
    private IPropAligner? _propAligner;

    public bool HasLegend => false;

    public void CreateCanvas()
    {
        using var imageProcessor = new ImageProcessor(_metaData.ColorPalette);
        using var textureGenerator = new CanvasTextureGenerator();
        _processedImage = imageProcessor.Process(_content.GetMainTexture(), _content.TransparentColor);
        var charts = textureGenerator.Generate(_processedImage, _symbolsAtlas.Get());
        _aoTexture = FabricCanvasFactory.CreateAoTexture(_processedImage);
        var bakeParams = FabricCanvasFactory.BuildBakeParams(view.GetActiveMaterial());
        var atlases = CanvasTextureGenerator.BakeAtlases(_processedImage.UsedColors, charts.SymbolMap, view.GetFrameTexture(), bakeParams);

        _dims = new Cell(_processedImage.Width, _processedImage.Height);
        view.CreateCanvas(_dims, _aoTexture);
        view.SetCanvasTextures(charts.ColorMap, charts.SymbolMap, charts.OffsetMap);
        view.SetBakedAtlases(atlases.Inactive, atlases.Active);
        view.BindOrderMap(_orderMapSource.OrderMap);
    }

    public BoardPosition GetPosition() => new(view.GetPosition());

    public Bounds GetBounds() => view.GetBounds();

    public Bounds GetSheetBounds() => view.GetSheetBounds();

    public void DisableCanvas() => view.DisableCanvas();

    public void AlignProps(IPropAligner aligner)
    {
        _propAligner = aligner;
        aligner.Align(_dims);
    }

    public void SelectColor(Color color)
    {
        if (_patternGrid.GetDiamondPositionsForColor(color) is not [var first, ..] || SlotOf(first) is not (>= 0 and var slot)) return;
        (_activeColorSlot, _activeCell) = (slot, first);
        UpdateSelectionAvailabilityView();
    }

    public override void UpdateSelectionAvailabilityView()
    {
        if (_shouldHighlightAnyColor && _activeCell is { } cell) view.ApplyActiveColorTileRange(_activeColorSlot, _dims, cell);
        else view.ClearActiveColor();
    }

    public Color GetQuantizedColor(Cell cell) => SlotOf(cell) is >= 0 and var slot ? _processedImage!.UsedColors[slot].Color : Color.White;

    public void UpdateStitchAo(Cell cell, float progress) => _aoTexture?.SetCovered(cell, progress);

    public void FlushAoMap() => _aoTexture?.Upload();

    public void NotifyStitchPlaced(Cell cell, bool updateTexture)
    {
        UpdateStitchAo(cell, 1);
        if (updateTexture) FlushAoMap();
    }

    public void AttachBehindFlatMap(Node flatMapRoot)
    {
        // The timelapse uncovers open cells again, and none of them is to be painted.
        _activeCell = null;
        view.ClearActiveColor();
        view.AttachBehindFlatMap(flatMapRoot);
    }

    public void HidePropsForFinish() => _propAligner?.HideForFinish();

    public void SetTimelapseReveal(float reveal) => view.SetTimelapseReveal(reveal);

    private int SlotOf(Cell cell) => _processedImage is not null && _patternGrid.IsValidPosition(cell)
        ? _processedImage.ColorIndices[cell.Y * _processedImage.Width + cell.X]
        : ImageProcessor.TransparentSlot;
}
