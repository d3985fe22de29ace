using System.Globalization;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services.DeviceInfo;

namespace Orvane.Gameplays.Coloring;

/// <summary>What is known about the open picture apart from its outlines. Only one picture is open at a time.</summary>
public sealed class ArtMetaData : OrvaneSceneObject
{
    private const int NotGiven = -1;

    // Far more than any picture has; without a limit a damaged file could ask for all memory.
    private const int MaxId = short.MaxValue;

    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;

    public List<Color> palette { get; } = [];
    public int shapesCount { get; private set; }

    /// <summary>The colour of each shape, by its place in the palette.</summary>
    public List<int> shapesColors { get; } = [];

    public List<int> spotsCountInShapes { get; } = [];
    public List<NumbersPositionsInShape> numbersPositionsInShapes { get; } = [];

    /// <summary>All spots of the picture: as many make it finished.</summary>
    public int spotsCount { get; private set; }

    public HSBCData hSBCData { get; private set; } = new();

    /// <summary>In picture units.</summary>
    public static Vector2 artSize { get; private set; }

    /// <summary>The radius of a whole spot.</summary>
    public static float hexSize { get; private set; }

    /// <summary>What the previews show: the middle of their view, and half its height.</summary>
    public static Vector2 artPreviewPosition { get; private set; }

    /// <inheritdoc cref="artPreviewPosition"/>
    public static float artPreviewSize { get; private set; }

    /// <summary>Frames the previews of the open picture anew.</summary>
    public static void SetArtPreview(Vector2 position, float size) => (artPreviewPosition, artPreviewSize) = (position, size);

    /// <summary>To be given before the texts are read.</summary>
    public void SetHSBCEffect(HSBCData data) => hSBCData = data;

    /// <exception cref="FormatException">The text is damaged.</exception>
    public void ApplyMetadata(string[] lines)
    {
        palette.Clear();
        shapesColors.Clear();
        spotsCountInShapes.Clear();
        numbersPositionsInShapes.Clear();
        spotsCount = 0;
        try
        {
            var next = ReadMeasures(lines);
            next = ReadPalette(lines, next);
            next = ReadShapes(lines, next);
            ReadNumbers(lines, next);
        }
        catch (Exception exception) when (exception is ArgumentOutOfRangeException or IndexOutOfRangeException or OverflowException)
        {
            throw new FormatException($"The facts of the picture are damaged: {exception.Message}", exception);
        }

        if (spotsCountInShapes.Count != shapesCount || spotsCountInShapes.Contains(NotGiven))
            throw new FormatException($"The picture has {shapesCount} shapes, but not all of them are described.");
    }

    /// <summary>The shape's place in the palette; −1 for an unknown shape, which equals no chosen colour.</summary>
    public int GetColorIDForShape(int shapeID)
    {
        if ((uint)shapeID < (uint)shapesColors.Count) return shapesColors[shapeID];

        OVL.Error("This shape ID is not listed in art meta data!");
        return -1;
    }

    public Color GetColor(int colorID) => palette[colorID];

    private int ReadMeasures(string[] lines)
    {
        var preview = lines[0].Split(';');
        var middle = ReadNumbers(preview[0], ':');
        artPreviewPosition = new Vector2(middle[0], middle[1]);
        artPreviewSize = ReadNumber(preview[1]);
        var size = ReadNumbers(lines[1], ':');
        artSize = new Vector2(size[0], size[1]);
        hexSize = ReadNumber(lines[2]);
        if (!(artSize.X > 0 && artSize.Y > 0 && hexSize > 0 && artPreviewSize > 0)) throw new FormatException("The picture has no size.");
        return 3;
    }

    private int ReadPalette(string[] lines, int next)
    {
        foreach (var (id, content) in ReadSection(lines, ref next))
        {
            var parts = ReadNumbers(content, ',');
            Grow(palette, id, static () => Color.White);
            palette[id] = Corrected(new Color(parts[0], parts[1], parts[2]));
        }

        return next;
    }

    private int ReadShapes(string[] lines, int next)
    {
        shapesCount = ReadCount(lines[next]);
        foreach (var (id, content) in ReadSection(lines, ref next))
        {
            var parts = content.Split(',');
            var (color, spots) = (ReadCount(parts[0]), ReadCount(parts[1]));
            if (color >= palette.Count) throw new FormatException($"Shape {id} has colour {color}, which the palette lacks.");

            Grow(shapesColors, id, static () => NotGiven);
            Grow(spotsCountInShapes, id, static () => NotGiven);
            (shapesColors[id], spotsCountInShapes[id]) = (color, spots);
            spotsCount = checked(spotsCount + spots);
        }

        return next;
    }

    private void ReadNumbers(string[] lines, int next)
    {
        foreach (var (id, content) in ReadSection(lines, ref next))
        {
            Grow(numbersPositionsInShapes, id, static () => new NumbersPositionsInShape());
            foreach (var place in content.Split(';'))
            {
                var parts = ReadNumbers(place, ',');
                numbersPositionsInShapes[id].numbers.Add(new Vector2(parts[0], parts[1]));
            }
        }
    }

    private static List<(int Id, string Content)> ReadSection(string[] lines, ref int next)
    {
        List<(int, string)> entries = [];
        for (var left = ReadCount(lines[next++]); left > 0; left--)
        {
            var parts = lines[next++].Split(':');
            entries.Add((ReadCount(parts[0]), parts[1]));
        }

        return entries;
    }

    private static void Grow<T>(List<T> list, int id, Func<T> empty)
    {
        while (list.Count <= id) list.Add(empty());
    }

    private static int ReadCount(string text) =>
        int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) is >= 0 and <= MaxId and var count ? count : throw new FormatException($"{text} is no sensible count.");

    private static float ReadNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    // What is no number is left out; whoever then misses one finds the text damaged.
    private static List<float> ReadNumbers(string text, char separator)
    {
        List<float> numbers = [];
        foreach (var part in text.Trim(separator).Split(separator))
            if (float.TryParse(part, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)) numbers.Add(number);
        return numbers;
    }

    private Color Corrected(Color color)
    {
        const float k = 0.57735f;
        var (s, c) = MathF.SinCos(hSBCData.hue * 0.017453292f);
        var (r, g, b) = (color.R, color.G, color.B);
        var t = (1 - c) * k * (k * r + k * g + k * b);
        (r, g, b) = (r * c + k * (b - g) * s + t, g * c + k * (r - b) * s + t, b * c + k * (g - r) * s + t);

        (r, g, b) = (Contrasted(r), Contrasted(g), Contrasted(b));
        var light = 0.299f * r + 0.587f * g + 0.114f * b;
        (r, g, b) = (Saturated(r), Saturated(g), Saturated(b));
        color = new Color(r, g, b);
        if (!_deviceHardwareInfo.IsDeviceWithSuperAmoledDisplay) return color;

        var (hue, saturation, value) = color.ToHsv();
        return Color.FromHsv(hue, saturation * DBs.CommonSettingsDB.SuperAmoledDisplayColorsSaturationMultiplier, value);

        float Contrasted(float part) => hSBCData.brightness + hSBCData.contrast * (part - 0.5f) + 0.5f;
        float Saturated(float part) => light + hSBCData.saturation * (part - light);
    }
}
