using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>The two cuts of a gem: straight and diagonal.</summary>
public enum ElementType { STANDARD = 0, ROTATED = 1 }

/// <summary>How a gem lies, as a pixel for the shaders: the three angles in its colours, the cut in its alpha.</summary>
public static class GemTilt
{
    // A tenth of a radian either way fills the byte.
    private const float MostRadians = 0.1f;

    /// <summary>A cell without a gem.</summary>
    public static Color Empty => new(0.5f, 0.5f, 0.5f, 0);

    public static Color CalculateColorForRotationAndType(Vector3 degrees, ElementType elementType) => new(
        MapRotationToColor(degrees.X), MapRotationToColor(degrees.Y), MapRotationToColor(degrees.Z), elementType == ElementType.ROTATED ? 1 : 0.5f);

    private static float MapRotationToColor(float degrees)
    {
        var radians = Math.Clamp(float.DegreesToRadians(degrees > 180 ? degrees - 360 : degrees), -MostRadians, MostRadians);
        return MathF.Pow((radians + MostRadians) / (2 * MostRadians), 1 / 2.2f);
    }
}
