namespace Orvane.Gameplays.Coloring;

/// <summary>
/// A piece of a text, seen in its place instead of copied: the texts of a picture measure megabytes. All positions are
/// relative to the piece. Pieces come from a pool and go back to it when they are disposed.
/// </summary>
public sealed class StringParserEntry : IEquatable<StringParserEntry>, IDisposable
{
    private string _text;

    public StringParserEntry(string text)
    {
        _text = text;
        Length = text.Length;
    }

    public int From { get; private set; }
    public int Length { get; private set; }
    public int To => From + Length;

    public ReadOnlySpan<char> Span => _text.AsSpan(From, Length);

    public char this[int index] => (uint)index < (uint)Length ? _text[From + index] : throw new ArgumentOutOfRangeException(nameof(index));

    public void Initialize(string text) => Initialize(text, 0, text.Length);

    public void Initialize(string text, int from, int length)
    {
        if (from < 0 || length < 0 || from > text.Length - length)
            throw new InvalidDataException($"A text of {text.Length} characters has no part of {length} from {from} on.");

        (_text, From, Length) = (text, from, length);
    }

    /// <summary>Cuts the piece at every separator, into a list that is emptied first.</summary>
    public void Split(List<StringParserEntry> result, char separator, StringSplitOptions splitOption = StringSplitOptions.None) =>
        Split(result, [separator], splitOption);

    /// <inheritdoc cref="Split(List{StringParserEntry}, char, StringSplitOptions)"/>
    public void Split(List<StringParserEntry> result, char[] separators, StringSplitOptions splitOption = StringSplitOptions.None)
    {
        result.Clear();
        if (splitOption is not (StringSplitOptions.None or StringSplitOptions.RemoveEmptyEntries))
        {
            Log.Error("Not supported!");
            return;
        }

        var start = 0;
        for (var i = 0; i <= Length; i++)
        {
            if (i < Length && !IsSeparator(_text[From + i], separators)) continue;

            if (i > start || splitOption == StringSplitOptions.None) result.Add(Substring(start, i - start));
            start = i + 1;
        }
    }

    public StringParserEntry Substring(int startIndex, int length) => StringParserEntriesPool.Get(_text, From + startIndex, length);

    public string SubstringToString(int startIndex, int length) => Span.Slice(startIndex, length).ToString();

    /// <summary>−1 when the character does not come any more.</summary>
    public int IndexOf(char character, int start = 0)
    {
        if (start >= Length) return -1;

        var found = Span[start..].IndexOf(character);
        return found < 0 ? -1 : found + start;
    }

    /// <summary>Lets go of the text, which may be large.</summary>
    public void Reset() => Initialize("");

    public void Dispose() => StringParserEntriesPool.Return(this);

    public bool Equals(StringParserEntry? other) => other is not null && From == other.From && Length == other.Length && _text == other._text;

    public override bool Equals(object? other) => other is StringParserEntry entry && Equals(entry);

    public override int GetHashCode() => HashCode.Combine(_text, From, Length);

    public override string ToString() => Length < 1 ? "" : Span.ToString();

    public static bool operator ==(StringParserEntry? left, StringParserEntry? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(StringParserEntry? left, StringParserEntry? right) => !(left == right);
    public static bool operator ==(StringParserEntry left, string right) => left.Span.SequenceEqual(right);
    public static bool operator !=(StringParserEntry left, string right) => !(left == right);
    public static bool operator ==(string left, StringParserEntry right) => right == left;
    public static bool operator !=(string left, StringParserEntry right) => !(right == left);

    private static bool IsSeparator(char character, char[] separators) => Array.IndexOf(separators, character) >= 0;
}
