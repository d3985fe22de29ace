using System.Globalization;
using System.Text;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.ColorByNumber;

/// <summary>The four texts of a colour-by-number package. Numbers carry no exponents and stand apart by commas alone, as the game reads them.</summary>
public sealed record ArtDocuments(string Shapes, string Spots, string Lines, string Metadata)
{
    // Picture units. Hardly any: the game makes lines as wide as the zoom asks for.
    private const string LineWidth = "0.05";

    /// <param name="preview">The part of the picture that its previews show.</param>
    public static ArtDocuments Of(CutPicture picture, SKRect preview) =>
        new(ShapesOf(picture), SpotsOf(picture), LinesOf(picture), MetadataOf(picture, preview));

    private static string ShapesOf(CutPicture picture)
    {
        var text = Begin(picture);
        for (var id = 0; id < picture.Areas.Count; id++)
        {
            var area = picture.Areas[id];
            text.Append($"<path ctype=\"Shape\" shapeID=\"{id}\" fill=\"{Hex(picture.Palette[area.Color])}\" d=\"");
            foreach (var outline in area.Outlines) AppendPath(text, outline, true);
            text.Append("\"/>\n");
        }
        return text.Append("</svg>").ToString();
    }

    private static string SpotsOf(CutPicture picture)
    {
        var text = Begin(picture);
        for (var id = 0; id < picture.Areas.Count; id++)
        {
            var area = picture.Areas[id];
            var color = Hex(picture.Palette[area.Color]);
            for (var spot = 0; spot < area.Spots.Count; spot++)
            {
                var (outline, isHexagon) = area.Spots[spot];
                text.Append($"<{(isHexagon ? "polygon" : "path")} ctype=\"Spot\" spotShapeID=\"{id}\" spotLocalID=\"{spot}\" fill=\"{color}\" {(isHexagon ? "points" : "d")}=\"");
                if (isHexagon) AppendPoints(text, outline);
                else AppendPath(text, outline, true);
                text.Append("\"/>\n");
            }
        }
        return text.Append("</svg>").ToString();
    }

    private static string LinesOf(CutPicture picture)
    {
        var text = Begin(picture);
        foreach (var line in picture.Lines)
        {
            // Readers take a path of two points for an accident.
            var isStraight = line.Points.Length == 2;
            text.Append($"<{(isStraight ? "line" : "path")} ctype=\"Border\" connectedShapes=\"{line.FirstArea},{line.SecondArea}\" fill=\"none\" stroke=\"#392f36\" stroke-width=\"{LineWidth}\"");
            text.Append(" stroke-linecap=\"round\" stroke-linejoin=\"round\"");
            if (isStraight)
            {
                AppendAttribute(text, "x1", line.Points[0].X);
                AppendAttribute(text, "y1", line.Points[0].Y);
                AppendAttribute(text, "x2", line.Points[1].X);
                AppendAttribute(text, "y2", line.Points[1].Y);
                text.Append("/>\n");
                continue;
            }

            text.Append(" d=\"");
            AppendPath(text, line.Points, false);
            text.Append("\"/>\n");
        }
        return text.Append("</svg>").ToString();
    }

    private static string MetadataOf(CutPicture picture, SKRect preview)
    {
        var lines = new List<string>
        {
            // The preview's camera looks at a world with y upward.
            Invariant($"{preview.MidX:0.##}:{-preview.MidY:0.##};{preview.Height / 2:0.##}"),
            Invariant($"{picture.Width}:{picture.Height}"),
            Invariant($"{picture.HexagonEdge:0.##}"),
            Invariant($"{picture.Palette.Count}"),
        };
        lines.AddRange(picture.Palette.Select((color, id) => Invariant($"{id}:{color.Red / 255.0:0.000},{color.Green / 255.0:0.000},{color.Blue / 255.0:0.000}")));
        lines.Add(Invariant($"{picture.Areas.Count}"));
        lines.AddRange(picture.Areas.Select((area, id) => Invariant($"{id}:{area.Color},{area.Spots.Count}")));
        lines.Add(Invariant($"{picture.Areas.Count}"));
        lines.AddRange(picture.Areas.Select((area, id) => $"{id}:" + string.Join(';', area.Labels.Select(label =>
            Invariant($"{(double)label.X / GridPoint.StepsPerUnit / picture.Width:0.0000},{(double)label.Y / GridPoint.StepsPerUnit / picture.Height:0.0000}")))));
        return string.Join('\n', lines);
    }

    private static StringBuilder Begin(CutPicture picture) =>
        new($"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{picture.Width}\" height=\"{picture.Height}\" viewBox=\"0 0 {picture.Width} {picture.Height}\">\n");

    private static void AppendPath(StringBuilder text, GridPoint[] points, bool close)
    {
        text.Append('M');
        AppendPoints(text, points.AsSpan(0, 1));
        text.Append('L');
        AppendPoints(text, points.AsSpan(1));
        if (close) text.Append('Z');
    }

    private static void AppendPoints(StringBuilder text, ReadOnlySpan<GridPoint> points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0) text.Append(',');
            AppendNumber(text, points[i].X);
            text.Append(',');
            AppendNumber(text, points[i].Y);
        }
    }

    private static void AppendAttribute(StringBuilder text, string name, int steps)
    {
        text.Append(' ').Append(name).Append("=\"");
        AppendNumber(text, steps);
        text.Append('"');
    }

    private static void AppendNumber(StringBuilder text, int steps)
    {
        var (units, rest) = Math.DivRem(steps, GridPoint.StepsPerUnit);
        text.Append(units);
        if (rest == 0) return;
        text.Append('.').Append((char)('0' + rest / 10));
        if (rest % 10 != 0) text.Append((char)('0' + rest % 10));
    }

    private static string Hex(SKColor color) => $"#{color.Red:x2}{color.Green:x2}{color.Blue:x2}";

    private static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
