using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>A turn on the board. It keeps the world's quaternion (x, z, y, w).</summary>
public record struct BoardQuaternion(Quaternion Quaternion)
{
    public BoardQuaternion(float x, float y, float z, float w) : this(new Quaternion(x, z, y, w)) { }

    public readonly float x => Quaternion.X;
    public readonly float y => Quaternion.Z;
    public readonly float z => Quaternion.Y;
    public readonly float w => Quaternion.W;

    /// <summary>Degrees from 0 up to 360; its h is the turn about the upright axis.</summary>
    public readonly BoardVector eulerAngles => new(Turns.ToAngles(Quaternion));

    /// <summary>(90, 0, 0) looks straight down at the board.</summary>
    public static BoardQuaternion Euler(float x, float y, float z) => new(Turns.FromAngles(new Vector3(x, z, y)));

    public static BoardQuaternion Lerp(BoardQuaternion a, BoardQuaternion b, float t) =>
        new(Quaternion.Lerp(a.Quaternion, b.Quaternion, Math.Clamp(t, 0, 1)));

    public static BoardQuaternion LookRotation(BoardVector forward, BoardVector up) => new(Turns.LookAlong(forward, up));

    public readonly override string ToString() => FormattableString.Invariant($"({x}, {y}, {z}, {w})");
}
