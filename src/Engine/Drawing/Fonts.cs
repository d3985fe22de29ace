using System.Collections.Concurrent;
using SkiaSharp;
using Topten.RichTextKit;

namespace Orvane.Engine.Drawing;

/// <summary>The program's own typefaces, so that a text looks the same on every machine.</summary>
internal sealed class Fonts : FontMapper
{
    // The warm-up asks for them beside the first frames.
    private static readonly ConcurrentDictionary<string, Lazy<SKTypeface>> Loaded = new();

    /// <summary>Line height of the typeface as a multiple of its size.</summary>
    public const float NaturalLineHeight = 1.362f;

    public static Fonts Instance { get; } = new();

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Get(style.FontWeight, style.FontItalic);

    public static SKTypeface Get(int weight, bool isItalic)
    {
        var name = weight >= 700 ? "Bold" : weight >= 600 ? "SemiBold" : isItalic ? "" : "Regular";
        if (isItalic) name += "Italic";
        return Loaded.GetOrAdd(name, static name => new Lazy<SKTypeface>(() => Typefaces.Load(name))).Value;
    }

    /// <summary>Lays out a word, after which all that text needs is loaded and compiled.</summary>
    public static void WarmUp()
    {
        var block = new TextBlock { FontMapper = Instance };
        block.AddText("Aя", new Style { FontSize = 40 });
        block.Layout();
    }
}
