namespace Orvane.Gameplays.Jigsaw;

/// <summary>Flies a copy of a piece that is gone again when the flight is over.</summary>
public interface IAnimatedPieceOnBoard
{
    void Animate(PieceID pieceID, Vector3 start, Vector3 target, float duration, Action onAnimated);
    void Animate(PieceID pieceID, Vector3 start, Vector3 target, float animationDuration, Action onAnimated, float vibrationDuration,
        Action onVibrationPlay);
}

public sealed class AnimatedPieceOnBoard(IPiece3DWithEffectsFactory factory) : IAnimatedPieceOnBoard, IDisposable
{
    public void Animate(PieceID pieceID, Vector3 start, Vector3 target, float duration, Action onAnimated) =>
        Animate(pieceID, start, target, duration, onAnimated, 0, static () => { });

    public void Animate(PieceID pieceID, Vector3 start, Vector3 target, float animationDuration, Action onAnimated, float vibrationDuration,
        Action onVibrationPlay)
    {
        var piece = factory.Create(pieceID).Node;
        piece.Position = start;
        var flight = piece.TweenPosition(target, animationDuration).Ease(Easing.InQuad);
        new Sequence().Append(flight).InsertCallback(vibrationDuration, onVibrationPlay).For(this).OnEnd(() =>
        {
            EngineObject.Destroy(piece);
            onAnimated();
        });
    }

    public void Dispose() => Tween.KillAll(this);
}
