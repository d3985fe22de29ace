/*
 * Checks how terms are imported from comma separated text, chosen by language, game and mouse, and
 * shown by a label. The language, the table and the game are set on static classes, so the tests
 * set what they rely on after making a host. A label rewrites its Text as soon as its term,
 * suffix, parameters or the language change, without a frame.
 */
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Localisation;

public class TermsTests
{
    /// <summary>
    /// Cells in quotes may hold commas and doubled quotes. Menu/Only has an empty Russian cell.
    /// </summary>
    private const string Table = "Term,English,Russian\nMenu/Hello,\"Hello, {[NAME]}\",\"Привет, {[NAME]}\"\nMenu/Only,\"Say \"\"yes\"\"\",\nShop/Price,{0} coins,{0} монет\n";

    [Fact]
    public void A_label_follows_language_term_and_parameters()
    {
        using var host = new HeadlessHost();
        Terms.Import(Table);
        Terms.Language = "English";
        var node = new Node();
        node.Add<Rectangle>();
        var text = node.Add<Text>();
        var label = node.Add<LocalisedLabel>();
        label.Term = "Menu/Hello";
        label.SetParameter("NAME", "Zoë");
        Assert.Equal("Hello, Zoë", text.Content);

        Terms.Language = "Russian";
        Assert.Equal("Привет, Zoë", text.Content);

        (label.Term, label.Suffix) = ("Shop/Price", "!");
        label.SetParameter("0", "50");
        Assert.Equal("50 монет!", text.Content);

        label.Term = "Menu/Missing";
        // A label shows the name of a missing term, with its suffix, while Terms.Translate returns
        // an empty text for it.
        Assert.Equal("Menu/Missing!", text.Content);
        label.Enabled = false;
        Terms.Language = "English";
        Assert.Equal("Menu/Missing!", text.Content);
    }

    /// <summary>
    /// The most specific term wins: game with mouse, then game, then mouse, then the plain one. So
    /// blockjigsaw takes Zoom_blockjigsaw although Zoom_mouse exists.
    /// </summary>
    [Theory]
    [InlineData("coloring", false, "Pinch to see more")]
    [InlineData("coloring", true, "Turn the wheel to see more")]
    [InlineData("jigsaw", false, "Pinch to see the pieces")]
    [InlineData("jigsaw", true, "Turn the wheel to see the pieces")]
    [InlineData("blockjigsaw", true, "Just try")] // what a game says for all is not replaced by another game's words for the mouse
    public void A_game_and_a_mouse_may_have_words_of_their_own(string game, bool withMouse, string text)
    {
        using var host = new HeadlessHost();
        (Device.Game, Terms.SpeakOfMouse) = (game, withMouse);
        Terms.Import("""
            Term,English
            Zoom,Pinch to see more
            Zoom_mouse,Turn the wheel to see more
            Zoom_jigsaw,Pinch to see the pieces
            Zoom_jigsaw_mouse,Turn the wheel to see the pieces
            Zoom_blockjigsaw,Just try

            """);
        Assert.Equal(text, Terms.Translate("Zoom"));
    }

    [Fact]
    public void A_missing_term_is_empty_and_a_missing_translation_is_that_of_the_first_language()
    {
        using var host = new HeadlessHost();
        Terms.Import(Table);

        Assert.Equal("", Terms.Translate("Menu/Missing"));
        Assert.Equal("Say \"yes\"", Terms.Translate("Menu/Only", "Russian"));
        // Names in a category come without the "Menu/" in front.
        Assert.Equal("Hello", Terms.GetCategory("Menu")[^2]);
        Assert.Equal("Only", Terms.GetCategory("Menu")[^1]);
    }
}
