/*
 * Lends text pieces to StringParserEntry.Substring and takes them back from its Dispose. A piece
 * must be returned once only: twice on the stack, it would go to two callers, each overwriting the
 * other's range.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Spare pieces, kept from one art to the next. Main thread only.</summary>
public static class StringParserEntriesPool
{
    private static readonly Stack<StringParserEntry> Pool = new();

    public static StringParserEntry Get(string text) => Get(text, 0, text.Length);

    public static StringParserEntry Get(string text, int from, int length)
    {
        var entry = Pool.TryPop(out var spare) ? spare : new StringParserEntry("");
        entry.Initialize(text, from, length);
        return entry;
    }

    public static void Return(StringParserEntry entry)
    {
        entry.Reset();
        Pool.Push(entry);
    }
}
