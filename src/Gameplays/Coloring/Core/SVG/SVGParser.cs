/*
 * Pulls elements out of markup text one at a time. A caller repeats Next until it returns false;
 * after a true, Name, Kind and Attributes describe the element just read, and the same values
 * stand at the end of Nodes. Next looks for the next '<' and goes by the character after it:
 * remarks are skipped, closing tags are read at once, and the rest goes to ReadElement. All
 * methods move the one reader, so they depend on where the method before them left it. Text
 * between elements is passed over.
 */
using System.Net;

namespace Orvane.Gameplays.Coloring;

/// <summary>Walks through the elements of a document, one after another.</summary>
public sealed class SVGParser(StringParserEntry text)
{
    // A document has thousands of elements and a dozen names.
    private readonly Dictionary<string, string> names = [];
    private readonly StringReaderOptimized reader = new(text);

    public string Name { get; private set; } = "";
    public SVGNodeKind Kind { get; private set; }
    public AttributeList Attributes { get; private set; } = new();

    /// <summary>All that it has passed. An element of the picture shares its attributes with its node.</summary>
    public List<SVGNode> Nodes { get; } = [];

    /// <summary>False at the end.</summary>
    /// <exception cref="FormatException">An element breaks off.</exception>
    public bool Next()
    {
        while (reader.SkipPast('<'))
        {
            switch (reader.Peek())
            {
                case '!' or '?':
                    // The '!' is still unread here, since SkipRemark tells a long remark by it.
                    SkipRemark();
                    continue;
                case '/':
                    reader.Read();
                    (Name, Kind, Attributes) = (reader.ReadUntil('>').Trim(), SVGNodeKind.Close, new AttributeList());
                    break;
                default:
                    ReadElement();
                    break;
            }

            Nodes.Add(new SVGNode(Name, Kind, Attributes));
            return true;
        }

        return false;
    }

    private void ReadElement()
    {
        Name = ReadName(reader.Read());
        // A fresh list for each element: the node that Next makes holds this very object, so
        // clearing and reusing it would empty earlier nodes.
        Attributes = new AttributeList();
        Kind = SVGNodeKind.Open;
        while (true)
        {
            SkipBlanks();
            switch (reader.Read())
            {
                case '>': return;
                case '/':
                    // No return yet: the '>' that follows ends the loop.
                    Kind = SVGNodeKind.Single;
                    continue;
                case -1: throw new FormatException($"The element '{Name}' of the picture breaks off.");
                case var first:
                    var name = ReadName(first);
                    SkipBlanks();
                    if (reader.Read() != '=') throw new FormatException($"The attribute '{name}' of the picture has no value.");

                    SkipBlanks();
                    var quote = reader.Read();
                    if (quote is not ('"' or '\'')) throw new FormatException($"The attribute '{name}' of the picture has no value.");

                    var value = reader.ReadUntil((char)quote);
                    Attributes[name] = value.Contains('&') ? WebUtility.HtmlDecode(value) : value;
                    continue;
            }
        }
    }

    private string ReadName(int first)
    {
        Span<char> name = stackalloc char[64];
        name[0] = first < 0 ? ' ' : (char)first;
        var length = 1;
        while (length < name.Length && reader.Peek() is var next && next >= 0 && !char.IsWhiteSpace((char)next) && next is not ('>' or '/' or '=')) name[length++] = (char)reader.Read();

        // Looks up by span, so a known name costs no new string.
        var known = names.GetAlternateLookup<ReadOnlySpan<char>>();
        if (known.TryGetValue(name[..length], out var found)) return found;

        var made = name[..length].ToString();
        // A damaged file may bring any number of names.
        if (names.Count < 100) names[made] = made;
        return made;
    }

    private void SkipBlanks()
    {
        while (reader.Peek() is var next && next >= 0 && char.IsWhiteSpace((char)next)) reader.Read();
    }

    // A remark may hold tags of its own.
    private void SkipRemark()
    {
        // ReadUntil stops at the first '>', so a long remark that holds 'a > b' comes as '!-- a '
        // and then ' b --', whose end shows that it is over. The end of the text stops the loop
        // too.
        var isLong = reader.ReadUntil('>') is var text && text.StartsWith("!--", StringComparison.Ordinal);
        while (isLong && !text.EndsWith("--", StringComparison.Ordinal) && reader.Peek() >= 0) text = reader.ReadUntil('>');
    }
}
