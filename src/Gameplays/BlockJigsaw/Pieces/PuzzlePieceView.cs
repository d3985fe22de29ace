namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>A block to be seen and to be taken hold of.</summary>
public sealed class PuzzlePieceView : OrvaneSceneObject
{
    [Field] private MeshRenderer _meshRenderer = null!;
    private PuzzlePieceMaterials _materials = null!;
    private Node? _shadow;
    private Vector3? _startColliderSize;

    [Field] public BoxCollider BoxCollider { get; private set; } = null!;

    public void Initialize(Mesh mesh, PuzzlePieceMaterials materials)
    {
        (_meshRenderer.Mesh, _meshRenderer.SharedMaterials, _materials) = (mesh, materials.GetOpaqueMaterialSet(), materials);
        using var shadows = CreateUseCase<IProjectedShadowBuilder>();
        _shadow = shadows.AttachShadow(Node);
    }

    public Vector3 GetBoundingBox() => _meshRenderer.WorldBounds.Size;

    public void SetGround(float height)
    {
        if (_shadow != null) _shadow.Get<PieceShadow>()!.Ground = height;
    }

    public void DestroyShadow() => DestroyNow(_shadow);
    public void ChangeMaterialToAnimation() => _meshRenderer.SharedMaterials = _materials.GetOpaqueWithAnimationMaterialSet();

    public void SetStartPoint(Vector4 negatedSlot) => _materials.Animated.SetVector("_StartPoint", negatedSlot);
    public void SetProgress(float value) => _materials.Animated.SetFloat("_Progress", value);
    public void SetSpeed(float value) => _materials.Animated.SetFloat("_speed", value);
    public void SetSize(float value) => _materials.Animated.SetFloat("_WavesSpace", value);
    public void SetStrenght(float value) => _materials.Animated.SetFloat("_EffectStrenght", value);

    /// <summary>The feeder may set it several times over; only the first size is the piece's own.</summary>
    public void SetColliderSize(float side)
    {
        _startColliderSize ??= BoxCollider.Size;
        BoxCollider.Size = BoxCollider.Size with { X = side, Z = side };
    }

    public void RecoverOriginalColliderSize() => BoxCollider.Size = _startColliderSize ?? BoxCollider.Size;
}

/// <summary>Each set has the sides first, and then the top.</summary>
public sealed class PuzzlePieceMaterials(IPieceMaterialsProvider content)
{
    /// <summary>All placed pieces wear it, so one wave runs over them all.</summary>
    public Material Animated => content.GetTopSurfaceWithAnimationMaterial();

    public Material[] GetOpaqueMaterialSet() => [content.GetExtrudeMaterial(), content.GetTopSurfaceMaterial()];
    public Material[] GetOpaqueWithAnimationMaterialSet() => [content.GetExtrudeMaterial(), Animated];
    public Material[] GetTransparentMaterialSet() => [content.GetExtrudeTransparentMaterial(), content.GetTopSurfaceTransparentMaterial()];
}
