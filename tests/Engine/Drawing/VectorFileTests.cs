using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Drawing;

public class VectorFileTests
{
    [Theory]
    [InlineData("""<text y="9">words</text>""")]
    [InlineData("""<image width="9" height="9" href="data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=="/>""")]
    public void What_a_drawing_cannot_hold_is_refused(string content) =>
        Assert.Throws<FormatException>(() => VectorFile.Read($"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9">{content}</svg>"""));
}
