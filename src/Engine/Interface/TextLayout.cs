using System.Numerics;
using Orvane.Engine.Drawing;
using SkiaSharp;
using Topten.RichTextKit;

namespace Orvane.Engine.Interface;

/// <summary>Breaks a text into lines and places its glyphs. The result is kept until something about the text changes.</summary>
internal sealed class TextLayout
{
    // Beyond these a text is read as a paragraph, and its last line may be short.
    private const int MostBalancedLines = 4;

    /// <summary>A last line below this share of the longest one looks left over.</summary>
    private const float LeftoverShare = 0.4f;

    /// <summary>Layouts add up heights, so that a room may be a hair lower than the text that it was made for.</summary>
    private const float Leeway = 0.5f;

    // Layouting needs much working space that all texts can share.
    private static readonly TextBlock Block = new() { FontMapper = Fonts.Instance, BaseDirection = TextDirection.Auto };
    private static readonly List<Glyph> Collected = [];
    private static readonly List<Line> Lines = [];

    private Glyph[] glyphs = [];
    private Line[] underlines = [];
    private (float Width, float Height) laidFor = (-1, -1);
    private Vector2 size;
    private float fittedSize;
    private float lineWidth;
    private int lineCount;
    private (float Width, Vector2 Size) lastMeasure = (-1, default);
    private (float Width, Vector2 Size) olderMeasure = (-1, default);

    private readonly record struct Glyph(SKTypeface Typeface, ushort Id, float Size, Vector2 Place, Color? Color, float Alpha, int Sprite);

    private readonly record struct Line(Vector2 Place, float Width, float Thickness, Color? Color, float Alpha);

    public void Forget()
    {
        laidFor = (-1, -1);
        lastMeasure = olderMeasure = (-1, default);
    }

    /// <summary>The room that the text needs when lines break at that width.</summary>
    public Vector2 Measure(Text text, float width)
    {
        if (lastMeasure.Width == width) return lastMeasure.Size;
        if (olderMeasure.Width == width) return olderMeasure.Size;

        Fill(text, text.FontSize, width, float.PositiveInfinity);
        olderMeasure = lastMeasure;
        // Rounded up, so that a rectangle of just this size never breaks the last word.
        lastMeasure = (width, new Vector2(MathF.Ceiling(Block.MeasuredWidth + 0.01f), Block.MeasuredHeight));
        return lastMeasure.Size;
    }

    public int CountLines(Text text)
    {
        Ensure(text);
        return lineCount;
    }

    public Rect GetCaret(Text text, int index)
    {
        var origin = Lay(text);
        var line = Block.GetCaretInfo(new CaretPosition(CodePoints(text.Content, index))).CaretRectangle;
        return new Rect(origin.X + line.Left - Block.MeasuredPadding.Left, origin.Y - line.Bottom, 0, line.Height);
    }

    public int FindIndex(Text text, Vector2 point)
    {
        var origin = Lay(text);
        var found = Block.HitTest(point.X - origin.X + Block.MeasuredPadding.Left, origin.Y - point.Y).ClosestCodePointIndex;
        var index = 0;
        for (; found > 0 && index < text.Content.Length; found--) index += char.IsHighSurrogate(text.Content[index]) ? 2 : 1;
        return index;
    }

    // The shared block holds the text that was laid out last; this brings it back.
    private Vector2 Lay(Text text)
    {
        Ensure(text);
        Fill(text, fittedSize, lineWidth, float.PositiveInfinity);
        return OriginOf(text, text.Rectangle.Local);
    }

    private static int CodePoints(string text, int index)
    {
        var count = 0;
        for (var i = 0; i < index && i < text.Length; i++)
            if (!char.IsLowSurrogate(text[i])) count++;
        return count;
    }

    public void Build(Text text, Shape shape, float scale)
    {
        Ensure(text);
        var local = text.Rectangle.Local;
        var origin = OriginOf(text, local);
        var ownsColors = false;
        foreach (var glyph in glyphs) ownsColors |= glyph.Color is not null || glyph.Alpha != 1;
        shape.OwnsColors = ownsColors;
        foreach (var glyph in glyphs)
        {
            if (glyph.Sprite >= 0)
            {
                AddSprite(text, shape, origin, glyph);
                continue;
            }

            var pixels = glyph.Size * scale;
            var steps = GlyphAtlas.StepsOf(pixels);
            var x = MathF.Round(glyph.Place.X * scale * steps);
            var whole = MathF.Floor(x / steps);
            var picture = GlyphAtlas.Get(glyph.Typeface, glyph.Id, pixels, (int)(x - whole * steps));
            if (picture.Size == default) continue;

            var place = origin + (new Vector2(whole, -MathF.Round(glyph.Place.Y * scale)) + picture.Offset) / scale;
            shape.Add(new Rect(place, picture.Size / scale), picture.Uv, ColorOf(text, glyph.Color, glyph.Alpha, ownsColors));
        }

        foreach (var line in underlines)
        {
            var thickness = Math.Max(1, MathF.Round(line.Thickness * scale)) / scale;
            var top = origin.Y - MathF.Round(line.Place.Y * scale) / scale;
            shape.Add(new Rect(origin.X + line.Place.X, top - thickness, line.Width, thickness), new Rect(GlyphAtlas.White, Vector2.Zero), ColorOf(text, line.Color, line.Alpha, ownsColors));
        }
    }

