namespace Orvane.Gameplays.Coloring;

/// <summary>What a touch covers of the picture, in its units.</summary>
public readonly record struct FingerArea(Rect Rect)
{
    public Circle Circle => new(Rect.Center, Rect.Width / 2);
}

public readonly record struct Circle(Vector2 Center, float Radius)
{
    public bool Intersect(Rect rect) => Vector2.DistanceSquared(Center, Vector2.Clamp(Center, rect.Min, rect.Max)) < Radius * Radius;

    public bool Intersect(Vector2 otherCenter, float otherRadius) => Vector2.Distance(Center, otherCenter) < Radius + otherRadius;
}
