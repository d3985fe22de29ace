namespace Orvane.Gameplays.Coloring;

/// <summary>The geometry by which circles that touch flow into each other.</summary>
public static class CirclesMergingUtil
{
    private const float Degrees = 57.29578f;

    /// <summary>The angle between two directions, positive with the clock where y runs up.</summary>
    public static float GetAngle(Vector2 dir1, Vector2 dir2)
    {
        dir2 = Unit(dir2);
        var lengths = dir1.LengthSquared() * dir2.LengthSquared();
        if (lengths < 1e-30f) return 0;

        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(dir1, dir2) / MathF.Sqrt(lengths), -1, 1)) * Degrees;
        return dir1.X * dir2.Y - dir1.Y * dir2.X > 0 ? -angle : angle;
    }

    /// <summary>The way from the point onto the straight side of the capsule around both circles.</summary>
    public static Vector2 GetOffsetToSmoothedLine(SVGCirclePart thisCircle, SVGCirclePart neighbour, Vector2 point)
    {
        var way = neighbour.Center - thisCircle.Center;
        var length = way.Length();
        var share = length <= 0 ? 0 : Math.Clamp(Vector2.Dot(way / length, point - thisCircle.Center) / length, 0, 1);
        var aside = point - (thisCircle.Center + way * share);
        return Unit(aside) * thisCircle.Radius - aside;
    }

    /// <summary>
    /// The two points at which circles cross, moved a little toward the second. Circles of different sizes cross about
    /// there; where they barely touch both points are one.
    /// </summary>
    public static (Vector2 First, Vector2 Second) DetectCirclesIntersectionPoints(Vector2 center1, float radius1, Vector2 center2, float radius2)
    {
        var toSecond = Unit(center2 - center1);
        var isFirstLarger = radius1 >= radius2;
        var (larger, radius) = isFirstLarger ? (center1, radius1) : (center2, radius2);
        var (smaller, smallerRadius) = isFirstLarger ? (center2, radius2) : (center1, radius1);
        var toSmaller = isFirstLarger ? toSecond : -toSecond;
        var middle = (larger + toSmaller * radius + smaller - toSmaller * smallerRadius) / 2;
        var half = MathF.Sqrt(Math.Max(0, radius * radius - (middle - larger).LengthSquared()));
        var aside = new Vector2(-toSecond.Y, toSecond.X) * half;
        return (middle + aside + toSecond * 0.1f, middle - aside + toSecond * 0.1f);
    }

    /// <summary>The direction of length 1; none for no way at all.</summary>
    public static Vector2 Unit(Vector2 way)
    {
        var length = way.Length();
        return length > 1e-5f ? way / length : default;
    }
}
