using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

public enum TextAlignment { Left, Center, Right }

public enum VerticalAlignment { Top, Middle, Bottom }

/// <summary>What happens to text that does not fit.</summary>
public enum TextOverflow { Show, Ellipsis }

/// <summary>Shows text, also with markup: b, i, u, s, color, alpha, size and sprite, and breaks it into lines.</summary>
public sealed class Text : Graphic
{
    private const int FramesToRest = 6;

    private readonly TextLayout layout = new();
    private string content = "";
    private float fontSize = 36;
    private int weight = 400;
    private bool isItalic;
    private float lineHeight = 1.3f;
    private float letterSpacing;
    private TextAlignment alignment = TextAlignment.Center;
    private VerticalAlignment verticalAlignment = VerticalAlignment.Middle;
    private TextOverflow overflow;
    private bool wraps = true;
    private bool hasMarkup = true;
    private float smallestSize;
    private int maximumLines;
    private Sprite?[] sprites = [];
    private float lastScale;
    private float shownScale;
    private int restingFrames;
    private int atlasVersion;
    private bool isExact;

    [Field] public string Content { get => content; set => Set(ref content, value ?? ""); }
    [Field] public float FontSize { get => fontSize; set => Set(ref fontSize, value); }

    /// <summary>The weight of the strokes: 400 regular, 600 half bold, 700 bold.</summary>
    [Field] public int Weight { get => weight; set => Set(ref weight, value); }

    public bool IsBold { get => weight >= 700; set => Weight = value ? 700 : 400; }

    [Field] public bool IsItalic { get => isItalic; set => Set(ref isItalic, value); }

    /// <summary>The distance of the lines as a multiple of the size.</summary>
    [Field] public float LineHeight { get => lineHeight; set => Set(ref lineHeight, value); }

    /// <summary>Space between letters as a share of the size.</summary>
    [Field] public float LetterSpacing { get => letterSpacing; set => Set(ref letterSpacing, value); }

    [Field] public TextAlignment Alignment { get => alignment; set => Set(ref alignment, value); }
    [Field] public VerticalAlignment VerticalAlignment { get => verticalAlignment; set => Set(ref verticalAlignment, value); }
    [Field] public TextOverflow Overflow { get => overflow; set => Set(ref overflow, value); }

    /// <summary>Breaks lines at the width of the rectangle.</summary>
    [Field] public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>Whether marks such as &lt;b&gt; are read; else they are shown.</summary>
    [Field] public bool HasMarkup { get => hasMarkup; set => Set(ref hasMarkup, value); }

    /// <summary>Lets the text shrink down to this size until it fits; 0 for never.</summary>
    [Field] public float SmallestSize { get => smallestSize; set => Set(ref smallestSize, value); }

    /// <summary>Lines beyond this are left out; 0 for all.</summary>
    [Field] public int MaximumLines { get => maximumLines; set => Set(ref maximumLines, value); }

    /// <summary>The pictures that the mark &lt;sprite=2&gt; shows, by their place.</summary>
    [Field] public Sprite?[] Sprites { get => sprites; set => Set(ref sprites, value); }

    /// <summary>The width of the text in one line.</summary>
    public float PreferredWidth => layout.Measure(this, float.PositiveInfinity).X;

    /// <summary>The height of the text at the width that the rectangle has now.</summary>
    public float PreferredHeight => layout.Measure(this, wraps ? Rectangle.Width : float.PositiveInfinity).Y;

    /// <summary>The height that the text would have at a width.</summary>
    public float MeasureHeight(float width) => layout.Measure(this, width).Y;

    public override float GetPreferred(int axis) => axis == 0 ? PreferredWidth : PreferredHeight;

    public int LineCount => layout.CountLines(this);

    /// <summary>The line before a letter, in the node's own measures.</summary>
    public Rect GetCaret(int index) => layout.GetCaret(this, index);

    /// <summary>The letter before which a caret at that point stands.</summary>
    public int FindIndex(Vector2 point) => layout.FindIndex(this, point);

    internal override Surface? Surface => GlyphAtlas.Surface;
    internal override Vector2? SharpPoint => isExact ? layout.OriginOf(this, Rectangle.Local) : null;

    /// <summary>
    /// Glyphs are drawn for the size on the screen. While that changes, as in a growing popup, those of a near size are
    /// shown; once it rests they are drawn for just that size.
    /// </summary>
    internal override void TakeScale(float scale)
    {
        // What has shrunk to nothing still needs glyphs of some size.
        scale = Math.Max(scale, 0.05f);
        restingFrames = scale == lastScale ? restingFrames + 1 : 0;
        lastScale = scale;
        var wanted = restingFrames >= FramesToRest || shownScale == 0 ? scale : MathF.Pow(2, MathF.Ceiling(MathF.Log2(scale) * 2) / 2);
        var isNear = restingFrames < FramesToRest && shownScale > 0 && scale <= shownScale * 1.05f && scale > shownScale * 0.45f;
        if (shownScale != wanted && !isNear)
        {
            shownScale = wanted;
            MarkStale();
        }

        isExact = shownScale == scale;
        if (atlasVersion != GlyphAtlas.Version) MarkStale();
    }

    protected override void Build(Shape shape)
    {
        atlasVersion = GlyphAtlas.Version;
        layout.Build(this, shape, shownScale);
        // The atlas began anew while this text took its glyphs: the first ones are gone again.
        if (atlasVersion == GlyphAtlas.Version) return;

        atlasVersion = GlyphAtlas.Version;
        shape.Clear();
        layout.Build(this, shape, shownScale);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;

        field = value;
        layout.Forget();
        MarkLayout();
    }
}
