using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>A point on or above the board: x to the right, y up the screen, h the height. It keeps the world's vector (x, h, y).</summary>
public record struct BoardPosition(Vector3 Position)
{
    public BoardPosition(float x, float y, float h) : this(new Vector3(x, h, y)) { }

    public static BoardPosition zero => default;

    public readonly float x => Position.X;
    public readonly float y => Position.Z;
    public readonly float h => Position.Y;

    public static float Distance(BoardPosition a, BoardPosition b) => Vector3.Distance(a.Position, b.Position);
    public static BoardPosition Lerp(BoardPosition a, BoardPosition b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static implicit operator Vector3(BoardPosition position) => position.Position;
    public static BoardVector operator -(BoardPosition posTo, BoardPosition posFrom) => new(posTo.Position - posFrom.Position);
    public static BoardPosition operator +(BoardPosition position, BoardVector vector) => new(position.Position + vector.Vector);
    public static BoardPosition operator -(BoardPosition position, BoardVector vector) => new(position.Position - vector.Vector);

    public readonly override string ToString() => FormattableString.Invariant($"({x}, {y}, {h})");
}
