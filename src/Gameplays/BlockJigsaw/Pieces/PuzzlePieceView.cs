namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>A block to be seen and to be taken hold of.</summary>
public sealed class PuzzlePieceView : Behaviour
{
    [Field] private MeshRenderer _meshRenderer = null!;
    [Field] private PieceShadow _shadow = null!;
    private MaterialsData _materials = null!;
    private Vector2 largestPiece;
    private SilhouetteRenderer? silhouette;

    [Field] public BoxCollider BoxCollider { get; private set; } = null!;

    /// <summary>All placed pieces wear it, so one wave runs over them all.</summary>
    public Material AnimatedMaterial => _materials.TopSurfaceMaterialWithAnimation;

    public void Initialize(Mesh mesh, MaterialsData materials, Vector2 maximumBoundingBox)
    {
        (_meshRenderer.Mesh, _materials, largestPiece) = (mesh, materials, maximumBoundingBox);
        _meshRenderer.SharedMaterials = materials.GetOpaqueMaterialSet();
        RecoverOriginalColliderSize();
    }

    public void SetColliderSize(float side) => BoxCollider.Size = new Vector3(side, _meshRenderer.Mesh!.Bounds.Size.Y, side);

    public void RecoverOriginalColliderSize() => SetColliderSize(Math.Max(_meshRenderer.Mesh!.Bounds.Size.X, _meshRenderer.Mesh.Bounds.Size.Z));

    /// <summary>From now on it throws shade on the board in place of a shadow.</summary>
    public void FinalizeOnBoard()
    {
        DestroyShadow();
        Node.Layer = Layers.Find("Piece");
        _meshRenderer.SharedMaterials = _materials.GetOpaqueWithAnimationMaterialSet();
    }

    /// <summary>Pieces of a saved game are placed before this, and never need a picture.</summary>
    protected override void OnStart()
    {
        if (_shadow == null) return;

        silhouette = new SilhouetteRenderer(PuzzleAssets.Instantiate<Camera>("ShadowRendererCamera"), largestPiece);
        _shadow.Activate(silhouette.Render(Node, SilhouetteRenderer.TargetTextureSize));
    }

    private void DestroyShadow()
    {
        if (_shadow != null) DestroyNow(_shadow.Node);
        silhouette?.Dispose();
    }
}
