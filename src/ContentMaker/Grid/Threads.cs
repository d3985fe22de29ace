/*
 * Holds the colour space in which the grid code compares colours, and the chart of real threads it
 * may use. Lab converts from and to screen colours; PatternMaker works in it throughout and hands
 * its merged colours to Threads.Choose, which returns chart colours at the same indices. NameOf
 * goes the other way and finds a thread by its exact colour, so it suits only colours that came
 * from the chart.
 */
using System.Numerics;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>A colour in Oklab × 100, where equal distances look equally different.</summary>
public readonly record struct Lab(Vector3 Parts)
{
    public float Lightness => Parts.X;
    public float Chroma => MathF.Sqrt(Parts.Y * Parts.Y + Parts.Z * Parts.Z);
    public float Hue => MathF.Atan2(Parts.Z, Parts.Y);

    /// <summary>
    /// The hue is an angle in radians, as Hue returns it, so a hue can be turned by adding to it.
    /// </summary>
    public static Lab Of(float lightness, float chroma, float hue) => new(new Vector3(lightness, chroma * MathF.Cos(hue), chroma * MathF.Sin(hue)));

    public static Lab Of(SKColor color)
    {
        var (r, g, b) = (Light(color.Red), Light(color.Green), Light(color.Blue));
        var l = MathF.Cbrt(0.4122215f * r + 0.5363325f * g + 0.0514460f * b);
        var m = MathF.Cbrt(0.2119035f * r + 0.6806995f * g + 0.1073970f * b);
        var s = MathF.Cbrt(0.0883025f * r + 0.2817188f * g + 0.6299787f * b);
        return new Lab(100 * new Vector3(
            0.2104543f * l + 0.7936178f * m - 0.0040720f * s,
            1.9779985f * l - 2.4285922f * m + 0.4505937f * s,
            0.0259040f * l + 0.7827718f * m - 0.8086758f * s));

        static float Light(byte part) => Engine.Drawing.Color.GammaToLinear(part / 255f);
    }

    public float DistanceTo(Lab other) => Vector3.Distance(Parts, other.Parts);

    /// <summary>
    /// Undoes Of: divides by the scale of 100, cubes where Of took cube roots, and multiplies by
    /// the inverse matrices.
    /// </summary>
    public SKColor ToColor()
    {
        var l = MathF.Pow(Vector3.Dot(Parts, new Vector3(1, 0.3963378f, 0.2158038f)) / 100, 3);
        var m = MathF.Pow(Vector3.Dot(Parts, new Vector3(1, -0.1055613f, -0.0638542f)) / 100, 3);
        var s = MathF.Pow(Vector3.Dot(Parts, new Vector3(1, -0.0894842f, -1.2914855f)) / 100, 3);
        return new SKColor(
            Paint(4.0767417f * l - 3.3077116f * m + 0.2309699f * s),
            Paint(-1.2684380f * l + 2.6097574f * m - 0.3413194f * s),
            Paint(-0.0041961f * l - 0.7034186f * m + 1.7076147f * s));

        // Some Lab values lie outside what a screen can show; without the clamp they would wrap
        // round in the byte.
        static byte Paint(float light) => (byte)MathF.Round(255 * Engine.Drawing.Color.LinearToGamma(Math.Clamp(light, 0, 1)));
    }
}

/// <summary>The threads that patterns are made of: the same chart that the games read.</summary>
internal static class Threads
{
    private static readonly (SKColor Color, Lab Lab, string Name)[] Chart = ReadChart();

    /// <summary>Its number and name, as in "102 Milk".</summary>
    public static string NameOf(SKColor color) => Array.Find(Chart, thread => thread.Color == color).Name;

    /// <summary>A thread of its own for each colour. Large areas choose first; then two swap wherever both together gain by it.</summary>
    public static SKColor[] Choose(Lab[] colors, int[] cells)
    {
        // Indices into Chart. Colours without cells keep 0, which no cell will look up.
        var chosen = new int[colors.Length];
        var used = Enumerable.Range(0, colors.Length).Where(color => cells[color] > 0).OrderByDescending(color => cells[color]).ToArray();
        var free = Enumerable.Range(0, Chart.Length).ToList();
        // Taking the chosen thread out of the free ones is what keeps two colours from sharing
        // one.
        foreach (var color in used) free.Remove(chosen[color] = free.MinBy(thread => Cost(color, thread)));
        // An early choice may have taken a thread that a later colour needed more. A swap must
        // lower the sum of both costs, and it leaves each thread used once.
        foreach (var one in used)
        foreach (var other in used)
            if (Cost(one, chosen[other]) + Cost(other, chosen[one]) < Cost(one, chosen[one]) + Cost(other, chosen[other]))
                (chosen[one], chosen[other]) = (chosen[other], chosen[one]);
        return [.. chosen.Select(thread => Chart[thread].Color)];

        // Squaring makes one bad match worse than several slight ones, and the root softens the
        // weight of area: distance 4 over 100 cells costs 160, distance 8 over 9 cells costs 192.
        float Cost(int color, int thread) => MathF.Pow(colors[color].DistanceTo(Chart[thread].Lab), 2) * MathF.Sqrt(cells[color]);
    }

    private static (SKColor, Lab, string)[] ReadChart()
    {
        using var reader = new StreamReader(typeof(Threads).Assembly.GetManifestResourceStream("DMC.csv")!);
        var lines = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // The first line is a heading. The fields are number, name and hex colour, split at each
        // comma, so a name must not contain one.
        return [.. from line in lines.Skip(1)
                   let fields = line.Split(',')
                   let color = SKColor.Parse(fields[2])
                   select (color, Lab.Of(color), $"{fields[0]} {fields[1]}")];
    }
}
