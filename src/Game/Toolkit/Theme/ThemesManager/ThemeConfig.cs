using Orvane.Engine.Json;

namespace Orvane.Toolkit;

/// <summary>What a seasonal event changes in both themes.</summary>
public readonly record struct ThemeConfig(string ContentName, ThemeValueConfig LightThemeConfig, ThemeValueConfig DarkThemeConfig)
{
    public ThemeConfig(JsonNode json)
        : this(json["contentName"].Value, new ThemeValueConfig(json["lightTheme"]), new ThemeValueConfig(json["darkTheme"]))
    {
    }
}

public readonly record struct ThemeValueConfig(
    IReadOnlyDictionary<string, string> Colors,
    IReadOnlyDictionary<string, string> Sprites,
    IReadOnlyDictionary<string, string> Floats)
{
    public ThemeValueConfig(JsonNode json) : this(Read(json["colors"]), Read(json["sprites"]), Read(json["floats"]))
    {
    }

    private static Dictionary<string, string> Read(JsonNode values) => values.Keys.ToDictionary(key => key, key => values[key].Value);
}
