namespace Orvane.Gameplays.Coloring;

/// <summary>Reads a piece of a long text from its start to its end, without copying the text.</summary>
public sealed class StringReaderOptimized(StringParserEntry text) : TextReader
{
    private int index;

    /// <summary>−1 at the end.</summary>
    public override int Peek() => index < text.Length ? text[index] : -1;

    public override int Read() => index < text.Length ? text[index++] : -1;

    public override string ReadToEnd()
    {
        var rest = index < text.Length ? text.SubstringToString(index, text.Length - index) : "";
        index = text.Length;
        return rest;
    }

    /// <summary>The text up to the next such character, which is passed over. Without one, the rest.</summary>
    public string ReadUntil(char character)
    {
        var end = text.IndexOf(character, index);
        if (end < 0) return ReadToEnd();

        var found = text.SubstringToString(index, end - index);
        index = end + 1;
        return found;
    }

    /// <summary>Passes over everything up to that character, and over the character itself.</summary>
    public bool SkipPast(char character)
    {
        var end = text.IndexOf(character, index);
        index = end < 0 ? text.Length : end + 1;
        return end >= 0;
    }

    public override int Read(char[] buffer, int position, int count) => throw new NotImplementedException();
    public override string ReadLine() => throw new NotImplementedException();
    public override void Close() => throw new NotImplementedException();
}
