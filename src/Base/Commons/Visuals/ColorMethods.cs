using Orvane.Engine.Drawing;

namespace Orvane.Commons;

public static class ColorMethods
{
    /// <summary>Reads hexadecimal digits with or without "#"; all else is white.</summary>
    public static Color DeserializeColorFromHtmlString(string? text)
    {
        if (!string.IsNullOrEmpty(text) && text[0] != '#') text = "#" + text;
        return Color.TryParse(text, out var color) ? color : Color.White;
    }
}
