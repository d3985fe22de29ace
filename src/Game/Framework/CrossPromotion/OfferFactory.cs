using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.Framework;

public sealed record SmallTileAppOpenerOffer(string ActionButtonTerm, string CrossPromoImageUrl);

public sealed record DailyPictureClaimSmallTileOffer(
    string ActionButtonTerm, string DescriptionTerm, string DailyTextureUrl, string SectionTitleTerm, string AppName, GradientColors GradientColors)
{
    public bool IsClaimed { get; set; }
}

public sealed record FeaturedGalleryBigTileOffer(
    string ActionButtonTerm, string DescriptionTerm, string GalleryTextureUrl, string SectionTerm, string AppName, GradientColors GradientColors);

/// <summary>Gives the fields of an offer their meaning. An offer of another type, or one that lacks a field, gives none.</summary>
public class OfferFactory : OrvaneObject
{
    private readonly IAppOpener? _appOpener = Orl.Get<IAppOpener>();

    public SmallTileAppOpenerOffer? CreateSmallTileAppOpenerOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.SmallTileAppOpener, "SmallTileAppOpener") is { } fields
            ? new(fields[IsInstalled(offer) ? "ActionButtonTermOpen" : "ActionButtonTermDownload"], fields["CrossPromoImageUrl"])
            : null;

    public DailyPictureClaimSmallTileOffer? CreateDailyPictureClaimSmallTileOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.DailyPictureClaimSmallTile, nameof(DailyPictureClaimSmallTileOffer)) is { } fields
            ? new(fields[IsInstalled(offer) ? "ActionButtonTermClaimDaily" : "ActionButtonTermDownloadDaily"], fields["DailyDescriptionTerm"],
                fields["DailyImageURL"], fields["DailySectionTitleTerm"], offer.ApplicationInfo.ShortName ?? "", ReadGradient(fields))
            {
                IsClaimed = fields["Claimed"] == "true",
            }
            : null;

    public FeaturedGalleryBigTileOffer? CreateFeaturedGalleryClaimBigTileOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.FeaturedGalleryBigTile, nameof(FeaturedGalleryBigTileOffer)) is { } fields
            ? new(fields[IsInstalled(offer) ? "ActionButtonTermClaim" : "ActionButtonTermDownload"], fields["DescriptionTerm"],
                fields["FeaturedGalleryURL"], fields["SectionTitleTerm"], offer.ApplicationInfo.ShortName ?? "", ReadGradient(fields))
            : null;

    public bool CheckRequiredFields(CrossPromoOffer offer)
    {
        if (RequiredFieldsDefinition.RequiredFieldsDefinitions.TryGetValue(offer.OfferType, out var names))
            return names.All(offer.RequiredFields.ContainsKey);

        OVL.Warning($"Required fields for type {offer.OfferType} not found");
        return false;
    }

    private Dictionary<string, string>? Read(CrossPromoOffer offer, OfferType acceptedType, string targetName)
    {
        if (offer.OfferType != acceptedType) OVL.Error($"Offer {offer.OfferType} cannot be converted to {targetName}");
        else if (!CheckRequiredFields(offer)) OVL.Warning($"Offer {offer.OfferType} integrity check failed");
        else return offer.RequiredFields;

        return null;
    }

    private bool IsInstalled(CrossPromoOffer offer) => _appOpener?.IsAppInstalled(offer.ApplicationInfo) == true;

    // The backend names the colours by their own lightness: the light ones are those of the dark theme.
    private static GradientColors ReadGradient(Dictionary<string, string> fields) => new(
        ReadColor(fields["GradientColorLeftLight"], new Color(0.71f, 0.91f, 1f)),
        ReadColor(fields["GradientColorRightLight"], new Color(0.31f, 0.63f, 0.95f)),
        ReadColor(fields["GradientColorLeftDark"], new Color(0.13f, 0.42f, 0.71f)),
        ReadColor(fields["GradientColorRightDark"], new Color(0.29f, 0.73f, 0.92f)));

    private static Color ReadColor(string text, Color usual) => Color.TryParse(text, out var color) ? color : usual;
}
