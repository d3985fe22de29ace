using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>An art of the library, with all that is known of it before it is drawn.</summary>
/// <param name="Size">Of the drawing, in its units.</param>
/// <param name="Draw">Gives the drawing; may be called from any thread.</param>
public sealed record PlannedArt(string Id, SourcePicture Picture, SKSizeI Size, Func<FlatDrawing> Draw, bool IsDaily = false)
{
    /// <summary>What square previews show: the largest square that fits, a little inside so that no edge of the picture is seen.</summary>
    public SKRect PreviewFrame
    {
        get
        {
            const int margin = 6;
            var side = Math.Min(Size.Width, Size.Height) - 2 * margin;
            return SKRect.Create(margin + (Size.Width - 2 * margin - side) * Picture.Focus, margin + (Size.Height - 2 * margin - side) * Picture.Focus, side, side);
        }
    }

    /// <summary>A drawing that belongs to no set.</summary>
    public static PlannedArt FromFile(string svg) => FromSvg(SourcePicture.Unnamed with { Id = Path.GetFileNameWithoutExtension(svg) }, () => File.OpenRead(svg));

    public static PlannedArt FromSvg(SourcePicture picture, Func<Stream> open)
    {
        using var start = open();
        return new PlannedArt(picture.Id, picture, FlatDrawing.ReadSize(picture.Id, start), () =>
        {
            using var svg = open();
            return FlatDrawing.Read(picture.Id, svg);
        });
    }
}
