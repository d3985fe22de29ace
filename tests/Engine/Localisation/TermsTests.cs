using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Localisation;

public class TermsTests
{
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
        Assert.Equal("Menu/Missing!", text.Content);
        label.Enabled = false;
        Terms.Language = "English";
        Assert.Equal("Menu/Missing!", text.Content);
    }

    [Theory]
    [InlineData("coloring", "Mixing paints")]
    [InlineData("jigsaw", "Shuffling the pieces")]
    public void A_game_may_have_words_of_its_own(string game, string text)
    {
        using var host = new HeadlessHost();
        Device.Game = game;
        Terms.Import("Term,English\nLoading/Line,Mixing paints\nLoading/Line_jigsaw,Shuffling the pieces\n");
        Assert.Equal(text, Terms.Translate("Loading/Line"));
    }

    [Fact]
    public void A_missing_term_is_empty_and_a_missing_translation_is_that_of_the_first_language()
    {
        using var host = new HeadlessHost();
        Terms.Import(Table);

        Assert.Equal("", Terms.Translate("Menu/Missing"));
        Assert.Equal("Say \"yes\"", Terms.Translate("Menu/Only", "Russian"));
        Assert.Equal("Hello", Terms.GetCategory("Menu")[^2]);
        Assert.Equal("Only", Terms.GetCategory("Menu")[^1]);
    }
}
