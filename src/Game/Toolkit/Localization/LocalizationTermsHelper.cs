/*
 * Builds translation terms of the form category/name from ids, and asks Terms whether they exist.
 * The methods that only join strings do not check the result; a caller who needs to know uses
 * IsTermAvailable or IsTermForArtAvailable. Invitations are drawn at random from the terms found
 * in their category.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The terms of what has an id.</summary>
public static class LocalizationTermsHelper
{
    private const string ArtsCategory = "ArtsDesc";
    private const string InvitationCategory = "SimpleInvitePopup";

    public static bool IsTermAvailable(string fullTerm) => Terms.Has(fullTerm);

    public static bool IsTermAvailable(string category, string term) => Terms.Has($"{category}/{term}");

    public static string GetSurveyAnswerTerm(string answer) => "Survey/" + answer;

    public static string GetTooltipLocalizaionTerm(string tooltipId) => "Tooltips/" + tooltipId;

    public static string GetEmptyTerm() => "Common/empty_term";

    public static string GetCollectionTitleTerm(string collectionId) => "GalleriesTitles/" + collectionId;

    public static string GetCollectionDescriptionTerm(string collectionId) => "GalleriesDesc/" + collectionId;

    /// <summary>
    /// The id "cat" gives "ArtsDesc/cat". IsTermForArtAvailable tests the same string, so the two
    /// must keep sharing the category.
    /// </summary>
    public static string GetTermForArt(string artId) => $"{ArtsCategory}/{artId}";

    public static bool IsTermForArtAvailable(string artId) => IsTermAvailable(ArtsCategory, artId);

    /// <summary>The terms of the category that hold the text anywhere, not only at their end.</summary>
    public static List<string> GetTermsWithGivenSuffixFromCategory(string category, string suffix) =>
        [.. Terms.GetCategory(category).Select(name => $"{category}/{name}").Where(term => term.Contains(suffix, StringComparison.Ordinal))];

    public static string GetSimpleInvitePopupRandomInvitationTextTerm() => GetRandomInvitationTerm("inv_text_");

    /// <summary>
    /// Unlike the popup method above, it returns translated text and not a term, with the
    /// parameters not applied.
    /// </summary>
    public static string GetRandomShareInvitationTextTranslation() =>
        Terms.Translate(GetRandomInvitationTerm("share_text_"), applyParameters: false);

    public static string GetCloudStatusTerm(bool isAuthenticated) =>
        "CloudStatusPopup/" + (isAuthenticated ? "signed_in" : "signed_out");

    /// <summary>
    /// The number is appended without padding or a range check: 3 gives "Months/month_3".
    /// </summary>
    public static string GetMonthTerm(int month) => "Months/month_" + month;

    public static string GetShortMonthTerm(int month) => "Months/month_short_" + month;

    private static string GetRandomInvitationTerm(string kind)
    {
        var terms = GetTermsWithGivenSuffixFromCategory(InvitationCategory, kind);
        // A random pick needs at least one element, so without a match the empty term is returned.
        return terms.Count > 0 ? terms.RandomElement() : GetEmptyTerm();
    }
}
