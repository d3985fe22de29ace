using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>A see-through piece in its slot, until it is disposed.</summary>
public interface IGhostPuzzlePieceComponent : IDisposable;

public sealed class GhostPuzzlePieceComponent : IGhostPuzzlePieceComponent
{
    private readonly GhostPuzzlePieceView _pieceView;

    public GhostPuzzlePieceComponent(GhostPuzzlePieceView view, BoardPosition slot) => (_pieceView, view.Position) = (view, slot);

    public void Dispose() => _pieceView.Destroy();
}

public sealed class GhostPuzzlePieceView : Component
{
    [Field] private MeshRenderer _meshRenderer = null!;

    public void Initialize(Mesh mesh, PuzzlePieceMaterials materials) =>
        (_meshRenderer.Mesh, _meshRenderer.SharedMaterials) = (mesh, materials.GetTransparentMaterialSet());

    public void Destroy() => Destroy(Node);
}
