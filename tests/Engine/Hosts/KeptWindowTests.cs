namespace Orvane.Engine.Tests.Hosts;

public class KeptWindowTests
{
    [Theory]
    [InlineData("608x1080", 608, false)]
    [InlineData("608x1080 maximised", 608, true)]
    [InlineData("0x1080", null, false)]
    [InlineData("maximised", null, false)]
    public void The_window_comes_back_as_it_was_left(string text, int? width, bool isMaximised)
    {
        var kept = KeptWindow.Parse(text);
        Assert.Equal(width, kept?.Size.Width);
        Assert.Equal(isMaximised, kept?.IsMaximised ?? false);
        if (kept is not null) Assert.Equal(text, $"{kept}");
    }
}
