using System.Text;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using SkiaSharp;

namespace Orvane.ContentMaker.ColorByNumber;

/// <summary>The files of colour by number.</summary>
public sealed class ColoringWriter : GameWriter
{
    // Shares of the picture's width; small tiles need thicker lines to show any.
    private const float LineWidth = 2.4f / 1080, MiniLineWidth = 5f / 1080;

    // The edges of areas part hexagons, so a picture has this many spots for each whole one that would fit.
    private const double SpotsPerHexagon = 1.15;

    public override string PackageName => "zipFile.bytes";

    /// <summary>Right to a tenth or so. Only statistics read it, and the true number takes a cut.</summary>
    public override int CountElements(PlannedArt art) =>
        (int)(SpotsPerHexagon * art.Size.Width * art.Size.Height / (1.5 * Math.Sqrt(3) * art.Picture.Spot * art.Picture.Spot));

    public override byte[] MakePackage(PlannedArt art) => ArtPackage.Write(ArtDocuments.Of(Cut(art), art.PreviewFrame));

    public override byte[] Encipher(byte[] package, string artId, Func<string, string> keys)
    {
        var key = Encoding.ASCII.GetBytes(keys("PACKAGE"));
        return ArtPackage.Encipher(package, key[..8], key[8..16]);
    }

    public override byte[]? MakePreview(PlannedArt art, string name)
    {
        if (PreviewName.Read(name) is not ("colored" or "colored_mini" or "lines" or "lines_mini", var resolution) preview) return null;

        var isMini = preview.Kind.EndsWith("mini");
        var size = isMini ? resolution / 2 : resolution;
        return preview.Kind.StartsWith("colored")
            ? DrawingPainter.Paint(art.Draw(), art.PreviewFrame, size, size).ToJpeg()
            : OutlinePainter.Paint(art.Draw(), art.PreviewFrame, size, size * (isMini ? MiniLineWidth : LineWidth)).ToJpeg();
    }

    /// <summary>Finished, as outlines with numbers and rings around what was too small, and half coloured.</summary>
    public override SheetRow PaintRow(PlannedArt art, int height)
    {
        var picture = Cut(art);
        var width = height * picture.Width / picture.Height;
        var frame = SKRect.Create(picture.Width, picture.Height);
        using var painter = new PicturePainter(picture);
        using var outlines = painter.PaintLines(frame, width, height, 1.4f);
        using var half = painter.Paint(frame, width, height,
            area => picture.Areas[area].Color % 2 == 0 ? painter.ColorOf(area) : DrawingPainter.Pale(painter.ColorOf(area)));
        return new SheetRow($"{art.Id}: {picture.Areas.Count} areas, {picture.SpotCount} spots, {picture.Palette.Count} colours, {picture.Slivers.Count} slivers",
            painter.PaintFinished(frame, width, height), WithNumbers(outlines, picture), painter.PaintLines(frame, width, height, 1.4f, half));
    }

    private static CutPicture Cut(PlannedArt art) => PictureCutter.Cut(art.Draw(), art.Picture.Spot);

    private static SKImage WithNumbers(SKImage outlines, CutPicture picture)
    {
        using var surface = SKSurface.Create(outlines.Info);
        using var font = new SKFont(SKTypeface.Default, 9);
        using var ink = new SKPaint { Color = new SKColor(0xbf, 0x44, 0x3b), IsAntialias = true };
        surface.Canvas.DrawImage(outlines, 0, 0, SKSamplingOptions.Default);
        var scale = (float)outlines.Height / picture.Height / GridPoint.StepsPerUnit;
        foreach (var area in picture.Areas)
            foreach (var label in area.Labels)
                surface.Canvas.DrawText($"{area.Color + 1}", label.X * scale, label.Y * scale + 3, SKTextAlign.Center, font, ink);
        ink.Style = SKPaintStyle.Stroke;
        foreach (var sliver in picture.Slivers) surface.Canvas.DrawCircle(sliver.Place.X * scale, sliver.Place.Y * scale, 9, ink);
        return surface.Snapshot();
    }
}
