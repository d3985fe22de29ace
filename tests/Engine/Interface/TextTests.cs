/*
 * Checks how text is read, measured and broken into lines. The first tests call TextMarkup.Read
 * directly and look at its spans; the others put a Text on a TestCanvas, set its properties and
 * read the measures straight away, without running a frame. Lines are told apart by caret
 * positions, as the height at which a caret stands shows which line it is in.
 */
using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class TextTests
{
    /// <summary>
    /// A sprite leaves one U+FFFC, the object replacement character, in its place. A mark with an
    /// unknown name or a malformed colour stays as it was typed, and a backslash followed by n
    /// becomes one line break.
    /// </summary>
    [Theory]
    [InlineData("a <b>b</b> c", "a b c")]
    [InlineData("<color=#FF0000>red</color><#00F>blue", "redblue")]
    [InlineData("<color=\"orange\">x", "x")]
    [InlineData("<alpha=#80>x<sprite=2><sprite index=0>", "x\uFFFC\uFFFC")]
    [InlineData("1 < 2 and <c> is no mark", "1 < 2 and <c> is no mark")]
    [InlineData("<color=#GG0000>x", "<color=#GG0000>x")]
    [InlineData("two\\nlines", "two\nlines")]
    public void Marks_are_read_and_everything_else_is_shown(string content, string shown) =>
        Assert.Equal(shown, string.Concat(TextMarkup.Read(content, hasMarkup: true).Select(span => span.Text)));

    [Fact]
    public void Marks_nest_and_end()
    {
        // The marks overlap instead of nesting: "1" is bold, "2" bold and coloured, "3" only
        // coloured, "4" neither. An end mark must therefore close its own kind and not whichever
        // was opened last.
        var spans = TextMarkup.Read("<b>1<color=#F00>2</b>3</color>4", hasMarkup: true);

        Assert.Equal([true, true, false, false], spans.Select(span => span.IsBold));
        Assert.Equal([false, true, true, false], spans.Select(span => span.Color is not null));
    }

    [Fact]
    public void Preferred_sizes_are_right_on_inactive_nodes()
    {
        using var canvas = new TestCanvas();
        var text = canvas.Make("Text", 0, 0, 200, 50).Add<Text>();
        text.Node.SetActive(false);
        (text.FontSize, text.LineHeight, text.Content) = (40, 1.25f, "Спокойный вечер");

        Assert.InRange(text.PreferredWidth, 300, 360);
        // A line is 40 × 1.25 = 50 high. The text is over 300 wide in a room of 200, so it takes
        // two lines and 100; once the room is as wide as the text, one line and 50 remain.
        Assert.Equal(100, text.PreferredHeight, 1);
        text.Rectangle.SetWidth(text.PreferredWidth);
        Assert.Equal(50, text.PreferredHeight, 1);
    }

    [Fact]
    public void No_line_is_lost_in_a_room_that_is_a_hair_too_low()
    {
        using var canvas = new TestCanvas();
        // One line needs 44 × 1.3 = 57.2, which is 0.01 more than the room has. A strict
        // comparison would drop the line.
        var text = canvas.Make("Text", 0, 0, 600, 57.19f).Add<Text>();
        (text.Overflow, text.FontSize, text.LineHeight, text.Content) = (TextOverflow.Ellipsis, 44, 1.3f, "A title");

        Assert.Equal(1, text.LineCount);
    }

    [Fact]
    public void A_caret_stands_between_the_letters_and_is_found_again()
    {
        using var canvas = new TestCanvas();
        var text = canvas.Make("Text", 0, 0, 600, 60).Add<Text>();
        (text.Alignment, text.Content) = (TextAlignment.Left, "a😀bc");

        // The emoji takes two UTF-16 units, so index 2 would fall inside it and is left out.
        var places = new[] { 0, 1, 3, 4, 5 }.Select(index => text.GetCaret(index).XMin).ToArray();

        Assert.Equal(places.Order(), places);
        Assert.Equal([0, 1, 3, 4, 5], places.Select(x => text.FindIndex(new Vector2(x, 30))));
    }

    [Theory]
    [InlineData(TextAlignment.Center, "A few kind words help others to find it.", "help")]
    [InlineData(TextAlignment.Center, "A few kind words help others to find it.", "help", TextOverflow.Ellipsis)]
    [InlineData(TextAlignment.Left, "A few kind words help others to find it.", "help")]
    [InlineData(TextAlignment.Left, "A few kind words help others to find it.", "help", TextOverflow.Ellipsis)]
    [InlineData(TextAlignment.Left, "A few kind words help others to find it in the village store.", "it in")]
    // No word is cut for it, even if both lines could then be shorter.
    [InlineData(TextAlignment.Center, "So an incomprehensibilities", "incompr")]
    public void Lines_are_about_equally_long_where_they_are_centred_or_end_in_a_single_word(
        TextAlignment alignment, string content, string startOfLastLine, TextOverflow overflow = TextOverflow.Show)
    {
        using var canvas = new TestCanvas();
        // The narrower room of 420 is for the one short content, whose long last word must move
        // down whole.
        var text = canvas.Make("Text", 0, 0, alignment == TextAlignment.Left || content.Length > 30 ? 700 : 420, 200).Add<Text>();
        (text.Alignment, text.Overflow, text.MaximumLines, text.FontSize, text.Content) = (alignment, overflow, 2, 40, content);

        var last = content.IndexOf(startOfLastLine, StringComparison.Ordinal);

        Assert.Equal(2, text.LineCount);
        // Heights grow upwards, so a smaller YMin is a lower line. The index last - 2 is in the
        // word before the break, last + 1 in the word after it.
        Assert.True(text.GetCaret(last + 1).YMin < text.GetCaret(last - 2).YMin);
        Assert.Equal(text.GetCaret(content.Length).YMin, text.GetCaret(last + 1).YMin);
    }

    [Fact]
    public void A_text_that_ends_in_dots_keeps_to_its_room()
    {
        using var canvas = new TestCanvas();
        var text = canvas.Make("Text", 0, 0, 420, 120).Add<Text>();
        (text.Alignment, text.Overflow, text.FontSize, text.Content) = (TextAlignment.Center, TextOverflow.Ellipsis, 40, "A few kind words help others to find it in the village store.");

        // No maximum of lines is set here, so the room itself has to limit the count.
        Assert.Equal(2, text.LineCount);
    }
}
