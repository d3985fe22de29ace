using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The texts of arts and collections in the player's language.</summary>
public static class LocalizationHelper
{
    public static bool AreArtDescriptionsAvailableInLanguage(string languageCode) => languageCode is "en-GB" or "en-US";

    public static bool IsArtDescriptionAvailable(string languageCode, string artId) => LocalizationTermsHelper.IsTermForArtAvailable(artId);

    public static string GetArtDescriptionLocalization(string languageCode, string artId) => Translate(LocalizationTermsHelper.GetTermForArt(artId));

    public static string GetTooltipLocalization(string tooltipId) => Translate(LocalizationTermsHelper.GetTooltipLocalizaionTerm(tooltipId));

    public static string GetNotificationLacalization(string notificationId) => Translate("Notifications/" + notificationId);

    /// <summary>A month of daily pictures is called by its month and year.</summary>
    public static void SetCollectionTitleTerm(LocalisedLabel label, IPlayableContentCollection collection)
    {
        // The same label may have told a day before.
        label.Prefix = "";
        (label.Term, label.Suffix) = GetTitle(collection);
    }

    /// <inheritdoc cref="SetCollectionTitleTerm"/>
    public static string GetCategoryTitleTranslation(IPlayableContentCollection collection)
    {
        var (term, suffix) = GetTitle(collection);
        return Translate(term) + suffix;
    }

    /// <summary>A day of the year as the language writes it: "5 March", "5. März", "1er mars". It has to be set anew for another language.</summary>
    public static void SetDayTerm(LocalisedLabel label, DateTime date, bool isShort) =>
        (label.Prefix, label.Term, label.Suffix) = GetDay(date, isShort);

    /// <inheritdoc cref="SetDayTerm"/>
    public static string GetDayTranslation(DateTime date)
    {
        var (prefix, term, suffix) = GetDay(date, isShort: false);
        return prefix + Translate(term) + suffix;
    }

    private static (string Prefix, string Term, string Suffix) GetDay(DateTime date, bool isShort)
    {
        var day = date.Day == 1 ? Translate("Months/first_day") : $"{date.Day}";
        var aroundMonth = Translate(isShort ? "Months/day_short" : "Months/day").Replace("{1}", day).Split("{0}");
        return (aroundMonth[0], isShort ? LocalizationTermsHelper.GetShortMonthTerm(date.Month) : $"Months/month_in_date_{date.Month}", aroundMonth[^1]);
    }

    private static (string Term, string Suffix) GetTitle(IPlayableContentCollection collection) => collection.IsDaily()
        ? (LocalizationTermsHelper.GetMonthTerm(collection.ReleaseDate.Month), $" {collection.ReleaseDate.Year}")
        : (LocalizationTermsHelper.GetCollectionTitleTerm(collection.Id), "");

    private static string Translate(string term) => Terms.Translate(term, applyParameters: false);
}
