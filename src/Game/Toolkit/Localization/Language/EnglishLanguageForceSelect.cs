using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>Starts half of the new players in English where the makers wish to see what the translations are worth.</summary>
public class EnglishLanguageForceSelect
{
    private const string HasSelectedLanguageExperiment_KEY = "HasSelectedLanguageExperiment_KEY";
    private const float EnglishProbability = 0.5f;

    public EnglishLanguageForceSelect()
    {
        if (Orl.Get<IConfigurationProvider>()!.CreateConfig<MakersWishesConfig>().StartsSomeInEnglish) TryChoose();
        if (!DBs.BuildSettingsDB.LocalizationsEnabled) Terms.Language = "en-GB";
    }

    private static void TryChoose()
    {
        // Whoever names a language at the start, or has set one in a sister game, has chosen already.
        if (Device.IsLanguageGiven || Terms.IsLanguageChosen || Preferences.Has(HasSelectedLanguageExperiment_KEY) || !Orl.Get<IIsNewUserProvider>()!.IsNewUser) return;

        var defaultLanguage = Terms.Language;
        if (BoolMethods.RandomBool(EnglishProbability))
        {
            Terms.Language = "en-US";
            Other.LocalizationsImpactExperiment.ForceEnglishUS.LogEvent(defaultLanguage);
        }
        else
        {
            Other.LocalizationsImpactExperiment.DefaultLanguage.LogEvent(defaultLanguage);
        }

        Preferences.SetText(HasSelectedLanguageExperiment_KEY, "Selected");
    }
}
