using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.Desktop.Showcase;

/// <summary>The colours of the showcase by their role, in light and dark.</summary>
internal static class Theme
{
    private static JsonNode? colors;

    public static Color Get(string role)
    {
        colors ??= JsonNode.Parse(Assets.Need<string>("Showcase/Themes"));
        var named = SystemEvents.IsDark && colors["dark"].Has(role) ? colors["dark"][role].Value : colors["light"][role].Value;
        var palette = colors["palette"];
        return Color.Parse(palette.Has(named) ? palette[named].Value : named);
    }
}
