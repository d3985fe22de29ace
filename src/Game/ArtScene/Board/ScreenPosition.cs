using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>A point of the screen, in pixels from its lower left corner.</summary>
public record struct ScreenPosition(Vector2 Position)
{
    public ScreenPosition(float x, float y) : this(new Vector2(x, y)) { }

    public readonly float x => Position.X;
    public readonly float y => Position.Y;

    public static ScreenPosition operator +(ScreenPosition position, ScreenVector vector) => new(position.Position + vector.Vector);
}

/// <summary>A step on the screen, in pixels.</summary>
public record struct ScreenVector(Vector2 Vector)
{
    public ScreenVector(float x, float y) : this(new Vector2(x, y)) { }

    public readonly float x => Vector.X;
    public readonly float y => Vector.Y;

    public static ScreenVector operator +(ScreenVector a, ScreenVector b) => new(a.Vector + b.Vector);
}

/// <summary>One moment of a pinch: the middle between two fingers, and their distance in pixels.</summary>
public readonly record struct GameplayPinchInfo(ScreenPosition PinchCenter, float PinchDistance)
{
    public static GameplayPinchInfo Between(Vector2 first, Vector2 second) => new(new ScreenPosition((first + second) * 0.5f), Vector2.Distance(first, second));
}
