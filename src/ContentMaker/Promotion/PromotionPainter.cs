using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using Orvane.Engine.Drawing;
using SkiaSharp;

namespace Orvane.ContentMaker.Promotion;

/// <summary>Paints what a game shows of itself in its sisters and in the store, and the frame of shared pictures.</summary>
internal static class PromotionPainter
{
    /// <summary>The arts that stand for each game: the square one, the wide one, and a third for the store.</summary>
    private static readonly Dictionary<string, string[]> Showpieces = new()
    {
        ["coloring"] = ["owl_and_moon", "koi_and_lily_pads", "tulip"],
        ["diamond"] = ["fox_in_snow", "hummingbird_at_blossom", "peacock_fan"],
        ["crossstitch"] = ["tiles_with_birds", "whale_under_waves", "sunflowers"],
        ["jigsaw"] = ["village_by_the_sea", "mountain_lake_dawn", "balloons_over_hills"],
        ["blockjigsaw"] = ["cat_on_window_sill", "train_on_the_viaduct", "teapot_at_dawn"],
    };

    public static byte[] PaintShareFrame() => PaintSvg("share_frame", 1080).ToPng();

    /// <summary>Null for a name that is not known.</summary>
    public static byte[]? Paint(string game, string name, IReadOnlyList<PlannedCollection> collections)
    {
        return name switch
        {
            "icon.png" => PaintSvg(game, 256).ToPng(),
            "logo.png" => PaintLogo().ToPng(),
            "square.jpg" => PaintArt(0, 600, 600),
            "wide.jpg" => PaintArt(1, 984, 432),
            "store_1.jpg" or "store_2.jpg" or "store_3.jpg" => PaintArt(name[6] - '1', 400, 600),
            "collection.jpg" => CoverPainter.Paint(collections.FirstOrDefault(Holds(0), collections[0]), isBlank: false, 720).ToJpeg(),
            _ => null,
        };

        Func<PlannedCollection, bool> Holds(int number) => collection => collection.Arts.Any(art => art.Id == Showpieces[game][number]);

        byte[] PaintArt(int number, int width, int height)
        {
            var arts = collections.SelectMany(collection => collection.Arts).ToList();
            var art = arts.Find(art => art.Id == Showpieces[game][number]) ?? arts[0];
            using var whole = GameWriter.Of(game)!.PaintFinished(art, Math.Max(height, width * art.Size.Height / art.Size.Width));
            return Crop(whole, art.PreviewFrame.MidY / art.Size.Height, width, height).ToJpeg();
        }
    }

    /// <summary>Fills the size, as near around that share of the picture's height as it can.</summary>
    private static SKImage Crop(SKImage whole, float middle, int width, int height)
    {
        var scale = Math.Min((float)whole.Width / width, (float)whole.Height / height);
        var top = Math.Max(0, Math.Min(middle * whole.Height - height * scale / 2, whole.Height - height * scale));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var part = SKRect.Create((whole.Width - width * scale) / 2, top, width * scale, height * scale);
        surface.Canvas.DrawImage(whole, part, SKRect.Create(width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        return surface.Snapshot();
    }

    /// <summary>The makers' name in white: a tile tints it for its theme. That of the game is a text, in the player's language.</summary>
    private static SKImage PaintLogo()
    {
        const string name = "Sparvelle";
        var size = new SKImageInfo(416, 96);
        using var surface = SKSurface.Create(size);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var typeface = Typefaces.Load("Bold");
        using var font = new SKFont(typeface, 84);
        var fit = Math.Min(1, size.Width / font.MeasureText(name));
        surface.Canvas.Scale(fit, fit, 0, 72);
        surface.Canvas.DrawText(name, 0, 72, SKTextAlign.Left, font, ink);
        return surface.Snapshot();
    }

    private static SKImage PaintSvg(string name, int side)
    {
        using var file = Resources.Open($"Promotion/{name}.svg");
        using var picture = VectorFile.Read(file);
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        surface.Canvas.Scale(side / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        return surface.Snapshot();
    }
}
