namespace Orvane.Gameplays.CrossStitch;

public enum StitchAnimationDirection { UpRight = 0, UpLeft = 1, DownLeft = 2, DownRight = 3 }

/// <summary>The ways in which the two threads of a cross are pulled; they lie on different diagonals.</summary>
public readonly record struct StitchVariant(StitchAnimationDirection First, StitchAnimationDirection Second)
{
    public static StitchVariant Default => new(StitchAnimationDirection.UpRight, StitchAnimationDirection.DownRight);

    /// <summary>First the diagonal that is nearest to the finger's way, then the nearer one across it.</summary>
    public static StitchVariant Along(Vector2 way)
    {
        var degrees = (MathF.Round(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), 3) + 360) % 360;
        var first = (int)(degrees / 90);
        return new StitchVariant((StitchAnimationDirection)first, (StitchAnimationDirection)((first + (degrees % 90 >= 45 ? 1 : 3)) % 4));
    }
}

public static class StitchAnimationDirectionMath
{
    /// <summary>Degrees with the clock from up right.</summary>
    public static float AngleOf(this StitchAnimationDirection direction) => (4 - (int)direction) % 4 * 90;

    public static bool IsSlashLeg(this StitchAnimationDirection direction) => (int)direction % 2 == 0;
}

/// <summary>Follows the finger by the cells that it has placed in the last second.</summary>
public sealed class FingerDirectionStitchVariantSelector
{
    private const float _windowSeconds = 1;
    private const int _maxItems = 5;

    private readonly Queue<(Cell Cell, double Time)> _window = [];

    public StitchVariant Select(Cell cell, double now)
    {
        while (_window.Count > 0 && now - _window.Peek().Time > _windowSeconds) _window.Dequeue();
        var way = _window.TryPeek(out var oldest) ? cell.ToVector() - oldest.Cell.ToVector() : Vector2.Zero;
        _window.Enqueue((cell, now));
        if (_window.Count > _maxItems) _window.Dequeue();
        return way == Vector2.Zero ? StitchVariant.Default : StitchVariant.Along(way);
    }
}
