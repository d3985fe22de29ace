using System.Text;
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Tests;

public class FlatDrawingTests
{
    [Theory]
    [InlineData("", "the drawing is empty")]
    [InlineData("<rect x=\"200\" width=\"50\" height=\"50\" fill=\"#a0c4ff\"/>", "the drawing is empty")]
    [InlineData("<rect width=\"50\" height=\"50\" fill=\"blueish\"/>", "'blueish' is no colour")]
    [InlineData("<g transform=\"translate(5)\"><rect width=\"50\" height=\"50\" fill=\"#a0c4ff\"/></g>", "no 'transform'")]
    [InlineData("<polygon fill=\"#a0c4ff\" points=\"{0}\"/>", "an outline has 30000 points")]
    public void A_drawing_that_no_game_can_use_says_why(string shapes, string why)
    {
        var teeth = string.Join(' ', Enumerable.Range(0, 30_000).Select(i => $"{i % 100},{i * 7 % 100}"));
        var svg = Encoding.UTF8.GetBytes($"<svg viewBox=\"0 0 100 100\">{string.Format(shapes, teeth)}</svg>");

        Assert.Contains(why, Assert.Throws<InvalidDataException>(() => FlatDrawing.Read("drawing", new MemoryStream(svg))).Message);
    }
}
