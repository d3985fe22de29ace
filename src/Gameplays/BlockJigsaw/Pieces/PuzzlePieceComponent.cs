using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IPuzzlePieceComponent
{
    IPuzzlePieceController Controller { get; }
    IPuzzlePiece Piece { get; }
}

public interface IPuzzlePieceController
{
    BoardPosition Position { get; }

    /// <summary>Its slot.</summary>
    BoardPosition FinalBoardPosition { get; }

    void MoveTo(BoardPosition position);
    void ScaleTo(float pieceScale);
    void PickUp();
    void DropDown();
    void SnapFeedback();
    void FinalizeOnBoard();

    // The wave of light, on all placed pieces at once.
    void SetStartPosition(Vector4 negatedSlot);
    void SetProgress(float animationTime);
    void SetSpeed(float result);
    void SetSize(float result);
    void SetStrenght(float result);

    /// <summary>How high the ground lies that it throws its shadow on.</summary>
    void SetGround(float height);

    void SetColliderSize(float pieceSize);
    void RecoverOriginalColliderSize();
    void SetInteractive(bool isInteractive);

    /// <summary>Not while it flies to the feeder.</summary>
    bool IsInteractive { get; }
}

/// <summary>Ties a piece of the rules to its view; rays that hit the view find it.</summary>
public sealed class PuzzlePieceComponent : OrvaneComponent, IPuzzlePieceComponent
{
    [AutoDispose] private readonly PuzzlePieceController controller;

    public PuzzlePieceComponent(IPuzzlePiece piece, PuzzlePieceView view, BoardPosition slot)
    {
        (Piece, controller) = (piece, new PuzzlePieceController(view, slot));
        view.Node.Add<OrvaneBoardSceneComponent>().TargetComponent = this;
        var size = view.GetBoundingBox();
        view.BoxCollider.Size = new Vector3(Math.Max(size.X, size.Z)) with { Y = size.Y };
    }

    public IPuzzlePiece Piece { get; }
    public IPuzzlePieceController Controller => controller;
}

public sealed class PuzzlePieceController(PuzzlePieceView pieceView, BoardPosition slot) : OrvaneObject, IPuzzlePieceController
{
    private const float HeldHeight = 0.05f;

    [Inject] private readonly IHapticPlayer _hapticsPlayer = null!;

    public BoardPosition Position => new(pieceView.Position);
    public BoardPosition FinalBoardPosition => slot;
    public bool IsInteractive => pieceView.BoxCollider.Enabled;

    public void MoveTo(BoardPosition position) => pieceView.Position = position;
    public void ScaleTo(float pieceScale) => pieceView.Node.LocalScale = new Vector3(pieceScale);
    public void PickUp() => MoveTo(new BoardPosition(Position.x, Position.y, HeldHeight));
    public void DropDown() => MoveTo(new BoardPosition(Position.x, Position.y, 0));
    public void SnapFeedback() => _hapticsPlayer.Play(HapticMomentType.NormalProgress);
    public void SetStartPosition(Vector4 negatedSlot) => pieceView.SetStartPoint(negatedSlot);
    public void SetProgress(float animationTime) => pieceView.SetProgress(animationTime);
    public void SetSpeed(float result) => pieceView.SetSpeed(result);
    public void SetSize(float result) => pieceView.SetSize(result);
    public void SetStrenght(float result) => pieceView.SetStrenght(result);
    public void SetGround(float height) => pieceView.SetGround(height);
    public void SetColliderSize(float pieceSize) => pieceView.SetColliderSize(pieceSize);
    public void RecoverOriginalColliderSize() => pieceView.RecoverOriginalColliderSize();
    public void SetInteractive(bool isInteractive) => pieceView.BoxCollider.Enabled = isInteractive;

    /// <summary>From now on it throws shade on the board in place of a shadow.</summary>
    public void FinalizeOnBoard()
    {
        pieceView.DestroyShadow();
        pieceView.ChangeMaterialToAnimation();
        pieceView.Node.Layer = Layers.Find("Piece");
    }
}
