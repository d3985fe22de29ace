namespace Orvane.Engine.Tests.Tools;

public class LogTests
{
    [Theory]
    [InlineData(true, "\e[38;2;255;20;147m\e[1m[FATAL]\e[22m x < y\e[39m")]
    [InlineData(false, "[FATAL] x < y")]
    public void Marks_for_bold_and_colour_suit_where_the_log_is_read(bool isTerminal, string expected) =>
        Assert.Equal(expected, Log.ForTerminal("<color=#FF1493><b>[FATAL]</b> x < y</color>", isTerminal));
}
