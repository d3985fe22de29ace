namespace Orvane.Gameplays.Jigsaw;

/// <summary>Lights a special shape up when a piece has made it whole.</summary>
public sealed class PremiumShapeAnimation(
    IPremiumShapeProvider shapes, IPremiumOutlineProvider outlines, IPathAnimator animator, IJigsawBehavioursProvider behaviours)
    : OrvaneObject
{
    private const string Behaviour = "premium_shape_animation";

    [LogEvent("PremiumPieceDropped", "Exception", ["ExceptionMessage"])]
    public OrvaneEventSource<string> OnPremiumPieceDroppedException { get; set; } = new();

    public List<IPathAnimationObject> Execute(PieceID piece, IReadOnlyCollection<PieceID> placedPieces, bool isInstant)
    {
        var shape = shapes.GetAllPremiumShapes().Find(shape => shape.Pieces.Contains(piece));
        if (shape.Pieces?.All(placedPieces.Contains) != true || !behaviours.TryGet<bool>(Behaviour, out var isEnabled) || !isEnabled) return [];

        try
        {
            var outline = outlines.GetOutlineOfPremiumShape(shape.ID);
            return isInstant ? animator.AnimateInstant(outline, isLoop: true) : animator.Animate(outline, isLoop: true);
        }
        catch (ArgumentException exception)
        {
            OnPremiumPieceDroppedException.Invoke(exception.Message);
            return [];
        }
    }
}
