using System.Globalization;
using System.Text.RegularExpressions;

namespace Orvane.Engine.Interface;

/// <summary>
/// Rules that give elements their looks: ".toast-container { background: #FFFDFA; radius: 60 }". A rule holds for elements of
/// a kind, "#name" or ".class", also below others (".theme-dark .title"), and ":active" while they are pressed. More exact
/// rules win over others, later ones over earlier ones. '@import "Name"' brings in another sheet of the same folder.
/// </summary>
internal sealed partial class StyleSheet
{
    private readonly List<Rule> rules = [];

    private sealed record Part(string Kind, string Name, string[] Classes, bool IsActive)
    {
        public int Weight => (Name.Length > 0 ? 100 : 0) + Classes.Length * 10 + (IsActive ? 10 : 0) + (Kind.Length > 0 ? 1 : 0);

        public bool Fits(Element element) => (Kind.Length == 0 || Kind == element.Kind) && (Name.Length == 0 || Name == element.Name)
            && Array.TrueForAll(Classes, element.HasClass) && (!IsActive || element.IsPressed);
    }

    private sealed record Rule(Part[] Parts, List<(string Property, string Value, int Line)> Values, int Weight);

    public string Source { get; private init; } = "";

    public static StyleSheet Read(string text, string source, Func<string, string?> import)
    {
        var sheet = new StyleSheet { Source = source };
        sheet.Add(text, source, import);
        // A stable order: of two rules of the same weight the later one comes last and wins.
        var sorted = sheet.rules.OrderBy(rule => rule.Weight).ToArray();
        sheet.rules.Clear();
        sheet.rules.AddRange(sorted);
        return sheet;
    }

    /// <summary>Gives the look all values of the rules that fit the element.</summary>
    public void Apply(Element element, ElementLook look)
    {
        foreach (var rule in rules)
        {
            if (!Fits(rule, element)) continue;

            foreach (var (property, value, line) in rule.Values)
                if (!look.Set(property, value))
                    throw new AssetException($"{Source}({line}): '{property}: {value}' says nothing that an element knows{Spelling.Hint(property, ElementLook.Properties)}");
        }
    }

    private static bool Fits(Rule rule, Element element)
    {
        if (!rule.Parts[^1].Fits(element)) return false;

        var above = element.Parent;
        for (var i = rule.Parts.Length - 2; i >= 0; i--)
        {
            while (above is not null && !rule.Parts[i].Fits(above)) above = above.Parent;
            if (above is null) return false;

            above = above.Parent;
        }

        return true;
    }

    private void Add(string text, string source, Func<string, string?> import)
    {
        text = Comment().Replace(text, static comment => new string('\n', comment.Value.Count(letter => letter == '\n')));
        foreach (Match other in Import().Matches(text))
            Add(import(other.Groups[1].Value) ?? throw new AssetException($"{source}({LineAt(text, other.Index)}): there is no style sheet '{other.Groups[1].Value}'."), source, import);
        text = Import().Replace(text, "");

        foreach (Match block in Block().Matches(text))
        {
            List<(string, string, int)> values = [];
            foreach (Match value in Declaration().Matches(block.Groups["body"].Value))
                values.Add((value.Groups["name"].Value, value.Groups["value"].Value.Trim(), LineAt(text, block.Groups["body"].Index + value.Groups["name"].Index)));
            foreach (var selector in block.Groups["selector"].Value.Split(','))
            {
                var parts = selector.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(ReadPart).ToArray();
                if (parts.Length > 0) rules.Add(new Rule(parts, values, parts.Sum(part => part.Weight)));
            }
        }
    }

    private static Part ReadPart(string text)
    {
        var isActive = text.EndsWith(":active", StringComparison.Ordinal);
        if (isActive) text = text[..^7];
        var classes = text.Split('.');
        var head = classes[0].Split('#');
        return new Part(head[0] == "*" ? "" : head[0], head.Length > 1 ? head[1] : "", classes[1..], isActive);
    }

    private static int LineAt(string text, int place) => text.AsSpan(0, place).Count('\n') + 1;

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Comment();

    [GeneratedRegex("""@import\s+"([^"]+)"\s*;""")]
    private static partial Regex Import();

    [GeneratedRegex(@"(?<selector>[^{}]+)\{(?<body>[^}]*)\}")]
    private static partial Regex Block();

    [GeneratedRegex(@"(?<name>[\w-]+)\s*:\s*(?<value>[^;]+)")]
    private static partial Regex Declaration();
}

/// <summary>A length in logical pixels, or as a share of the parent; none leaves it to the content.</summary>
internal readonly record struct Length(float Value, bool IsShare)
{
    public static Length? Read(string text)
    {
        if (text == "auto") return null;

        var isShare = text.EndsWith('%');
        var digits = isShare ? text[..^1] : text.EndsWith("px", StringComparison.Ordinal) ? text[..^2] : text;
        return float.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? new Length(isShare ? value / 100 : value, isShare) : throw new FormatException();
    }

    public float In(float whole) => IsShare ? Value * whole : Value;
}
