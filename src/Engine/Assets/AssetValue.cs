/*
 * Turns XML elements and JSON files into one kind of tree, so that its readers need not know the
 * format. Of descends through an element that is parsed already, while OfJson parses the bytes
 * itself and lets Read call itself for each nested value. Each value keeps its line for error
 * messages; for JSON, LineCounter works it out from byte offsets.
 */
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;

namespace Orvane.Engine;

/// <summary>A value as it stands in an asset file, whatever the file's format: a text, or named members, or items.</summary>
internal sealed record AssetValue(string Name, int Line, string? Text, IReadOnlyList<AssetValue> Children)
{
    /// <summary>
    /// The first match wins. In XML that is an attribute before an element of the same name, since
    /// Of puts attributes first.
    /// </summary>
    public AssetValue? Find(string member) => Children.FirstOrDefault(child => child.Name == member);

    /// <summary>An element: its attributes and elements are members or items; a lone text is its value.</summary>
    public static AssetValue Of(XElement element)
    {
        var children = element.Attributes().Select(attribute => new AssetValue(attribute.Name.LocalName, LineOf(attribute), attribute.Value, []))
            .Concat(element.Elements().Select(Of)).ToArray();
        // Text beside attributes or elements is dropped: <a>5</a> has the text 5, but <a
        // b="1">5</a> has none, only the member b.
        return new AssetValue(element.Name.LocalName, LineOf(element), children.Length == 0 ? element.Value : null, children);
    }

    public static int LineOf(IXmlLineInfo place) => place.LineNumber;

    /// <summary>Reads a JSON file, in which comments and trailing commas are fine.</summary>
    public static AssetValue OfJson(AssetFile file)
    {
        var bytes = file.ReadBytes();
        // Utf8JsonReader does not accept a byte order mark, so its three bytes are left out.
        var start = bytes.AsSpan().StartsWith("\uFEFF"u8) ? 3 : 0;
        var reader = new Utf8JsonReader(bytes.AsSpan(start), new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var lines = new LineCounter(bytes, start);
        try
        {
            reader.Read();
            var value = Read(ref reader, "", lines);
            if (reader.Read()) throw new AssetException($"{file.ShownPath}({lines.At(ref reader)}): something stands after the end.");
            return value;
        }
        catch (JsonException exception)
        {
            // The exception counts lines from 0, so 1 is added, and its own position is cut from
            // the message.
            throw new AssetException($"{file.ShownPath}({exception.LineNumber + 1}): {exception.Message.Split(" LineNumber:")[0]}", exception);
        }
    }

    private static AssetValue Read(ref Utf8JsonReader reader, string name, LineCounter lines)
    {
        // Taken before the children are read, because the reader moves on; an object or array gets
        // the line of its opening bracket.
        var line = lines.At(ref reader);
        if (reader.TokenType is not (JsonTokenType.StartObject or JsonTokenType.StartArray))
            return new AssetValue(name, line, reader.TokenType switch
            {
                JsonTokenType.String => reader.GetString(),
                JsonTokenType.Null => null,
                _ => System.Text.Encoding.UTF8.GetString(reader.ValueSpan),
            }, []);

        List<AssetValue> children = [];
        // A nested Read stops on its own closing bracket, so the one seen here belongs to this
        // value.
        while (reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray))
        {
            var member = "";
            if (reader.TokenType == JsonTokenType.PropertyName)
            {
                member = reader.GetString()!;
                reader.Read();
            }

            children.Add(Read(ref reader, member, lines));
        }

        return new AssetValue(name, line, null, children);
    }

    private sealed class LineCounter(byte[] bytes, int start)
    {
        private int counted;
        private int line = 1;

        public int At(ref Utf8JsonReader reader)
        {
            var until = start + (int)reader.TokenStartIndex;
            // Tokens are asked for in file order, so only the bytes since the last one are
            // searched for line breaks.
            if (until > Math.Max(counted, start))
            {
                line += bytes.AsSpan(counted..until).Count((byte)'\n');
                counted = until;
            }

            return line;
        }
    }
}
