/*
 * Maps offer types to the names of their fields, so a type asks for one more field as soon as its
 * array names it.
 */
namespace Orvane.Services;

/// <summary>The fields that each type of offer must carry, in the order and spelling in which the backend is asked for them.</summary>
public sealed class RequiredFieldsDefinition
{
    /// <summary>
    /// Shared by the two tiles with a gradient. The spread copies the four names in this order into
    /// each list: five own names and these four make nine for `FeaturedGalleryBigTile`.
    /// </summary>
    private static readonly string[] Gradient = ["GradientColorLeftLight", "GradientColorRightLight", "GradientColorLeftDark", "GradientColorRightDark"];

    /// <summary>
    /// The indexer throws for a type without an entry, so use `TryGetValue` where a type may be
    /// absent. `InstalButtonTerm` stands in two lists; it is a key, and another spelling would ask
    /// for another field.
    /// </summary>
    public IReadOnlyDictionary<OfferType, string[]> RequiredFieldsDefinitions { get; } = new Dictionary<OfferType, string[]>
    {
        [OfferType.DailyPictureClaimSmallTile] =
        [
            "ActionButtonTermClaimDaily", "ActionButtonTermDownloadDaily", "DailyDescriptionTerm", "DailyImageURL", "DailySectionTitleTerm",
            .. Gradient, "Claimed", "ExternalMaterial", "TintFactor", "Action",
        ],
        [OfferType.BigTileAppOpener] = ["ActionButtonTermDownload", "DescriptionTerm", "BigPromoArtUrl"],
        [OfferType.BonusClaimSmallTile] =
            ["BonusClaimButtonTerm", "ActionButtonTermDownload", "CoinsAmountToClaim", "ExpAmountToClaim", "IsGalleryToClaim", "Action"],
        [OfferType.InstallBonusSmallTile] = ["InstalButtonTerm", "LotusAmountToGet"],
        [OfferType.SmallTileAppOpener] = ["ActionButtonTermOpen", "ActionButtonTermDownload", "CrossPromoImageUrl"],
        [OfferType.FeaturedGalleryBigTile] =
            ["ActionButtonTermClaim", "ActionButtonTermDownload", "DescriptionTerm", "FeaturedGalleryURL", "SectionTitleTerm", .. Gradient],
        [OfferType.DailyAndClaimBonusMicro] = ["IsBonusToClaim", "IsDailyToClaim", "InstalButtonTerm", "ActionButtonTermOpen"],
    };
}
