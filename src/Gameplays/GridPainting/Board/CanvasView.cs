using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>A printed picture with its margin. The node stands in the middle of cell (0, 0).</summary>
public abstract class CanvasView : OrvaneSceneObject
{
    private const float ShadowReach = 3;

    [Field] protected MeshRenderer meshRenderer = null!;
    [Field] protected MeshCollider meshCollider = null!;
    [Field] private MeshRenderer marginRenderer = null!;
    [Field] private OrvaneBoardSceneComponent boardSceneObject = null!;

    /// <summary>Bare cells around a picture of usual size.</summary>
    [Field] private Insets margins;

    protected Material Material => meshRenderer.Material!;
    protected Material MarginMaterial => marginRenderer.Material!;

    /// <summary>Drawn and hit by the pointer alike.</summary>
    protected Mesh OwnMesh => meshRenderer.Mesh ??= Node.Own(CanvasMeshScaler.MakeDefaultMesh());

    public OrvaneBoardSceneComponent GetBoardSceneObject() => boardSceneObject;

    public Vector3 GetPosition() => Position;

    public Bounds GetBounds() => meshCollider.WorldBounds;

    public Bounds GetSheetBounds()
    {
        var (shown, shadow) = (marginRenderer.WorldBounds, new Vector3(ShadowReach, 0, ShadowReach));
        return new Bounds(shown.Min + shadow, shown.Max - shadow);
    }

    public virtual void DisableCanvas() => Node.SetActive(false);

    protected Insets MarginsOf(Cell picture) => new(
        BoardNodes.FitMargin(margins.Left, picture), BoardNodes.FitMargin(margins.Top, picture),
        BoardNodes.FitMargin(margins.Right, picture), BoardNodes.FitMargin(margins.Bottom, picture));

    protected void LayMargin(Cell size, Insets bare)
    {
        var sheet = Rect.FromCorners(new Vector2(-bare.Left, -bare.Bottom), size.ToVector() + new Vector2(bare.Right, bare.Top));
        var shown = sheet.Grown(ShadowReach);
        marginRenderer.Lay(shown with { Min = shown.Min - new Vector2(0.5f) }, shown);
        MarginMaterial.SetVector("_Sheet", new Vector4(sheet.XMin, sheet.YMin, sheet.XMax, sheet.YMax));
    }
}
