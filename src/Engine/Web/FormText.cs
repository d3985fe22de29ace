namespace Orvane.Engine;

/// <summary>Texts of web addresses and forms.</summary>
public static class FormText
{
    /// <summary>Escapes a value or one path segment.</summary>
    public static string Escape(string value) => Uri.EscapeDataString(value);

    /// <summary>Reads an escaped text, in which a plus sign is a space.</summary>
    public static string Unescape(string text) => Uri.UnescapeDataString(text.Replace('+', ' '));

    /// <summary>The names and values of a query or form, in order; a leading question mark is left out.</summary>
    public static List<KeyValuePair<string, string>> Read(string form)
    {
        List<KeyValuePair<string, string>> pairs = [];
        foreach (var pair in form.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = pair.IndexOf('=');
            pairs.Add(equals < 0 ? new(Unescape(pair), "") : new(Unescape(pair[..equals]), Unescape(pair[(equals + 1)..])));
        }

        return pairs;
    }
}
