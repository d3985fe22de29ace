namespace Orvane.Gameplays.CrossStitch;

public enum StitchAnimationDirection { UpRight = 0, UpLeft = 1, DownLeft = 2, DownRight = 3 }

/// <summary>The ways in which the two threads of a cross are pulled; they lie on different diagonals.</summary>
public readonly record struct StitchVariant
{
    public StitchVariant(StitchAnimationDirection first, StitchAnimationDirection second) =>
        (First, Second) = StitchAnimationDirectionMath.AreSameLeg(first, second)
            ? throw new ArgumentException($"StitchVariant requires First and Second on different diagonal legs; got {first}/{second}.")
            : (first, second);

    public static StitchVariant Default => new(StitchAnimationDirection.UpRight, StitchAnimationDirection.DownRight);

    public StitchAnimationDirection First { get; }
    public StitchAnimationDirection Second { get; }
}

public static class StitchAnimationDirectionMath
{
    /// <summary>Degrees with the clock from up right.</summary>
    public static float AngleOf(StitchAnimationDirection d) => Enum.IsDefined(d) ? (4 - (int)d) % 4 * 90 : throw new ArgumentOutOfRangeException(nameof(d));

    public static float RotationDelta(StitchAnimationDirection authored, StitchAnimationDirection target) =>
        (AngleOf(target) - AngleOf(authored) + 360) % 360;

    public static bool IsFlippedPair(StitchAnimationDirection first, StitchAnimationDirection second) => RotationDelta(first, second) == 270;

    public static bool IsSlashLeg(StitchAnimationDirection d) => d is StitchAnimationDirection.UpRight or StitchAnimationDirection.DownLeft;

    public static bool AreSameLeg(StitchAnimationDirection a, StitchAnimationDirection b) => IsSlashLeg(a) == IsSlashLeg(b);
}

/// <summary>Angles are degrees against the clock from the right, from 0 to 360.</summary>
public static class FingerDirectionToVariantMath
{
    /// <summary>First the diagonal that is nearest to the finger's way, then the nearer one across it.</summary>
    public static StitchVariant Select(Vector2 gridDelta)
    {
        var degrees = (MathF.Round(float.RadiansToDegrees(MathF.Atan2(gridDelta.Y, gridDelta.X)), 3) + 360) % 360;
        return new StitchVariant(NearestCorner(degrees), OppositeLegNeighbor(NearestCorner(degrees), degrees));
    }

    public static StitchAnimationDirection NearestCorner(float degrees) => (StitchAnimationDirection)Math.Clamp((int)(degrees / 90), 0, 3);

    public static float CenterAngle(StitchAnimationDirection d) => 45 + 90 * (int)d;

    public static StitchAnimationDirection OppositeLegNeighbor(StitchAnimationDirection first, float degrees) =>
        NearestCorner((CenterAngle(first) + (degrees >= CenterAngle(first) ? 90 : 270)) % 360);
}

public interface IStitchVariantSelector : IDisposable
{
    StitchVariant Select(PlacedStitch stitch);
}

/// <summary>Follows the finger by the cells that it has placed in the last second.</summary>
public sealed class FingerDirectionStitchVariantSelector : OrvaneObject, IStitchVariantSelector
{
    private const float _windowSeconds = 1;
    private const int _maxItems = 5;

    private readonly Queue<(Cell Cell, double Time)> _window = [];

    public StitchVariant Select(PlacedStitch stitch)
    {
        var (cell, now) = (stitch.GridCell, GameTime.UnscaledNow);
        while (_window.Count > 0 && now - _window.Peek().Time > _windowSeconds) _window.Dequeue();
        var way = _window.TryPeek(out var oldest) ? cell.ToVector() - oldest.Cell.ToVector() : Vector2.Zero;
        _window.Enqueue((cell, now));
        if (_window.Count > _maxItems) _window.Dequeue();
        return way == Vector2.Zero ? StitchVariant.Default : FingerDirectionToVariantMath.Select(way);
    }
}
