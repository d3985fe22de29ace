namespace Orvane.Engine.Tests.Tools;

public class LogTests
{
    [Theory]
    [InlineData(true, "\e[38;2;255;20;147m\e[1m[FATAL]\e[22m x < y\e[39m")]
    [InlineData(false, "[FATAL] x < y")]
    public void Marks_for_bold_and_colour_suit_where_the_log_is_read(bool isTerminal, string expected) =>
        Assert.Equal(expected, Log.ForTerminal("<color=#FF1493><b>[FATAL]</b> x < y</color>", isTerminal));

    [Fact]
    public void A_closed_terminal_ends_nothing()
    {
        var (terminal, lines) = (Console.Error, 0);
        Action<LogLevel, string, Exception?> count = (_, _, _) => lines++;
        Log.Written += count;
        Console.SetError(new StreamWriter(new ClosedTerminal()) { AutoFlush = true });
        try
        {
            Log.Warning("Nobody reads this.");
        }
        finally
        {
            Console.SetError(terminal);
            Log.Written -= count;
        }

        Assert.Equal(1, lines);
    }

    private sealed class ClosedTerminal : MemoryStream
    {
        public override void Write(byte[] buffer, int offset, int count) => throw new IOException("Input/output error");

        public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException("Input/output error");
    }
}