    /// <summary>The upper left corner of the laid out text.</summary>
    public Vector2 OriginOf(Text text, Rect local)
    {
        var x = text.Alignment switch
        {
            TextAlignment.Left => local.XMin,
            TextAlignment.Center => local.XMin + (local.Width - size.X) / 2,
            _ => local.XMax - size.X,
        };
        var y = text.VerticalAlignment switch
        {
            VerticalAlignment.Top => local.YMax,
            VerticalAlignment.Middle => local.YMax - (local.Height - size.Y) / 2,
            _ => local.YMin + size.Y,
        };
        return new Vector2(x, y);
    }

    private static void AddSprite(Text text, Shape shape, Vector2 origin, in Glyph glyph)
    {
        if (glyph.Sprite >= text.Sprites.Length || text.Sprites[glyph.Sprite] is not { } sprite || sprite == null) return;

        var (width, height) = (WidthOf(text, glyph.Sprite, glyph.Size), glyph.Size * 1.2f);
        var place = origin + new Vector2(glyph.Place.X, -glyph.Place.Y - height * 0.2f);
        shape.Continue(sprite.Texture).Add(new Rect(place, new Vector2(width, height)), sprite.Uv, new Rgba(255, 255, 255, (byte)(glyph.Alpha * 255)));
    }

    private static Rgba ColorOf(Text text, Color? own, float alpha, bool ownsColors)
    {
        if (!ownsColors) return new Rgba(255, 255, 255);

        var color = own ?? text.Color;
        return color with { A = (own?.A ?? 1) * alpha };
    }

    private void Ensure(Text text)
    {
        var room = text.Rectangle.Size;
        var wanted = (text.Wraps ? room.X : float.PositiveInfinity, text.Overflow == TextOverflow.Ellipsis || text.SmallestSize > 0 ? room.Y : float.PositiveInfinity);
        if (laidFor == wanted) return;

        laidFor = wanted;
        fittedSize = text.FontSize;
        if (text.SmallestSize > 0) fittedSize = FindSize(text, room);
        lineWidth = text.Overflow == TextOverflow.Ellipsis ? room.X : wanted.Item1;
        Fill(text, fittedSize, lineWidth, text.Overflow == TextOverflow.Ellipsis ? room.Y + Leeway : float.PositiveInfinity);
        if (!EndsInDots() && (text.Alignment == TextAlignment.Center || EndsInLeftover())) Balance(text);
        Collect();
    }

    private static bool EndsInDots() => Block.Lines is [.., { Runs: [.., { RunKind: FontRunKind.Ellipsis }] }];

    /// <summary>The last line holds little more than a word.</summary>
    private static bool EndsInLeftover() => Block.Lines is [_, .., var last] && last.Width < Block.MeasuredWidth * LeftoverShare;

    /// <summary>Makes the lines about equally long, as centred ones always are: no single word is left over for the last one.</summary>
    private void Balance(Text text)
    {
        var lines = Block.LineCount;
        if (lines is < 2 or > MostBalancedLines || !BreaksBetweenWords()) return;

        var (low, high) = (Block.MeasuredWidth / lines, Block.MeasuredWidth + 1);
        while (high - low > text.FontSize / 4)
        {
            var middle = (low + high) / 2;
            Fill(text, fittedSize, middle, float.PositiveInfinity, keepsAllLines: true);
            if (Block.LineCount == lines && BreaksBetweenWords()) high = middle;
            else low = middle;
        }

        lineWidth = high;
        Fill(text, fittedSize, lineWidth, float.PositiveInfinity);
    }

    // A word that is wider than the line is cut anywhere.
    private static bool BreaksBetweenWords()
    {
        for (var i = 0; i < Block.Lines.Count - 1; i++)
            if (Block.Lines[i].Runs is not [.., { RunKind: FontRunKind.TrailingWhitespace }]) return false;
        return true;
    }

