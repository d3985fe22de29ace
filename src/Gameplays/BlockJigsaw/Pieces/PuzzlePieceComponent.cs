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

    void SetColliderSize(float pieceSize);
    void RecoverOriginalColliderSize();
    void SetInteractive(bool isInteractive);
}

/// <summary>Ties a piece of the rules to its view; rays that hit the view find it.</summary>
public sealed class PuzzlePieceComponent : OrvaneComponent, IPuzzlePieceComponent, IPuzzlePieceController
{
    private const float HeldHeight = 0.05f;

    [Inject] private readonly IHapticPlayer _hapticsPlayer = null!;
    private readonly PuzzlePieceView _pieceView;

    public PuzzlePieceComponent(IPuzzlePiece piece, PuzzlePieceView view, BoardPosition slot)
    {
        (Piece, _pieceView, FinalBoardPosition) = (piece, view, slot);
        view.Node.Add<OrvaneBoardSceneComponent>().TargetComponent = this;
    }

    public IPuzzlePiece Piece { get; }
    public IPuzzlePieceController Controller => this;
    public BoardPosition Position => new(_pieceView.Position);
    public BoardPosition FinalBoardPosition { get; }

    public void MoveTo(BoardPosition position) => _pieceView.Position = position;
    public void ScaleTo(float pieceScale) => _pieceView.Node.LocalScale = new Vector3(pieceScale);
    public void PickUp() => MoveTo(new BoardPosition(Position.x, Position.y, HeldHeight));
    public void DropDown() => MoveTo(new BoardPosition(Position.x, Position.y, 0));
    public void SnapFeedback() => _hapticsPlayer.Play(HapticMomentType.NormalProgress);
    public void FinalizeOnBoard() => _pieceView.FinalizeOnBoard();
    public void SetStartPosition(Vector4 negatedSlot) => _pieceView.AnimatedMaterial.SetVector("_StartPoint", negatedSlot);
    public void SetProgress(float animationTime) => _pieceView.AnimatedMaterial.SetFloat("_Progress", animationTime);
    public void SetSpeed(float result) => _pieceView.AnimatedMaterial.SetFloat("_speed", result);
    public void SetSize(float result) => _pieceView.AnimatedMaterial.SetFloat("_WavesSpace", result);
    public void SetStrenght(float result) => _pieceView.AnimatedMaterial.SetFloat("_EffectStrenght", result);
    public void SetColliderSize(float pieceSize) => _pieceView.SetColliderSize(pieceSize);
    public void RecoverOriginalColliderSize() => _pieceView.RecoverOriginalColliderSize();
    public void SetInteractive(bool isInteractive) => _pieceView.BoxCollider.Enabled = isInteractive;
}
