namespace Orvane.Gameplays.GridPainting;

/// <summary>A printed picture with its margin. The node stands in the middle of cell (0, 0).</summary>
public class CanvasView : OrvaneSceneObject
{
    private const float ShadowReach = 3;

    [Field] private MeshRenderer meshRenderer = null!;
    [Field] private MeshRenderer marginRenderer = null!;
    [Field] private MeshCollider meshCollider = null!;
    [Field] private OrvaneBoardSceneComponent boardSceneObject = null!;
    [Field] private string pictureSizeProperty = "_PictureSize";

    /// <summary>Bare cells around the picture.</summary>
    [Field] private Insets margins;

    private Texture aoTexture = null!;

    public Material Material => meshRenderer.Material!;
    public Material MarginMaterial => marginRenderer.Material!;
    public Cell Size { get; private set; }

    public OrvaneComponent Owner { set => boardSceneObject.TargetComponent = value; }

    public Bounds GetBounds() => meshCollider.WorldBounds;

    public void CreateCanvas(Texture image, IReadOnlyList<DMCColor> palette)
    {
        Size = new Cell(image.Width, image.Height);
        meshRenderer.Lay(new Rect(new Vector2(-0.5f), Size.ToVector()), BoardNodes.Whole);
        SetMargins(margins);
        aoTexture = Node.Own(ChartTextures.CreateAoTexture(Size));
        Material.SetVector(pictureSizeProperty, new Vector4(Size.X, Size.Y, 0, 0));
        Material.SetTexture("_AO_Map", aoTexture);
        Material.SetTexture("_Offset_Map", Node.Own(ChartTextures.BuildOffsetMap(image, palette)));
        Material.SetTexture("_Color_Map_Separate", Node.Own(ChartTextures.BuildColorMap(palette)));
    }

    public void SetMargins(Insets bare)
    {
        var sheet = Rect.FromCorners(new Vector2(-bare.Left, -bare.Bottom), Size.ToVector() + new Vector2(bare.Right, bare.Top));
        var shown = sheet.Grown(ShadowReach);
        marginRenderer.Lay(shown with { Min = shown.Min - new Vector2(0.5f) }, shown);
        MarginMaterial.SetVector("_Sheet", new Vector4(sheet.XMin, sheet.YMin, sheet.XMax, sheet.YMax));
    }

    /// <summary>How much of its shadow the cell's gem or stitch throws, from 0 to 1.</summary>
    public void SetCovered(Cell cell, float share)
    {
        aoTexture.SetPixel(cell.X + 1, cell.Y + 1, new Color(1 - share, 0, 0));
        aoTexture.Upload();
    }
}
