using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.Game.Tests.Bootstrap;

public class LocalizationTests
{
    [Theory]
    [InlineData("pt-BR", "de", "es")]
    [InlineData("en-GB", "en-US", "fr")]
    [InlineData("fr", "en-GB", "it")]
    [InlineData("pl", "en-US", "fr")] // not on offer
    public void Languages_stand_in_a_circle(string current, string next, string previous)
    {
        using var game = new TestGame();
        using var provider = new LanguageProvider();
        List<string> raised = [];
        provider.OnLanguageCodeChanged += new EventSink<string>(raised.Add);
        provider.OnLanguageCodeChanged_ISO_639_1 += new EventSink<string>(raised.Add);

        Terms.Language = current;
        provider.NextLanguage();
        Assert.Equal([next, next[..2]], raised);
        Assert.Equal(next, Terms.Language);
        Terms.Language = current;
        provider.PreviousLanguage();
        Assert.Equal(previous, provider.GetLanguageCode());
    }

    [Fact]
    public void Every_text_is_there_in_all_languages_with_the_same_parameters()
    {
        using var game = new TestGame();
        Assert.Equal(Enum.GetNames<AvailableLanguageCodes>().Select(name => name.Replace('_', '-')), Terms.Languages);
        foreach (var term in Terms.All)
        {
            var english = Terms.Translate(term, "en-GB", applyParameters: false);
            Assert.False(english.Length == 0, term);
            foreach (var language in Terms.Languages)
            {
                var text = Terms.Translate(term, language, applyParameters: false);
                Assert.True(ParametersOf(text).SequenceEqual(ParametersOf(english)), $"{term} in {language}: {text}");
                // A word or two may well be the same in another language.
                if (!language.StartsWith("en") && english.Split(' ').Count(word => word.All(char.IsAsciiLetter)) > 2)
                    Assert.True(text != english, $"{term} is missing in {language}.");
            }

            if (english.Any(char.IsAsciiLetterLower) && !term.StartsWith("MultiMetaGame/TAB_JOURNEY_LEVEL"))
                Assert.True(Terms.Translate(term, "ru", applyParameters: false) != english, $"{term} is not translated.");
        }

        static IEnumerable<string> ParametersOf(string text) =>
            System.Text.RegularExpressions.Regex.Matches(text, @"\{.+?\}\]?|<.+?>").Select(match => match.Value).Order();
    }

    [Fact]
    public void A_missing_term_is_named()
    {
        using var game = new TestGame();
        var provider = new LocalizationFrameworkProvider();
        Assert.Equal("KEY: Common/nothing", provider.GetTranslationSafe("Common/nothing"));
        Assert.Equal("Открыть", provider.GetTranslationSafe("Common/open", overrideLanguage: "ru"));
        Assert.False(LocalizationTermsHelper.IsTermForArtAvailable("dly_pic_01_01_2026"));
        Assert.StartsWith("SimpleInvitePopup/inv_text_", LocalizationTermsHelper.GetSimpleInvitePopupRandomInvitationTextTerm());
        Assert.NotEmpty(LocalizationTermsHelper.GetRandomShareInvitationTextTranslation());

        Terms.Import("Term,en-GB\nSimpleInvitePopup/old_inv_text_1,Old");
        Assert.Contains("SimpleInvitePopup/old_inv_text_1", LocalizationTermsHelper.GetTermsWithGivenSuffixFromCategory("SimpleInvitePopup", "inv_text_"));
    }

    [Fact]
    public void A_size_follows_the_language()
    {
        using var game = new TestGame();
        Terms.Language = "en-GB";
        var text = TestGame.Spawn("""
            <Node size="100,50"><Text fontSize="40" /><LocalisedLabel term="Common/open" />
              <OnLocalizeFontSizeModifier><modifiers>
                <LocalizeFontSizeModifier countryCode="de" fontSize="30" /><LocalizeFontSizeModifier countryCode="defaultCode" fontSize="1" />
              </modifiers></OnLocalizeFontSizeModifier></Node>
            """).Get<Text>()!;
        Terms.Language = "de";
        Assert.Equal(30, text.FontSize);
        Terms.Language = "es";
        Assert.Equal(40, text.FontSize);
    }

    [Theory]
    [InlineData("1.03:04:05", "27:04:05")]
    [InlineData("2.01:00:00", "2 DAYS")]
    [InlineData("-00:00:01", "00:00:00")]
    public void A_countdown_shows_what_is_left(string left, string shown)
    {
        using var game = new TestGame();
        Orl.AddInterface<IDateProvider>(new OrvaneDate(new OrvaneDateServiceConfig(false, TimeSpan.Zero)));
        Terms.Import("Term,en-GB\nTest/left,In {[TIMER]}!");
        var timer = TestGame.Spawn("""<Node><LocalizeWithTimerController term="Test/left" /></Node>""").Get<LocalizeWithTimerController>()!;
        List<string> texts = [];
        var ends = 0;
        timer.OnTimerEnd += () => ends++;
        var end = game.Host.UtcNow + TimeSpan.Parse(left);
        timer.Initialize(end, texts.Add, useUtc: true);
        Assert.Equal([$"In {shown}!"], texts);

        game.Host.UtcNow = end.AddSeconds(5);
        game.Host.Frames(3);
        Assert.Equal("In 00:00:00!", texts[^1]);
        Assert.Equal(1, ends);
    }
}
