namespace Orvane.Framework.Localization.Common;

/// <summary>Builds the names of terms that belong to content.</summary>
public static class LocalizationTermsHelper
{
    public static string GetCollectionTitleTerm(string collectionId) => "GalleriesTitles/" + collectionId;

    public static string GetTooltipLocalizaionTerm(string id) => "Tooltips/" + id;
}
