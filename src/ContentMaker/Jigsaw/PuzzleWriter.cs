using System.Security.Cryptography;
using System.Text;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>The files of a puzzle game. Each art's id seeds its cut, so no two are alike and each is the same every time.</summary>
public abstract class PuzzleWriter : GameWriter
{
    private readonly Recent<PuzzleCut> cuts;

    protected PuzzleWriter() => cuts = new(Cut);

    public override string PackageName => "zipFile.epjd";

    public PuzzleCut Cut(PlannedArt art)
    {
        // Cells stay square; what does not fit is cropped from the picture.
        var cells = CellsFor(art);
        var columns = Math.Clamp((int)Math.Round(Math.Sqrt((double)cells * art.Size.Width / art.Size.Height)), 3, cells / 3);
        return Cut(art, columns, (int)Math.Round((double)cells / columns), new Chance(SeedOf(art)));
    }

    public override byte[] MakePackage(PlannedArt art)
    {
        var painter = PainterOf(art);
        var painting = Task.Factory.StartNew(painter.PaintLines, TaskCreationOptions.LongRunning);
        using var top = painter.PaintTop(PictureSideFor(art));
        using var lines = painting.GetAwaiter().GetResult();
        using var mask = HasPaperMask(art) ? PuzzlePainter.PaintPaperMask() : null;
        return PuzzlePackage.Write(cuts[art], top, lines, mask);
    }

    public override byte[]? MakePreview(PlannedArt art, string name)
    {
        if (PreviewName.Read(name) is not ("finished_normal" or "finished_mini" or "unfinished_normal" or "unfinished_mini",
            var resolution) preview) return null;

        var (cut, painter) = (cuts[art], PainterOf(art));
        var side = preview.Kind.EndsWith("mini") ? resolution / 2 : resolution;
        using var top = painter.PaintTop(side * Math.Max(cut.Columns, cut.Rows) / Math.Min(cut.Columns, cut.Rows));
        using var tile = preview.Kind.StartsWith("finished") ? PuzzlePainter.PaintFinishedTile(top, side) : painter.PaintUnfinishedTile(top, side);
        return SKImage.FromBitmap(tile).ToJpeg();
    }

    public override SKImage PaintFinished(PlannedArt art, int height)
    {
        using var top = PainterOf(art).PaintTop(height);
        return SKImage.FromBitmap(top);
    }

    /// <summary>Finished, and the tile that shows it unfinished.</summary>
    public override SheetRow PaintRow(PlannedArt art, int height)
    {
        var (cut, painter) = (cuts[art], PainterOf(art));
        using var top = painter.PaintTop(2 * height);
        using var small = top.Resize(Pixel.Layout(height * top.Width / top.Height, height), new SKSamplingOptions(SKFilterMode.Linear));
        using var tile = painter.PaintUnfinishedTile(top, height);
        return new SheetRow($"{art.Id}: {cut.Pieces.Length} pieces, {cut.Figures.Length} figures", SKImage.FromBitmap(small), SKImage.FromBitmap(tile));
    }

    protected static ulong SeedOf(PlannedArt art) => BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes(art.Id)));

    /// <summary>From 0 for the plainest pictures to 4 for the busiest, going by the experience, cells and spots of colour that are set for them.</summary>
    protected static int GradeOf(PlannedArt art) => art.IsDaily ? 2 : art.Picture switch
    {
        { Experience: > 100 } => 4,
        { Cells: < 30 } => 0,
        { Spot: >= 28 } => 1,
        { Spot: >= 17 } => 2,
        _ => 2 + (int)(SeedOf(art) % 3),
    };

    protected abstract int CellsFor(PlannedArt art);

    protected abstract int PictureSideFor(PlannedArt art);

    protected abstract PuzzleCut Cut(PlannedArt art, int columns, int rows, Chance chance);

    protected virtual bool HasPaperMask(PlannedArt art) => false;

    private PuzzlePainter PainterOf(PlannedArt art) => new(art.Draw(), cuts[art], SeedOf(art));
}

public sealed class JigsawWriter : PuzzleWriter
{
    private static readonly (int Cells, int Figures, int PictureSide)[] Grades =
        [(20, 1, 1536), (42, 1, 1536), (80, 2, 2048), (140, 3, 2560), (300, 3, 3072)];

    private static readonly string[] Everywhere = ["bird", "butterfly", "key", "leaf", "moon", "tulip", "cat", "rabbit"];

    // Figures that suit a picture, by the words of its id and its tags.
    private static readonly (string Words, string Figures)[] Themes =
    [
        ("sea ship boat whale koi pond lake lagoon beach bay corals lighthouse waves canal goldfish", "fish whale boat swan"),
        ("forest fox owl hedgehog toadstool acorn pumpkin dormouse mushroom", "squirrel mushroom snail leaf rabbit"),
        ("food tea teapot coffee cake cocoa reading window", "teapot cat key"),
        ("night moon stars lantern lights", "moon cat key"),
    ];

    /// <summary>Figures add a piece or take one; the true number takes a cut, and only statistics read it.</summary>
    public override int CountElements(PlannedArt art) => CellsFor(art);

    protected override int CellsFor(PlannedArt art) => Grades[GradeOf(art)].Cells;

    protected override int PictureSideFor(PlannedArt art) => Grades[GradeOf(art)].PictureSide;

    protected override bool HasPaperMask(PlannedArt art) => art.Picture.Tags.Contains("food");

    protected override PuzzleCut Cut(PlannedArt art, int columns, int rows, Chance chance)
    {
        string[] words = [.. art.Id.Split('_'), .. art.Picture.Tags];
        var suited = Themes.Where(theme => theme.Words.Split(' ').Intersect(words).Any()).SelectMany(theme => theme.Figures.Split(' '));
        var figures = suited.OrderBy(_ => chance.Unit()).Concat(Everywhere.OrderBy(_ => chance.Unit())).Distinct().Take(Grades[GradeOf(art)].Figures);
        return new JigsawCutter(columns, rows, [.. figures], chance).Cut();
    }
}

public sealed class BlockJigsawWriter : PuzzleWriter
{
    private const float CellsOfABlock = 4.4f;

    private static readonly int[] Cells = [88, 130, 130, 266, 391];

    public override int CountElements(PlannedArt art) => (int)(CellsFor(art) / CellsOfABlock);

    protected override int CellsFor(PlannedArt art) => Cells[GradeOf(art)];

    protected override int PictureSideFor(PlannedArt art) => 1536;

    protected override PuzzleCut Cut(PlannedArt art, int columns, int rows, Chance chance) => new BlockCutter(columns, rows, chance).Cut();
}
