/*
 * Does arithmetic on steps over the board by wrapping the world's vector, so sums and lengths are
 * plain Vector3 operations while callers speak of x, y and h. Subtracting one BoardPosition from
 * another yields such a step, and adding it to a position moves that position.
 */
using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>A step or a direction on the board, with the axes of <see cref="BoardPosition"/>.</summary>
public record struct BoardVector(Vector3 Vector)
{
    private const float ShortestDirection = 0.00001f;

    /// <summary>
    /// The last two arguments change places: (1, 2, 3) is kept as the world vector (1, 3, 2).
    /// </summary>
    public BoardVector(float x, float y, float h) : this(new Vector3(x, h, y)) { }

    public static BoardVector zero => default;

    public readonly float x => Vector.X;
    public readonly float y => Vector.Z;
    public readonly float h => Vector.Y;
    public readonly float magnitude => Vector.Length();
    /// <summary>
    /// A step of 0.00001 or shorter becomes zero, since dividing a zero step by its length would
    /// give NaN.
    /// </summary>
    public readonly BoardVector normalized => magnitude > ShortestDirection ? new BoardVector(Vector / magnitude) : zero;
    public readonly BoardVector horizontal => new(x, 0, 0);
    public readonly BoardVector vertical => new(0, y, 0);
    public readonly BoardVector height => new(0, 0, h);

    public static float Distance(BoardVector a, BoardVector b) => Vector3.Distance(a.Vector, b.Vector);
    public static BoardVector Lerp(BoardVector a, BoardVector b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static implicit operator Vector3(BoardVector vector) => vector.Vector;
    public static BoardVector operator +(BoardVector a, BoardVector b) => new(a.Vector + b.Vector);
    public static BoardVector operator -(BoardVector a, BoardVector b) => new(a.Vector - b.Vector);
    public static BoardVector operator *(BoardVector vector, float factor) => new(vector.Vector * factor);

    public readonly override string ToString() => FormattableString.Invariant($"({x}, {y}, {h})");
}
