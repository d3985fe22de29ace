/*
 * Draws the whole picture on one plane whose material reads three textures with a pixel per cell.
 * The view places the plane and sets the material's other values, while StitchMaps owns the
 * textures. InitializeTextures must come first, as pixel writes before it are dropped. Writes
 * through UpdateStitchPixel become visible with FlushTextures, so many of them can share one
 * upload.
 */
namespace Orvane.Gameplays.CrossStitch;

public interface ICrossStitchFlatMapView : IFlatMapView
{
    Node AnimationRoot { get; }

    void UpdateStitchPixel(Cell cell, Color baseColor, Color shadowColor, float rotation01, float variation01);

    void FlushTextures();

    void BindOrderMap(Texture? orderMap);

    void SetTimelapseReveal(float reveal);
}

/// <summary>One plane that stands in for all stitches, from afar and on the wall.</summary>
public sealed class CrossStitchFlatMapView : OrvaneSceneObject, ICrossStitchFlatMapView
{
    private const float FLAT_MAP_DROP_Y = 0.1f;
    private const float FLAT_MAP_RAISE_Y = 0.2f;
    private const float INITIAL_HEIGHT_OFFSET = 0.2f;
    private const float HALF_CELL_OFFSET = 0.5f;
    private const int ANIMATION_RENDER_QUEUE = 3001;

    [Field] private MeshRenderer targetPlane = null!;
    [AutoDispose] private StitchMaps? maps;

    public Node AnimationRoot => Node;

    private Material Material => targetPlane.Material!;

    public void InitializeTextures(Texture? picture, Cell dimensions, Texture? mask, Vector3 startPosition)
    {
        // An empty grid has no textures to make; maps from an earlier call stay in use.
        if (dimensions == default) return;
        // Textures are engine objects that have to be destroyed explicitly, so the old set goes
        // before a new one replaces it.
        maps?.Dispose();
        maps = new StitchMaps(dimensions, "CrossStitchFlatMap_Base", "CrossStitchFlatMap_Shadow", "CrossStitchFlatMap_Variation");
        maps.ShowOn(targetPlane);
        // The start is the centre of cell 0 and the plane is placed by its middle: 100 cells reach
        // from 0 to 99, so the middle lies at 100 / 2 - 0.5 = 49.5.
        Position = startPosition + new Vector3(dimensions.X / 2f - HALF_CELL_OFFSET, INITIAL_HEIGHT_OFFSET, dimensions.Y / 2f - HALF_CELL_OFFSET);
    }

    /// <summary>
    /// Changes the base colour alone and uploads at once, which is costly for many cells; shadow
    /// and variation keep their values.
    /// </summary>
    public void UpdateFlatMap(Cell cell, Color color)
    {
        maps?.PictureBase.SetPixel(cell.X, cell.Y, color);
        FlushTextures();
    }

    public void UpdateStitchPixel(Cell cell, Color baseColor, Color shadowColor, float rotation01, float variation01) =>
        maps?.Set(cell, baseColor, shadowColor, rotation01, variation01);

    public void FlushTextures() => maps?.Upload();

    /// <summary>
    /// Switches the plane's node, not the textures, so stitches can still be written while the map
    /// is hidden.
    /// </summary>
    public void ChangeFlatMapVisible(bool isVisible) => targetPlane.Node.SetActive(isVisible);

    public void DropFlatMap() => Position = Position with { Y = FLAT_MAP_DROP_Y };

    public void RaiseFlatMap() => Position = Position with { Y = FLAT_MAP_RAISE_Y };

    public void BindOrderMap(Texture? orderMap) => Material.SetTexture("_Order_Map", orderMap);

    public void SetTimelapseReveal(float reveal) => Material.SetFloat("_Timelapse_Reveal", reveal);

    public void ConvertToAnimationReady(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer)
    {
        // The parent is set first because the local position is meant relative to the new one.
        Node.SetParent(newParent);
        LocalPosition = position;
        Material.SetFloat("_normalmix", moireMix);
        Material.SetFloat("_normal_far_mult", moireFarMultiplayer);
        Material.Queue = ANIMATION_RENDER_QUEUE;
    }
}

/// <summary>A stitched picture as three textures with a pixel for each cell.</summary>
public sealed class StitchMaps(Cell size, string baseName, string shadowName, string variationName) : IDisposable
{
    private const float QUAD_ROTATION_X_DEG = 90;

    /// <summary>
    /// The three textures have the same size, so one cell addresses the same pixel in each of them.
    /// </summary>
    private readonly Texture _pictureShadow = MakeCellTexture(size, shadowName);
    private readonly Texture _variationMap = MakeCellTexture(size, variationName);

    public Texture PictureBase { get; } = MakeCellTexture(size, baseName);

    /// <summary>Makes the renderer a plane of the picture's size on the ground.</summary>
    public void ShowOn(MeshRenderer plane)
    {
        // The quad is turned by 90 degrees about X to lie flat, and scaled so that a cell covers
        // one unit: 80 by 60 cells give a plane of 80 by 60.
        plane.Mesh = MeshShapes.Quad;
        (plane.Node.LocalAngles, plane.Node.LocalScale) = (Vector3.UnitX * QUAD_ROTATION_X_DEG, new Vector3(size.ToVector(), 1));
        var material = plane.Material!;
        material.SetTexture("_Picture_Base", PictureBase);
        material.SetTexture("_Picture_Shadow", _pictureShadow);
        material.SetTexture("_Variation_Map", _variationMap);
        material.SetFloat("_X_tiles", size.X);
        material.SetFloat("_Y_tiles", size.Y);
    }

    public void Set(Cell cell, Color thread, Color shadow, float rotation01, float variation01)
    {
        PictureBase.SetPixel(cell.X, cell.Y, thread);
        _pictureShadow.SetPixel(cell.X, cell.Y, shadow);
        // Red carries the rotation and green the variation, both from 0 to 1; blue is unused.
        _variationMap.SetPixel(cell.X, cell.Y, new Color(rotation01, variation01, 0));
    }

    public void Upload()
    {
        PictureBase.Upload();
        _pictureShadow.Upload();
        _variationMap.Upload();
    }

    public void Dispose()
    {
        foreach (var map in new[] { PictureBase, _pictureShadow, _variationMap }) EngineObject.Destroy(map);
    }

    /// <summary>
    /// Point filtering keeps the colours of neighbouring cells from blending into each other.
    /// </summary>
    private static Texture MakeCellTexture(Cell size, string name) => new(size.X, size.Y, linear: true) { Name = name, Filter = Filter.Point };
}
