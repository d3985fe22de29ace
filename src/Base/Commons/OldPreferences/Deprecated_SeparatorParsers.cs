using System.Text;

namespace Orvane.Commons;

/// <summary>A dictionary as one text, in which separators stand after each key and each pair.</summary>
public class Deprecated_DictionaryParser<T>(string keyValueSeparator, string pairSeparator) : IParser<Dictionary<string, T>>
{
    private readonly Deprecated_GenericParser<T> _valueParser = new();

    // All characters of the separator go from the end, also those of the last value: stored texts are like that.
    public string ToParsedString(Dictionary<string, T> values)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values)
            text.Append(key).Append(keyValueSeparator).Append(_valueParser.GetStringFromValue(value)).Append(pairSeparator);
        return text.ToString().TrimEnd(pairSeparator.ToCharArray());
    }

    public Dictionary<string, T> Parse(string? text)
    {
        Dictionary<string, T> values = [];
        if (string.IsNullOrEmpty(text)) return values;

        foreach (var pair in text.Split(pairSeparator))
        {
            var parts = pair.Split(keyValueSeparator);
            if (parts.Length < 2) throw new FormatException($"'{pair}' has no '{keyValueSeparator}' between a key and its value.");

            values.Add(parts[0], _valueParser.GetValueFromString(parts[1])!);
        }

        return values;
    }
}

/// <summary>A list as one text, with a separator between the values.</summary>
public class Deprecated_ListParser<T>(string separator) : IParser<List<T>>
{
    private readonly Deprecated_GenericParser<T> _valueParser = new();

    public string ToParsedString(List<T> values) => string.Join(separator, values.Select(_valueParser.GetStringFromValue));

    public List<T> Parse(string? text) =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(separator).Select(part => _valueParser.GetValueFromString(part)!)];
}
