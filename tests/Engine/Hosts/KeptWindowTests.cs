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
        var file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        var kept = KeptWindow.Read(file);
        Assert.Equal(width, kept?.Size.Width);
        Assert.Equal(isMaximised, kept?.IsMaximised ?? false);
        kept?.Write(file);
        Assert.Equal(text, File.ReadAllText(file));
        File.Delete(file);
    }
}
