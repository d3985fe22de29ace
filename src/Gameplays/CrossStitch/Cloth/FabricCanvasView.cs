namespace Orvane.Gameplays.CrossStitch;

public interface IFabricCanvasView
{
    void CreateCanvas(Cell gridDimensions, Texture aoTexture);

    Vector3 GetPosition();

    Bounds GetBounds();

    /// <inheritdoc cref="ISymbolsCanvasController.GetSheetBounds"/>
    Bounds GetSheetBounds();

    /// <summary>Not once it hangs in the frame.</summary>
    void DisableCanvas();

    void AttachBehindFlatMap(Node flatMapRoot);

    void SetBakedAtlases(Texture inactive, Texture active);

    void SetCanvasTextures(Texture colorMap, Texture symbolMap, Texture offsetMap);

    void BindOrderMap(Texture? orderMap);

    void SetTimelapseReveal(float reveal);

    void ApplyActiveColorTileRange(int slot, Cell dims, Cell cell);

    void ClearActiveColor();

    /// <summary>What is printed around each symbol, in its red.</summary>
    Texture? GetFrameTexture();

    Material GetActiveMaterial();
}

/// <summary>The cloth. It hangs behind the stitches long after the game is over, so all that it shows belongs to its node.</summary>
public sealed class FabricCanvasView : CanvasView, IFabricCanvasView
{
    /// <summary>Cells of bare cloth that reach under the frame.</summary>
    public const float FramedMargin = 4.3f;

    internal static readonly int ColorMapId = Shader.PropertyId("_Color_Map_Separate");
    internal static readonly int OffsetMapId = Shader.PropertyId("_Offset_Map");
    internal static readonly int AoMapId = Shader.PropertyId("_AO_Map");
    private static readonly int SymbolMapId = Shader.PropertyId("_Symbol_Map_Separate");
    private static readonly int BakedInactiveId = Shader.PropertyId("_BakedInactive");
    private static readonly int BakedActiveId = Shader.PropertyId("_BakedActive");
    private static readonly int ActiveXPositionId = Shader.PropertyId("_Active_X_position");
    private static readonly int ActiveYPositionId = Shader.PropertyId("_Active_Y_position");
    private static readonly int ActiveTileRangeId = Shader.PropertyId("_Active_Tile_Range");
    private static readonly int IsActiveId = Shader.PropertyId("_is_Active");
    private static readonly int DarkModeId = Shader.PropertyId("_Dark_Mode");
    private static readonly int FrameTrimMarginId = Shader.PropertyId("_Frame_Trim_Margin");
    private static readonly int OrderMapId = Shader.PropertyId("_Order_Map");
    private static readonly int TimelapseRevealId = Shader.PropertyId("_Timelapse_Reveal");

    private Cell size;
    private bool _keepAliveForFinish;

    public static Vector3 GetCanvasPosition(int width, int height) => new(0.5f - width / 2f, 0, 0.5f - height / 2f);

    public void CreateCanvas(Cell gridDimensions, Texture aoTexture)
    {
        size = gridDimensions;
        new StitchBoardMeshScaler(OwnMesh, meshRenderer.Node.Angles).GetScaledMesh(size, Material);
        Position = GetCanvasPosition(size.X, size.Y);
        LayMargin(size, MarginsOf(size));
        Material.SetTexture(AoMapId, Node.Own(aoTexture));
        MarginMaterial.SetFloat(DarkModeId, 0);
    }

    public override void DisableCanvas()
    {
        if (!_keepAliveForFinish) base.DisableCanvas();
    }

    public void AttachBehindFlatMap(Node flatMapRoot)
    {
        Node.SetParent(flatMapRoot);
        _keepAliveForFinish = true;
        LayMargin(size, new Insets(FramedMargin, FramedMargin, FramedMargin, FramedMargin));
        MarginMaterial.SetFloat(FrameTrimMarginId, 1);
    }

    public void SetBakedAtlases(Texture inactive, Texture active)
    {
        Material.SetTexture(BakedInactiveId, Node.Own(inactive));
        Material.SetTexture(BakedActiveId, Node.Own(active));
    }

    public void SetCanvasTextures(Texture colorMap, Texture symbolMap, Texture offsetMap)
    {
        Material.SetTexture(ColorMapId, Node.Own(colorMap));
        Material.SetTexture(SymbolMapId, Node.Own(symbolMap));
        Material.SetTexture(OffsetMapId, Node.Own(offsetMap));
    }

    public void BindOrderMap(Texture? orderMap) => Material.SetTexture(OrderMapId, orderMap);

    public void SetTimelapseReveal(float reveal) => Material.SetFloat(TimelapseRevealId, reveal);

    public void ApplyActiveColorTileRange(int slot, Cell dims, Cell cell)
    {
        var tile = ChartTextures.TileOf(slot);
        Material.SetFloat(ActiveXPositionId, (cell.X + 0.5f) / dims.X);
        Material.SetFloat(ActiveYPositionId, (cell.Y + 0.5f) / dims.Y);
        Material.SetVector(ActiveTileRangeId, new Vector4(tile.XMin, tile.YMin, tile.XMax, tile.YMax));
        Material.SetFloat(IsActiveId, 1);
    }

    public void ClearActiveColor() => Material.SetFloat(IsActiveId, 0);

    public Texture? GetFrameTexture() => meshRenderer.SharedMaterial?.GetTexture("_Frame") as Texture;

    public Material GetActiveMaterial() => Material;
}

public sealed class StitchBoardMeshScaler(Mesh mesh, Vector3 angles) : CanvasMeshScaler(mesh, angles)
{
    public Mesh GetScaledMesh(Cell dims, Material material)
    {
        material.SetVector("_Picture_Size", new Vector4(dims.ToVector(), 0, 0));
        return Stretch(dims.ToVector() - new Vector2(DefaultWidth, DefaultHeight));
    }
}
