/*
 * Makes the package, previews, covers, codes and pictures of a game whose art is a grid of
 * coloured cells; isCloth decides between crosses on bare cloth and gems. Whatever shows an art
 * starts at patterns[art], which PatternMaker builds from the drawing, so package, preview, sheet
 * row and finished picture show the same cells. Covers take another path: a painted cover is
 * sampled into a Pattern only to be encoded. A shared code leads back to its art by computing the
 * code of each art again, so no table of codes is held.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>The files of diamond painting, or of cross-stitch.</summary>
public sealed class GridWriter(bool isCloth) : GameWriter
{
    /// <summary>
    /// Stands in for the long side in CountElements when the art sets no number of cells. An art of
    /// 3:4 is then estimated at 65 × 65 × 0.75, cut to 3168.
    /// </summary>
    private const int UsualLongSide = 65;
    private const int CoverCells = 96;
    private const int CoverSamples = 10;
    private static readonly SKColor Cloth = new(0xF8, 0xF2, 0xE7);

    /// <summary>
    /// With no number of cells set in the art, PatternMaker chooses the long side from the detail
    /// of the drawing. Only cloth may have bare cells.
    /// </summary>
    private readonly Recent<Pattern> patterns = new(art => PatternMaker.Make(art.Draw(), isCloth, art.Picture.Cells));

    public override string PackageName => "zipFile.edpd";

    /// <summary>An estimate. Only statistics read it, and the true number takes the pattern.</summary>
    public override int CountElements(PlannedArt art) =>
        (int)(Math.Pow(art.Picture.Cells ?? UsualLongSide, 2) * Math.Min(art.Size.Width, art.Size.Height) / Math.Max(art.Size.Width, art.Size.Height));

    public override byte[] MakePackage(PlannedArt art) => patterns[art].Pack(isCloth);

    public override byte[]? MakePreview(PlannedArt art, string name)
    {
        // Unknown names leave before the pattern is asked for, so they cost no drawing. The name
        // without an ending gives a JPEG.
        if (name is not ("preview" or "preview.jpg" or "preview.png" or "preview.json")) return null;
        var pattern = patterns[art];
        var square = pattern.SquareAt(art.Picture.Focus);
        if (name != "preview.json")
            return pattern.Preview(square, Cloth).Encode(name == "preview.png" ? SKEncodedImageFormat.Png : SKEncodedImageFormat.Jpeg);

        // The square as fractions of the whole picture, with y counted upwards from the bottom,
        // hence the 1 - and the exchange of top and bottom. In a pattern of 49 × 65 with focus 0
        // the square is the upper 49 rows, so y1 is 16/65 and y2 is 1. The sides become doubles
        // because whole numbers would divide to 0 or 1.
        var (width, height) = ((double)pattern.Width, (double)pattern.Height);
        var preview = new JsonObject { ["x1"] = square.Left / width, ["y1"] = 1 - square.Bottom / height, ["x2"] = square.Right / width, ["y2"] = 1 - square.Top / height };
        return Encoding.UTF8.GetBytes(new JsonObject { ["preview"] = preview }.ToJsonString());
    }

    /// <summary>A pixel for each gem or stitch.</summary>
    public override byte[]? MakeCover(PlannedCollection collection, string name, bool isComing)
    {
        if (name != "gallery_preview.jpg") return base.MakeCover(collection, name, isComing);
        // A cell is wider than an outline: of those only stray dots would be left.
        using var cover = CoverPainter.Paint(collection, isComing, CoverCells * CoverSamples, hasLines: false);
        using var painted = SKBitmap.FromImage(cover);
        // Each cell takes the one pixel at the middle of its block: with a step of 10, cell 97 is
        // column 1 of row 1 and reads pixel (15, 15). Both divisions round down, so the blocks
        // never reach beyond the painted cover.
        var (step, rows) = (painted.Width / CoverCells, painted.Height * CoverCells / painted.Width);
        var cells = Enumerable.Range(0, CoverCells * rows)
            .Select(i => painted.GetPixel(i % CoverCells * step + step / 2, i / CoverCells * step + step / 2));
        return new Pattern(CoverCells, rows, [.. cells]).Encode(SKEncodedImageFormat.Jpeg);
    }

    /// <summary>The codes by which patterns are shared.</summary>
    public override byte[]? MakeDocument(IReadOnlyList<PlannedCollection> collections, string name) => isCloth && name == "codes.json"
        ? Encoding.UTF8.GetBytes(
            collections.ToJson(collection => collection.Id, collection => collection.Arts.ToJson(CodeOf, art => "art_" + art.Id)).ToJsonString())
        : null;

    public override SheetRow PaintRow(PlannedArt art, int height)
    {
        var pattern = patterns[art];
        // The bare cells are replaced in a new array. Writing into pattern.Cells would change the
        // pattern that was handed out by the field.
        using var cells = (pattern with { Cells = [.. pattern.Cells.Select(cell => cell == Pattern.Bare ? Cloth : cell)] }).ToBitmap();
        using var large = cells.Resize(new SKImageInfo(height * pattern.Width / pattern.Height, height), new SKSamplingOptions(SKFilterMode.Nearest));
        var threads = pattern.Cells.Distinct().Count(cell => cell != Pattern.Bare);
        return new SheetRow($"{art.Id}: {pattern.Width} × {pattern.Height}, {pattern.OpaqueCount} cells, {threads} threads", SKImage.FromBitmap(large));
    }

    /// <summary>Each cell is a cross of thread on the cloth, or a gem with a glint.</summary>
    public override SKImage PaintFinished(PlannedArt art, int height)
    {
        var pattern = patterns[art];
        // Rounding up by one makes the picture at least as high as asked: 600 for 65 rows gives a
        // side of 10 and a height of 650. Below 8 pixels a side the crosses and glints would be
        // lost, so small requests also come out larger.
        var side = Math.Max(8, height / pattern.Height + 1);
        using var surface = SKSurface.Create(new SKImageInfo(pattern.Width * side, pattern.Height * side));
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 0.42f, StrokeCap = SKStrokeCap.Round };
        var canvas = surface.Canvas;
        canvas.Clear(Cloth);
        // From here one unit is one cell, so the stroke width, the crosses and the circles are
        // fractions of a cell.
        canvas.Scale(side);
        foreach (var (place, color) in pattern.Cells.Index().Where(cell => cell.Item != Pattern.Bare))
        {
            var (y, x) = Math.DivRem(place, pattern.Width);
            // A darker square of the same colour lies under the thread or gem and shows in its
            // gaps and corners.
            paint.Color = new SKColor((byte)(color.Red * 0.8), (byte)(color.Green * 0.8), (byte)(color.Blue * 0.8));
            canvas.DrawRect(x, y, 1, 1, paint);
            paint.Color = color;
            if (isCloth)
            {
                canvas.DrawLine(x + 0.2f, y + 0.2f, x + 0.8f, y + 0.8f, paint);
                canvas.DrawLine(x + 0.8f, y + 0.2f, x + 0.2f, y + 0.8f, paint);
                continue;
            }

            canvas.DrawCircle(x + 0.5f, y + 0.5f, 0.49f, paint);
            paint.Color = SKColors.White.WithAlpha(110);
            canvas.DrawCircle(x + 0.36f, y + 0.34f, 0.14f, paint);
        }

        return surface.Snapshot();
    }

    /// <summary>The page behind a shared link; null for a code that no art has.</summary>
    public string? WriteSheet(IReadOnlyList<PlannedCollection> collections, string code) =>
        collections.SelectMany(collection => collection.Arts).FirstOrDefault(art => CodeOf(art) == code) is { } art ? PatternSheet.Write(patterns[art]) : null;

    /// <summary>
    /// The first 8 hex digits of the hash, so a code depends on the art's id alone and changes if
    /// the id does. The digits are capitals and WriteSheet compares exactly; if two arts had one
    /// code, it would take the first.
    /// </summary>
    private static string CodeOf(PlannedArt art) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(art.Id)))[..8];
}
