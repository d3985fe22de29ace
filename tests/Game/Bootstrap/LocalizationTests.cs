using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class LocalizationTests
{
    /// <summary>Languages that are still being translated: what they lack may stay in English.</summary>
    private static readonly string[] Begun = [];

    [Fact]
    public void Languages_stand_in_a_circle()
    {
        using var game = new TestGame();
        using var provider = new LanguageProvider();
        List<string> raised = [];
        provider.OnLanguageCodeChanged += new EventSink<string>(raised.Add);
        provider.OnLanguageCodeChanged_ISO_639_1 += new EventSink<string>(raised.Add);

        foreach (var (language, next) in Terms.Languages.Zip([.. Terms.Languages.Skip(1), Terms.Languages[0]]))
        {
            Terms.Language = language;
            provider.NextLanguage();
            Assert.Equal(next, Terms.Language);
            Assert.Equal([next, next[..2]], raised);
            provider.PreviousLanguage();
            Assert.Equal(language, provider.GetLanguageCode());
            raised.Clear();
        }

        // One that is not on offer counts as the first.
        Terms.Language = "eo";
        provider.NextLanguage();
        Assert.Equal(Terms.Languages[1], Terms.Language);
    }

    [Fact]
    public void Every_text_is_there_in_all_languages_with_the_same_parameters()
    {
        using var game = new TestGame();
        Assert.Equal(Enum.GetNames<AvailableLanguageCodes>().Select(name => name.Replace('_', '-')), Terms.Languages);
        List<string> faults = [];
        foreach (var term in Terms.All)
        {
            var english = Terms.Translate(term, "en-GB", applyParameters: false);
            if (english.Length == 0) faults.Add($"{term} is missing in en-GB.");
            foreach (var language in Terms.Languages)
            {
                var text = Terms.Translate(term, language, applyParameters: false);
                if (!ParametersOf(text).SequenceEqual(ParametersOf(english))) faults.Add($"{term} has other parameters in {language}: {text}");
                // A word or two may well be the same in another language.
                if (!language.StartsWith("en") && !Begun.Contains(language) && text == english && english.Split(' ').Count(word => word.All(char.IsAsciiLetter)) > 2)
                    faults.Add($"{term} is missing in {language}.");
            }

            // In another script no text is the same.
            if (Terms.Translate(term, "ru", applyParameters: false) == english && english.Any(char.IsAsciiLetterLower)
                && !term.StartsWith("MultiMetaGame/TAB_JOURNEY_LEVEL"))
                faults.Add($"{term} is missing in ru.");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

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

    [Theory]
    [InlineData("fr", 1, "1er mars")]
    [InlineData("fr", 2, "2 mars")]
    public void The_first_of_a_month_has_a_number_of_its_own(string language, int day, string text)
    {
        using var game = new TestGame();
        Terms.Language = language;
        var node = TestGame.Spawn("""<Node size="100,50"><Text /><LocalisedLabel /></Node>""");
        LocalizationHelper.SetDayTerm(node.Get<LocalisedLabel>()!, new(2026, 3, day), isShort: false);
        Assert.Equal(text, node.Get<Text>()!.Content);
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
