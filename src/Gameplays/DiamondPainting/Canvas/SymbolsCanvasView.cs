/*
 * Builds the visible canvas and relates its cells to points in the world. CreateCanvas sizes the
 * mesh, places the legend, lays the margin around both and fills the material. It also creates the
 * CanvasOperationsHelper on which selecting and position queries rely, so it has to be called
 * before them. The helper converts in both directions from the canvas position and the grid size.
 */
namespace Orvane.Gameplays.DiamondPainting;

public interface ISymbolsCanvasView
{
    void CreateCanvas(Cell gridDimensions, List<DMCColor> colorPalette, Texture? symbolTexture, Texture image, Texture aoTexture);

    Vector3 GetPosition();

    /// <summary>All open cells of this one's colour stand out; none for a cell beside the picture.</summary>
    void SelectColorInGivenPosition(Cell position);

    void SetDarkMode();

    void SetLightMode();

    Cell? GetPositionOnBitMap(Vector3 hitPoint);

    /// <summary>The middle of the cell on the canvas.</summary>
    Vector3 GetPixelPosition(Cell pixelOnBitmap);

    Bounds GetBounds();

    /// <inheritdoc cref="ISymbolsCanvasController.GetSheetBounds"/>
    Bounds GetSheetBounds();

    /// <summary>The seat of the cell's gem.</summary>
    Vector3 GetWorldPosition(Cell gridPosition);

    void DisableCanvas();
}

public sealed class SymbolsCanvasView : CanvasView, ISymbolsCanvasView
{
    private static readonly int _colorModePropertyID = Shader.PropertyId("_Dark_Mode");

    [Field] private LegendRenderer legendRenderer = null!;
    [AutoDispose] private CanvasOperationsHelper _canvasOperationsHelper = null!;
    [AutoDispose] private ColorOffsetMapGenerator? _colorOffsetMapGenerator;

    public void CreateCanvas(Cell gridDimensions, List<DMCColor> colorPalette, Texture? symbolTexture, Texture image, Texture aoTexture)
    {
        var scaler = new BoardMeshScaler(OwnMesh, gridDimensions, meshRenderer.Node.Angles, meshRenderer);
        // Set before the helper below is made, which takes this position as its origin.
        Position = BoardMeshScaler.GetAdjustedPosition(gridDimensions);
        // If the asset is not found, a new one with its default values serves.
        scaler.GetAdjustedMesh(Assets.Load<DefaultBoardCanvasData>("CanvasData") ?? new());
        // Transparent threads get no row in the table.
        legendRenderer.CreateLegend(colorPalette.FindAll(thread => !thread.IsTransparent), symbolTexture);
        legendRenderer.PlaceBeside(gridDimensions);
        var margins = MarginsOf(gridDimensions);
        // The legend's width is known only once it has been placed, so the margin follows it. The
        // left margin grows by that width to run under the table.
        LayMargin(gridDimensions, margins with { Left = margins.Left + legendRenderer.WidthOnCanvas });

        _colorOffsetMapGenerator = new ColorOffsetMapGenerator(meshRenderer, symbolTexture, colorPalette);
        _colorOffsetMapGenerator.GenerateTextures(gridDimensions, image);
        _canvasOperationsHelper = new CanvasOperationsHelper(meshRenderer, Position, gridDimensions);
        // Hands the texture to the node, which owns it from here on.
        Material.SetTexture("_AO_Map", Node.Own(aoTexture));
    }

    public void SelectColorInGivenPosition(Cell position) => _canvasOperationsHelper.SetHitPoint(GetPixelPosition(position));

    public void SetDarkMode() => SetColorMode(1);

    public void SetLightMode() => SetColorMode(0);

    public Cell? GetPositionOnBitMap(Vector3 hitPoint) => _canvasOperationsHelper.GetPositionOnBitMap(hitPoint);

    public Vector3 GetPixelPosition(Cell pixelOnBitmap) => _canvasOperationsHelper.GetPixelPosition(pixelOnBitmap);

    public Vector3 GetWorldPosition(Cell gridPosition) => _canvasOperationsHelper.GridPositionToWorld(gridPosition);

    private void SetColorMode(float darkness)
    {
        // Canvas, margin and legend have separate materials and must switch together to match.
        foreach (var material in new[] { Material, MarginMaterial, legendRenderer.Material }) material.SetFloat(_colorModePropertyID, darkness);
    }
}

/// <summary>Relates points of the world to cells of a canvas, whose position is the middle of cell (0, 0).</summary>
public sealed class CanvasOperationsHelper(MeshRenderer meshRenderer, Vector3 position, Cell gridDimensions) : OrvaneObject
{
    private const float PIXEL_OFFSET = 0.5f;
    private const float CELL_SIZE = 1;
    private const string ACTIVE_X_PROPERTY = "_Active_X_position";
    private const string ACTIVE_Y_PROPERTY = "_Active_Y_position";

    /// <summary>
    /// The cell's Y runs along the world's Z, since the canvas lies flat.
    /// </summary>
    public Vector3 GetPixelPosition(Cell cell) => position + new Vector3(cell.X, 0, cell.Y) * CELL_SIZE;

    public Vector3 GridPositionToWorld(Cell cell) => GetPixelPosition(cell) + Vector3.UnitY * BoardPositionProvider.SeatHeight;

    public Cell? GetPositionOnBitMap(Vector3 hitPoint)
    {
        // Floor, unlike a plain cast, sends -0.1 to -1 and not to 0, so a point just outside does
        // not hit the first cell. With the origin at X = -5, a hit at -4.6 gives 0.9 and cell 0,
        // and one at -5.6 gives -0.1 and null.
        var (x, y) = ((int)MathF.Floor(InCells(hitPoint).X), (int)MathF.Floor(InCells(hitPoint).Y));
        return ValidateCoordinateOnMap(x, y) ? new Cell(x, y) : null;
    }

    /// <summary>
    /// A negative number becomes a huge unsigned one, -1 for example 4294967295, so one comparison
    /// checks both ends.
    /// </summary>
    public bool ValidateCoordinateOnMap(int x, int y) => (uint)x < gridDimensions.X && (uint)y < gridDimensions.Y;

    public void SetHitPoint(Vector3 hitPoint)
    {
        // The shader gets the point as a share of the picture: the middle of column 2 of 10 is 2.5
        // / 10 = 0.25. The cell (-1, -1) gives negative shares, outside the picture.
        var (share, material) = (InCells(hitPoint) / gridDimensions.ToVector(), meshRenderer.Material!);
        OVL.Debug($"hit point: {share.X} {share.Y} {hitPoint} ");
        material.SetFloat(ACTIVE_X_PROPERTY, share.X);
        material.SetFloat(ACTIVE_Y_PROPERTY, share.Y);
        material.SetFloat("_is_Active", 1);
    }

    /// <summary>
    /// The origin is the middle of a cell; the added half puts whole numbers on the borders between
    /// cells.
    /// </summary>
    private Vector2 InCells(Vector3 point) => new Vector2(point.X - position.X, point.Z - position.Z) / CELL_SIZE + new Vector2(PIXEL_OFFSET);
}
