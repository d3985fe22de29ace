/*
 * Reads a document as a stream of elements, without building a tree. Each call of Next moves to
 * the following '<', drops the text before it, skips remarks and declarations, and leaves the
 * result in Name, Kind and Attributes. The caller must use those three before calling Next again.
 * Opening elements go through ReadElement, which collects attributes until '>' and throws when the
 * markup breaks off.
 */
using System.Net;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.SVG;

/// <summary>
/// Single stands for an element closed in its own tag, so no Close follows it; code that counts
/// depth must not wait for one.
/// </summary>
public enum SVGNodeKind { Open, Close, Single }

/// <summary>The attributes of an element, in their order. One that is missing reads as an empty text.</summary>
public sealed class AttributeList
{
    /// <summary>
    /// A list keeps the order, and a linear search is enough for a handful of attributes.
    /// </summary>
    private readonly List<(string Name, string Value)> values = new(6);

    public string this[string name]
    {
        get
        {
            foreach (var (known, value) in values)
                if (known == name) return value;
            return "";
        }
        set
        {
            // A name set twice keeps its first place but takes the later value.
            var place = values.FindIndex(entry => entry.Name == name);
            if (place < 0) values.Add((name, value));
            else values[place] = (name, value);
        }
    }

    /// <summary>Takes an attribute out that nobody will read again.</summary>
    public string Take(string name)
    {
        // The value is read before the entry goes; a missing name gives an empty text and removes
        // nothing.
        var value = this[name];
        values.RemoveAll(entry => entry.Name == name);
        return value;
    }
}

/// <summary>Walks through the elements of a document, one after another.</summary>
public sealed class SVGParser(StringParserEntry text)
{
    // A document has thousands of elements and a dozen names.
    private static readonly Dictionary<string, string> Names = [];

    private readonly StringReaderOptimized reader = new(text);

    /// <summary>
    /// Before the first Next the name is empty and Kind reads as Open, its zero value. When Next
    /// returns false, all three still describe the last element.
    /// </summary>
    public string Name { get; private set; } = "";
    public SVGNodeKind Kind { get; private set; }
    /// <summary>
    /// Each element gets a new list, so a caller may keep one after moving on.
    /// </summary>
    public AttributeList Attributes { get; private set; } = new();

    /// <summary>False at the end.</summary>
    /// <exception cref="FormatException">An element breaks off.</exception>
    public bool Next()
    {
        while (reader.SkipPast('<'))
        {
            switch (reader.Peek())
            {
                case '!' or '?':
                    SkipRemark();
                    continue;
                case '/':
                    // Consumes the slash, so that "</g >" gives the name "g" after trimming.
                    reader.Read();
                    (Name, Kind, Attributes) = (reader.ReadUntil('>').Trim(), SVGNodeKind.Close, new AttributeList());
                    return true;
                default:
                    ReadElement();
                    return true;
            }
        }

        return false;
    }

    private void ReadElement()
    {
        Name = Known(ReadName());
        Attributes = new AttributeList();
        Kind = SVGNodeKind.Open;
        while (true)
        {
            SkipBlanks();
            switch (reader.Read())
            {
                case '>': return;
                // The loop goes on to the '>' that ends the tag, so "<a/>" is Single and leaves
                // the reader behind it.
                case '/':
                    Kind = SVGNodeKind.Single;
                    continue;
                case -1: throw new FormatException($"The element '{Name}' of the picture breaks off.");
                case var first:
                    // The first character is already consumed and is put back in front. The name
                    // must stop before its delimiter, because the next Read checks for '='; "<a
                    // b>" therefore throws.
                    var name = Known((char)first + reader.ReadUntil('=', '>', '/').TrimEnd());
                    if (reader.Read() != '=') throw new FormatException($"The attribute '{name}' of the picture has no value.");

                    SkipBlanks();
                    var quote = reader.Read();
                    // The value ends at the same kind of quote that opened it, so the other kind
                    // may stand inside.
                    if (quote is not ('"' or '\'')) throw new FormatException($"The attribute '{name}' of the picture has no value.");

                    var value = reader.ReadUntil((char)quote);
                    // Decoding runs only when an '&' is present: "a &amp; b" becomes "a & b".
                    Attributes[name] = value.Contains('&') ? WebUtility.HtmlDecode(value) : value;
                    continue;
            }
        }
    }

    /// <summary>
    /// Looks before it reads, so the '&gt;' or '/' after the name is left for ReadElement. It takes
    /// at most 64 characters.
    /// </summary>
    private string ReadName()
    {
        Span<char> name = stackalloc char[64];
        var length = 0;
        while (length < name.Length && reader.Peek() is var next && next >= 0 && !char.IsWhiteSpace((char)next) && next is not ('>' or '/')) name[length++] = (char)reader.Read();
        return name[..length].ToString();
    }

    private void SkipBlanks()
    {
        while (reader.Peek() is var next && next >= 0 && char.IsWhiteSpace((char)next)) reader.Read();
    }

    private void SkipRemark()
    {
        // For "<!-- a <b> c -->" the first read stops at the '>' of the inner tag with "!-- a <b",
        // which lacks the closing dashes, so SkipToRemarkEnd reads on past " c --". Declarations
        // without "!--" end at their first '>'.
        var ending = "";
        do ending = reader.ReadUntil('>');
        while (ending.StartsWith("!--", StringComparison.Ordinal) && !ending.EndsWith("--", StringComparison.Ordinal) && reader.Peek() >= 0 && SkipToRemarkEnd());
    }

    // A remark may hold tags of its own.
    private bool SkipToRemarkEnd()
    {
        while (reader.Peek() >= 0)
            if (reader.ReadUntil('>').EndsWith("--", StringComparison.Ordinal)) return false;
        return false;
    }

    /// <summary>
    /// Returns one shared string for equal names, across all parsers. Once 100 names are stored,
    /// new ones are returned as they are and not kept.
    /// </summary>
    private static string Known(string name)
    {
        if (Names.TryGetValue(name, out var known)) return known;
        // A damaged file may bring any number of names.
        if (Names.Count < 100) Names[name] = name;
        return name;
    }
}
