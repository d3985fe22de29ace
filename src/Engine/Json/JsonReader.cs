/*
 * Reads JSON by recursive descent over one span. ReadValue picks the reader by the next character,
 * and objects and arrays call it again for their contents. All methods move the shared position
 * forward and leave it just behind what they took. The first mistake ends the reading with a
 * FormatException from Fault. A reader serves for one document, since the position is never set
 * back.
 */
using System.Globalization;
using System.Text;

namespace Orvane.Engine.Json;

/// <summary>Reads a text into a tree. Nesting ends at a depth that no document of ours comes near, before the stack does.</summary>
internal ref struct JsonReader(ReadOnlySpan<char> text)
{
    /// <summary>
    /// The 256th level is still read, the 257th fails. A stack overflow could not be caught,
    /// whereas this failure is a FormatException that JsonNode.TryParse handles.
    /// </summary>
    private const int DeepestNesting = 256;

    private readonly ReadOnlySpan<char> text = text;
    /// <summary>
    /// Steps over a byte order mark at the beginning.
    /// </summary>
    private int at = text.StartsWith("\uFEFF") ? 1 : 0;
    private int depth;

    public JsonNode ReadDocument()
    {
        var root = ReadValue();
        SkipSpace();
        // Anything but white space behind the root is an error, as in "1 2".
        return at == text.Length ? root : throw Fault("the end of the text");
    }

    private JsonNode ReadValue()
    {
        SkipSpace();
        if (at == text.Length) throw Fault("a value");

        switch (text[at])
        {
            case '{': return ReadObject();
            case '[': return ReadArray();
            case '"': return ReadText();
            // Skip moves on only if the whole word is there. Otherwise the case does not match,
            // and ReadNumber reports the fault.
            case 't' when Skip("true"): return JsonScalar.True;
            case 'f' when Skip("false"): return JsonScalar.False;
            case 'n' when Skip("null"): return JsonScalar.Null;
            default: return ReadNumber();
        }
    }

    private JsonObject ReadObject()
    {
        var read = new JsonObject();
        Enter();
        while (!TakeEnd('}', read.Count == 0))
        {
            SkipSpace();
            // Also refuses a comma before the closing brace, because a name must follow each
            // comma.
            if (at == text.Length || text[at] != '"') throw Fault("a member name in quotes");
            var key = ReadText();
            SkipSpace();
            if (!Skip(":")) throw Fault("':'");
            read[key] = ReadValue();
        }

        return read;
    }

    private JsonArray ReadArray()
    {
        var read = new JsonArray();
        Enter();
        while (!TakeEnd(']', read.Count == 0)) read.Add(ReadValue());
        return read;
    }

    private void Enter()
    {
        // Steps over the opening bracket. TakeEnd lowers the depth again, so siblings do not add
        // up, only levels.
        at++;
        if (++depth > DeepestNesting) throw Fault($"no more than {DeepestNesting} levels");
    }

    // Takes the closing bracket, or the comma before the next entry.
    private bool TakeEnd(char end, bool isFirst)
    {
        SkipSpace();
        if (at < text.Length && text[at] == end)
        {
            at++;
            depth--;
            return true;
        }

        // Before the first entry no comma is expected. After it, one must stand between entries:
        // "[1 2]" fails here.
        if (isFirst || Skip(",")) return false;
        throw Fault($"',' or '{end}'");
    }

    private string ReadText()
    {
        at++;
        var rest = text[at..];
        // A text without escapes is cut out in one piece. If a backslash comes first, or no quote
        // at all, the loop below reads from the opening quote again.
        var end = rest.IndexOfAny('"', '\\');
        if (end >= 0 && rest[end] == '"')
        {
            at += end + 1;
            return rest[..end].ToString();
        }

        var read = new StringBuilder();
        while (at < text.Length)
        {
            var c = text[at++];
            if (c == '"') return read.ToString();

            read.Append(c == '\\' ? ReadEscape() : c);
        }

        throw Fault("'\"'");
    }

    private char ReadEscape()
    {
        if (at == text.Length) throw Fault("an escape");

        var c = text[at++];
        switch (c)
        {
            case 'n': return '\n';
            case 'r': return '\r';
            case 't': return '\t';
            case 'b': return '\b';
            case 'f': return '\f';
            case 'u':
                // Each escape gives one UTF-16 unit, so a character beyond U+FFFF arrives as two
                // escapes in a row, and their halves join in the text.
                if (at + 4 > text.Length || !ushort.TryParse(text.Slice(at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
                    throw Fault("four hexadecimal digits");
                at += 4;
                return (char)code;
            // The quote, the backslash and the slash stand for themselves, and so does any other
            // character.
            default: return c;
        }
    }

    private JsonScalar ReadNumber()
    {
        var rest = text[at..];
        var end = rest.IndexOfAnyExcept("+-.0123456789eE");
        var digits = end < 0 ? rest : rest[..end];
        // Only tests the form; the number itself is dropped. An empty run of digits fails here
        // too, which is how a stray character or a missing value is reported.
        if (!double.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out _)) throw Fault("a value");

        at += digits.Length;
        // Keeping the digits lets 1.50 be written back as 1.50, and lets AsLong read whole numbers
        // that a double would round.
        return new JsonScalar(JsonKind.Number, digits.ToString());
    }

    private void SkipSpace()
    {
        while (at < text.Length && (text[at] is ' ' or '\n' or '\r' or '\t')) at++;
    }

    private bool Skip(string expected)
    {
        if (!text[at..].StartsWith(expected)) return false;

        at += expected.Length;
        return true;
    }

    private readonly FormatException Fault(string expected)
    {
        var before = text[..Math.Min(at, text.Length)];
        var found = at < text.Length ? $"'{text[at]}'" : "the end";
        // Both count from 1. With the text "{\n  x" and the position at x, one line break lies
        // before it, so the line is 2, and 4 - 1 gives column 3. On the first line LastIndexOf is
        // -1, which makes the column the length plus 1.
        return new FormatException($"JSON line {before.Count('\n') + 1}, column {before.Length - before.LastIndexOf('\n')}: expected {expected}, found {found}.");
    }
}
