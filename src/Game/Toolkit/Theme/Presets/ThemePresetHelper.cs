namespace Orvane.Toolkit;

/// <summary>Lays one preset over another: known keys are replaced in their place, new ones follow.</summary>
public static class ThemePresetHelper
{
    public static ThemePreset Merge(ThemePreset basic, ThemePreset overriding) => new()
    {
        colorLinks = ColorMerge(basic.colorLinks, overriding.colorLinks),
        spriteLinks = SpriteMerge(basic.spriteLinks, overriding.spriteLinks),
        floatLinks = FloatMerge(basic.floatLinks, overriding.floatLinks),
    };

    public static List<ColorLink> ColorMerge(List<ColorLink> basic, List<ColorLink> overriding) => Merge(basic, overriding, link => link.placement);

    public static List<SpriteLink> SpriteMerge(List<SpriteLink> basic, List<SpriteLink> overriding) => Merge(basic, overriding, link => link.type);

    public static List<FloatLink> FloatMerge(List<FloatLink> basic, List<FloatLink> overriding) => Merge(basic, overriding, link => link.type);

    private static List<T> Merge<T, TKey>(List<T> basic, List<T> overriding, Func<T, TKey> keyOf) where TKey : struct, Enum
    {
        List<T> merged = [.. basic];
        foreach (var link in overriding)
        {
            var known = merged.FindIndex(other => EqualityComparer<TKey>.Default.Equals(keyOf(other), keyOf(link)));
            if (known < 0) merged.Add(link);
            else merged[known] = link;
        }

        return merged;
    }
}
