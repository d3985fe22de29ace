namespace Orvane.Gameplays.Jigsaw;

/// <summary>A piece to be seen: in the tray, in the hand or in its slot.</summary>
public sealed class Piece3D : Component
{
    private PieceMaterials materials = null!;

    [Field] public MeshRenderer MeshRenderer { get; private set; } = null!;

    public PieceID PieceID { get; private set; }
    public Bounds Bounds => MeshRenderer.WorldBounds;

    public void Initialize(PieceID id, Mesh mesh, PieceMaterials pieceMaterials)
    {
        (PieceID, MeshRenderer.Mesh, materials) = (id, mesh, pieceMaterials);
        ChangeToSurfaceOpaqueMaterial();
    }

    public void ChangeToSurfaceTransparencyMaterial() => MeshRenderer.SharedMaterials = materials.GetTransparencyMaterialSet();

    public void ChangeToSurfaceOpaqueMaterial() => MeshRenderer.SharedMaterials = materials.GetOpaqueMaterialSet();

    public void SetActive(bool isActive) => Node.SetActive(isActive);

    public Vector3 GetPosition() => Position;

    public void SetLayer(string name) => Node.SetLayerOfAll(Layers.Find(name));
}

/// <summary>Each set has the sides first, and then the top.</summary>
public sealed class PieceMaterials(Material extrude, Material topSurface, Material topSurfaceTransparency)
{
    public Material[] GetOpaqueMaterialSet() => [extrude, topSurface];

    public Material[] GetTransparencyMaterialSet() => [extrude, topSurfaceTransparency];
}

public interface IPiece3DFactory
{
    Piece3D Create(PieceID id);
}

public sealed class Piece3DFactory(IPiece3DContentDataProvider content) : IPiece3DFactory
{
    private readonly Template template = PuzzleAssets.Load<Template>(nameof(Piece3D));

    public Piece3D Create(PieceID id)
    {
        var piece = template.Instantiate<Piece3D>();
        var materials = new PieceMaterials(content.GetExtrudeMaterial(), content.GetTopSurfaceMaterial(), content.GetTopSurfaceTransparencyMaterial());
        piece.Initialize(id, content.GetMesh(id), materials);
        return piece;
    }
}

/// <summary>A piece above the board, with its shadow.</summary>
public sealed class Piece3DWithEffects : Component
{
    [Field] private PieceShadow shadow = null!;
    private Piece3D piece = null!;

    public PieceID PieceID => piece.PieceID;

    /// <summary>The node that carries piece and shadow within this one.</summary>
    public Node Piece3DTransform => piece.Node;

    /// <summary>Nothing covers it any more, while its shadow stays on the board.</summary>
    public void LiftAboveTray() => piece.MeshRenderer.Node.Layer = Layers.Find("Hand");

    public void Initialize(Piece3D piece3D, IPieceTextureRenderer renderer)
    {
        piece = piece3D;
        var picture = renderer.Render(piece.PieceID, SilhouetteRenderer.TargetTextureSize);
        piece.Node.SetParent(Node, keepWorldPlacement: false);
        shadow.Node.SetParent(piece.Node, keepWorldPlacement: false);
        shadow.Activate(picture);
    }
}

public interface IPiece3DWithEffectsFactory
{
    Piece3DWithEffects Create(PieceID id);
}

/// <summary>The shadows of the last few pieces have textures of their own; older ones show a newer piece.</summary>
public sealed class Piece3DWithEffectsFactory(IPiece3DFactory pieces, IPieceTextureRenderer renderer) : IPiece3DWithEffectsFactory
{
    public Piece3DWithEffects Create(PieceID id)
    {
        var piece = PuzzleAssets.Instantiate<Piece3DWithEffects>(nameof(Piece3DWithEffects));
        piece.Initialize(pieces.Create(id), renderer);
        return piece;
    }
}
