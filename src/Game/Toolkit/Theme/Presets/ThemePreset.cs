using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

public sealed class ColorLink
{
    [Field] public ColorPlacement placement;
    [Field] public ColorType colorType;
}

public sealed class SpriteLink
{
    [Field] public SpriteType type;

    /// <summary>Among the application's resources, or the full path of a file.</summary>
    [Field] public string path = "";

    public bool IsExternalFile { get; init; }
}

public sealed class FloatLink
{
    [Field] public FloatType type;
    [Field] public float value;
}

/// <summary>What a theme says, each placement and type at most once. A merge never changes what it merges.</summary>
public sealed class ThemePreset
{
    private const string GameEventsFolder = "GameEvents";

    [Field] public List<ColorLink> colorLinks = [];
    [Field] public List<SpriteLink> spriteLinks = [];
    [Field] public List<FloatLink> floatLinks = [];

    public ThemePreset()
    {
    }

    /// <summary>Reads the texts of an event's theme.</summary>
    /// <param name="contentName">The folder of the event's files.</param>
    /// <exception cref="Exception">A text is no name or number, or a file lies outside that folder.</exception>
    public ThemePreset(
        IReadOnlyDictionary<string, string> colors,
        IReadOnlyDictionary<string, string> sprites,
        IReadOnlyDictionary<string, string> floats,
        string contentName)
    {
        foreach (var (placement, type) in colors)
            colorLinks.Add(new ColorLink { placement = Parse<ColorPlacement>(placement), colorType = Parse<ColorType>(type) });
        foreach (var (type, file) in sprites)
            spriteLinks.Add(new SpriteLink { type = Parse<SpriteType>(type), path = FindEventFile(contentName, file), IsExternalFile = true });
        foreach (var (type, value) in floats)
            floatLinks.Add(new FloatLink { type = Parse<FloatType>(type), value = float.Parse(value, CultureInfo.InvariantCulture) });
    }

    /// <summary>None when the preset names no sprite of the type, or its file cannot be read.</summary>
    public Sprite? GetSprite(SpriteType type, ISpriteProvider spriteProvider)
    {
        var link = spriteLinks.Find(link => link.type == type);
        if (string.IsNullOrEmpty(link?.path)) return null;

        return link.IsExternalFile ? spriteProvider.LoadSprite(link.path) : Assets.Load<Sprite>(link.path);
    }

    public static ThemePreset Merge(ThemePreset basic, ThemePreset overriding) => ThemePresetHelper.Merge(basic, overriding);

    // A number that stands for nothing would be read, too, and so would a list of names.
    private static T Parse<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, out var value) && Enum.IsDefined(value) && !text.Contains(',') ? value : throw new FormatException($"'{text}' is no {typeof(T).Name}.");

    // Both names come with a download: neither may lead out of its folder.
    private static string FindEventFile(string contentName, string file)
    {
        var events = Path.GetFullPath(Path.Combine(PersistentData.Folder, GameEventsFolder));
        var content = Path.GetFullPath(Path.Combine(events, contentName));
        var path = Path.GetFullPath(Path.Combine(content, file));
        return IsInside(events, content) && IsInside(content, path)
            ? path
            : throw new ArgumentException($"The theme of event '{contentName}' names a file outside its folder.");

        static bool IsInside(string folder, string path) => path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);
    }
}

/// <summary>A preset as an asset.</summary>
public sealed class ThemePresetDefinition : DataAsset
{
    [Field] public ThemePreset themePreset = new();

    /// <summary>For those who write themes.</summary>
    public void SortByTypeName()
    {
        themePreset.colorLinks = Sort(themePreset.colorLinks, link => link.placement);
        themePreset.spriteLinks = Sort(themePreset.spriteLinks, link => link.type);
        themePreset.floatLinks = Sort(themePreset.floatLinks, link => link.type);

        static List<T> Sort<T, TKey>(List<T> links, Func<T, TKey> key) where TKey : struct, Enum =>
            links is null ? null! : [.. links.OrderBy(link => key(link).ToString(), StringComparer.Ordinal)];
    }
}
