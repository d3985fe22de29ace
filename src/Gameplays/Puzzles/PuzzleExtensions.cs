using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Puzzles;

public static class Vector2Methods
{
    /// <summary>How far the value is on the way, for each axis from 0 to 1; 0 where there is no way.</summary>
    public static Vector2 InverseLerp(Vector2 from, Vector2 to, Vector2 value) => new(Share(from.X, to.X, value.X), Share(from.Y, to.Y, value.Y));

    private static float Share(float from, float to, float value) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);
}

/// <summary>Small helpers of both jigsaws.</summary>
public static class PuzzleExtensions
{
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing is not null;

    public static Vector3 Divide(this Vector3 vector, Vector3 other) => vector / other;

    public static Color ChangeAlpha(this Color color, float alpha) => color with { A = alpha };

    /// <summary>As in "#C9A77AFF".</summary>
    public static string ToStringWithHash(this Color color) => "#" + color.ToHex();

    public static Color ToColor(this JsonNode json) =>
        Color.TryParse(json.Value, out var color) ? color : throw new ArgumentException("Json didn't contain a correctly color definition!");

    public static Rect GetScreenRect(this Rectangle rectangle) => rectangle.WorldBounds;

    public static bool Contains(this Rectangle rectangle, Vector2 screenPoint) => rectangle.GetScreenRect().Contains(screenPoint);

    /// <summary>One of the two sides is enough.</summary>
    public static bool IsPowerOfTwo(this Texture texture) =>
        TexturePowerOfTwoChecker.IsPowerOfTwo(texture.Width) || TexturePowerOfTwoChecker.IsPowerOfTwo(texture.Height);

    public static bool IsNotPowerOfTwo(this Texture texture) => !texture.IsPowerOfTwo();

    /// <summary>The same seed gives the same order.</summary>
    public static List<T> Randomize<T>(this IEnumerable<T> items, int seed)
    {
        var chance = new Chance((ulong)seed);
        return [.. items.OrderBy(_ => chance.Next())];
    }

    /// <summary>Each element as a text.</summary>
    public static JsonArray ToJSONArray<T>(this IEnumerable<T> list)
    {
        ArgumentNullException.ThrowIfNull(list);
        if (!typeof(T).IsPrimitive) throw new NotSupportedException($"Type {typeof(T)} isn't supported!");

        return [.. list.Select(element => (JsonNode)Convert.ToString(element, CultureInfo.InvariantCulture)!)];
    }
}