    /// <summary>The largest size between the smallest and the wanted one at which the text fits.</summary>
    private static float FindSize(Text text, Vector2 room)
    {
        var (low, high) = (Math.Min(text.SmallestSize, text.FontSize), text.FontSize);
        if (Fits(high)) return high;

        while (high - low > 0.5f)
        {
            var middle = (low + high) / 2;
            if (Fits(middle)) low = middle;
            else high = middle;
        }

        return low;

        bool Fits(float size)
        {
            Fill(text, size, text.Wraps ? room.X : float.PositiveInfinity, float.PositiveInfinity, keepsAllLines: true);
            return (text.MaximumLines <= 0 || Block.LineCount <= text.MaximumLines) && Block.MeasuredHeight <= room.Y + Leeway && Block.MeasuredWidth <= room.X + Leeway;
        }
    }

    private static void Fill(Text text, float fontSize, float width, float height, bool keepsAllLines = false)
    {
        Block.Clear();
        Block.MaxWidth = float.IsFinite(width) ? Math.Max(1, width) : null;
        Block.MaxHeight = float.IsFinite(height) ? height : null;
        Block.MaxLines = text.MaximumLines > 0 && !keepsAllLines ? text.MaximumLines : null;
        Block.EllipsisEnabled = text.Overflow == TextOverflow.Ellipsis;
        Block.Alignment = text.Alignment switch
        {
            TextAlignment.Left => Topten.RichTextKit.TextAlignment.Left,
            TextAlignment.Center => Topten.RichTextKit.TextAlignment.Center,
            _ => Topten.RichTextKit.TextAlignment.Right,
        };
        foreach (var span in TextMarkup.Read(text.Content, text.HasMarkup)) Block.AddText(span.Text, new SpanStyle(text, fontSize, span));
        Block.Layout();
    }

    private void Collect()
    {
        Collected.Clear();
        Lines.Clear();
        // Aligned lines stand in the middle or at the right of the whole width; the block itself is placed by its own.
        var padding = Block.MeasuredPadding.Left;
        foreach (var line in Block.Lines)
            foreach (var run in line.Runs)
            {
                if (run.Style is not SpanStyle { Span: var span } style) continue;

                if (span.IsUnderlined && run.RunKind != FontRunKind.TrailingWhitespace)
                    Lines.Add(new Line(new Vector2(run.XCoord - padding, line.YCoord + line.BaseLine + style.FontSize * 0.09f), run.Width, style.FontSize * 0.055f, span.Color, span.Alpha));
                for (var i = 0; i < run.Glyphs.Length; i++)
                {
                    var place = run.GlyphPositions[i];
                    Collected.Add(new Glyph(run.Typeface, run.Glyphs[i], style.FontSize, new Vector2(place.X - padding, place.Y), span.Color, span.Alpha, span.Sprite));
                }
            }

        size = new Vector2(Block.MeasuredWidth, Block.MeasuredHeight);
        lineCount = Block.LineCount;
        glyphs = Collected.ToArray();
        underlines = Lines.Count == 0 ? [] : Lines.ToArray();
    }

    // The letter that stands for a sprite has no picture of its own, but a width.
    private static readonly float Stand = MeasureStand();

    private static float MeasureStand()
    {
        using var font = Fonts.Get(400, isItalic: false).ToFont(100);
        return font.MeasureText("\uFFFC") / 100;
    }

    private static float WidthOf(Text text, int place, float fontSize) =>
        place < text.Sprites.Length && text.Sprites[place] is { } sprite && sprite != null ? fontSize * 1.2f * sprite.Size.X / Math.Max(1, sprite.Size.Y) : 0;

    /// <summary>The style of a run as the layout wants to know it.</summary>
    private sealed class SpanStyle(Text text, float fontSize, TextSpan span) : IStyle
    {
        public TextSpan Span { get; } = span;
        public string FontFamily => "Open Sans";
        public float FontSize { get; } = fontSize;
        public int FontWeight { get; } = span.IsBold ? 700 : text.Weight;
        public SKFontStyleWidth FontWidth => SKFontStyleWidth.Normal;
        public bool FontItalic { get; } = text.IsItalic || span.IsItalic;
        public UnderlineStyle Underline => UnderlineStyle.None;
        public StrikeThroughStyle StrikeThrough => StrikeThroughStyle.None;
        public float LineHeight { get; } = text.LineHeight / Fonts.NaturalLineHeight;
        public SKColor TextColor => SKColors.Black;
        public SKColor BackgroundColor => SKColor.Empty;
        public SKColor HaloColor => SKColor.Empty;
        public float HaloWidth => 0;
        public float HaloBlur => 0;
        public float LetterSpacing { get; } = text.LetterSpacing * fontSize + (span.Sprite < 0 ? 0 : WidthOf(text, span.Sprite, fontSize) - Stand * fontSize);
        public FontVariant FontVariant => FontVariant.Normal;
        public TextDirection TextDirection => TextDirection.Auto;
        public char ReplacementCharacter => '\0';
    }
}
