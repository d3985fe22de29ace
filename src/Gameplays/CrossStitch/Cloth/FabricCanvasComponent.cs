namespace Orvane.Gameplays.CrossStitch;

[AutoRegisterComponent]
public sealed class FabricCanvasComponent : OrvaneComponent, ISymbolsCanvasComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public FabricCanvasComponent()
    {
        var view = _gameResources.Spawn<CanvasView>("CrossStitchCanvas");
        view.Owner = this;
        SymbolsCanvasController = new FabricCanvasController(view);
    }

    [AutoDispose] public ISymbolsCanvasController SymbolsCanvasController { get; }
}

/// <summary>The cloth with its printed chart. It is light in both themes, and hangs in the frame with its stitches.</summary>
public sealed class FabricCanvasController(CanvasView view) : CanvasController(view)
{
    /// <summary>Cells of bare cloth that reach under the frame.</summary>
    public const float FramedMargin = 4.3f;

    [Inject] private readonly IOrderMapSource _orderMapSource = null!;
    private bool _keepAliveForFinish;

    public override void CreateCanvas()
    {
        base.CreateCanvas();
        var print = new ClothPrint(_metaData.ColorPalette, _symbolsAtlas.Get());
        View.Position = new Vector3(0.5f - View.Size.X / 2f, 0, 0.5f - View.Size.Y / 2f);
        View.Material.SetTexture("_BakedInactive", View.Node.Own(ChartTextures.BakeAtlas("BakedInactive", _metaData.ColorPalette, print.Resting)));
        View.Material.SetTexture("_BakedActive", View.Node.Own(ChartTextures.BakeAtlas("BakedActive", _metaData.ColorPalette, print.Chosen)));
        View.Material.SetTexture("_Order_Map", _orderMapSource.OrderMap);
    }

    public override void DisableCanvas()
    {
        if (!_keepAliveForFinish) base.DisableCanvas();
    }

    /// <param name="cell">Of the stitch.</param>
    /// <param name="progress">How far it is sewn, from 0 to 1.</param>
    public void UpdateStitchAo(Cell cell, float progress) => View.SetCovered(cell, Math.Clamp(progress, 0, 1));

    public void SetTimelapseReveal(float reveal) => View.Material.SetFloat("_Timelapse_Reveal", reveal);

    public void HidePropsForFinish() => PropAligner?.HideForFinish();

    public void TrimForFrame()
    {
        _keepAliveForFinish = true;
        Highlight(null);
        Trim(View);
    }

    public static void Trim(CanvasView cloth)
    {
        cloth.SetMargins(new Insets(FramedMargin, FramedMargin, FramedMargin, FramedMargin));
        cloth.MarginMaterial.SetFloat("_Frame_Trim_Margin", 1);
    }

    protected override void Highlight(Cell? cell)
    {
        View.Material.SetFloat("_is_Active", cell is null || _keepAliveForFinish ? 0 : 1);
        if (cell is null) return;
        var tile = ChartTextures.TileOf(_metaData.ColorPalette.FindIndex(thread => thread.CurrentColor == _patternGrid.GetColor(cell.Value)));
        View.Material.SetVector("_Active_Tile_Range", new Vector4(tile.XMin, tile.YMin, tile.XMax, tile.YMax));
    }
}
