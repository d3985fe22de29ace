/*
 * Typed forms of the offers, which controllers read instead of the raw fields; two of them have a
 * property that can still change after creation.
 */
using Orvane.UI;

namespace Orvane.Services;

public sealed record SmallTileAppOpenerOffer(string ActionButtonTerm, string CrossPromoImageUrl);

public sealed record BigTileAppOpenerOffer(string ActionButtonTerm, string DescriptionTerm, string BigPromoArtUrl, string AppName);

public sealed record BonusClaimSmallTileOffer(string ActionButtonTerm, int CoinsAmountToClaim, int ExpAmountToClaim, bool IsGalleryToClaim);

/// <param name="LotusAmountToClaim">Points of the journey.</param>
public sealed record InstallBonusSmallTileOffer(string ActionButtonTerm, int LotusAmountToClaim);

public sealed record DailyAndClaimBonusOffer(bool IsDailyToClaim, bool IsBonusToClaim, string ButtonTerm)
{
    /// <summary>
    /// Declared by hand to be settable, as the property made from the parameter would be init-only.
    /// The initializer carries the constructor's argument over.
    /// </summary>
    public string ButtonTerm { get; set; } = ButtonTerm;
}

public sealed record DailyPictureClaimSmallTileOffer(
    string ActionButtonTerm, string DescriptionTerm, string DailyTextureUrl, string SectionTitleTerm, string AppName, GradientColors GradientColors)
{
    /// <summary>
    /// Starts as false, since the constructor takes no such value. It counts in the record's
    /// equality: two otherwise equal offers differ once one is marked.
    /// </summary>
    public bool IsClaimed { get; set; }
}

public sealed record FeaturedGalleryBigTileOffer(
    string ActionButtonTerm, string DescriptionTerm, string GalleryTextureUrl, string SectionTerm, string AppName, GradientColors GradientColors);
