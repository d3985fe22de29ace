using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>Gives the fields of an offer their meaning. An offer of another type, or one that lacks a field, gives none.</summary>
public class OfferFactory : OrvaneObject
{
    private static readonly string[] KnownMaterials = ["OfferPictureMaterial"];

    [Inject] private readonly IAppOpener _appOpener = null!;
    private readonly RequiredFieldsDefinition _requiredFields = new();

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

    public BigTileAppOpenerOffer? CreateBigTileAppOpenerOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.BigTileAppOpener, "BigTileAppOpener") is { } fields
            ? new(fields["ActionButtonTermDownload"], fields["DescriptionTerm"], fields["BigPromoArtUrl"], offer.ApplicationInfo.ShortName ?? "")
            : null;

    public BonusClaimSmallTileOffer? CreateBonusClaimSmallTileOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.BonusClaimSmallTile, "BonusClaimSmallTile") is { } fields
            ? new(fields[IsInstalled(offer) ? "BonusClaimButtonTerm" : "ActionButtonTermDownload"], ReadAmount(fields["CoinsAmountToClaim"]),
                ReadAmount(fields["ExpAmountToClaim"]), ReadFlag(fields["IsGalleryToClaim"], usual: false))
            : null;

    public InstallBonusSmallTileOffer? CreateInstallBonusSmallTileOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.InstallBonusSmallTile, "InstallBonusSmallTile") is { } fields
            ? new(fields["InstalButtonTerm"], ReadAmount(fields["LotusAmountToGet"]))
            : null;

    public DailyAndClaimBonusOffer? CreateDailyAndClaimBonusMicroOffer(CrossPromoOffer offer) =>
        Read(offer, OfferType.DailyAndClaimBonusMicro, "DailyAndClaimBonusMicro") is { } fields
            ? new(ReadFlag(fields["IsDailyToClaim"], usual: true), ReadFlag(fields["IsBonusToClaim"], usual: true),
                fields[IsInstalled(offer) ? "ActionButtonTermOpen" : "InstalButtonTerm"])
            : null;

    /// <summary>A copy for the caller to destroy, since each tile has its own tint.</summary>
    public Material? GetMaterialForOffer(CrossPromoOffer offer)
    {
        if (!offer.RequiredFields.TryGetValue("ExternalMaterial", out var name))
        {
            OVL.Warning($"External material field not found for offer {offer.OfferType}");
            return null;
        }

        if (!KnownMaterials.Contains(name) || Assets.Load<Material>("Materials/" + name) is not { } shared)
        {
            OVL.Warning($"Material at path {name} not found for offer {offer.OfferType}");
            return null;
        }

        var material = new Material(shared);
        if (float.TryParse(offer.RequiredFields.GetValueOrDefault("TintFactor"), CultureInfo.InvariantCulture, out var tint) && float.IsFinite(tint))
            material.SetFloat("_TintFactor", tint);
        return material;
    }

    public bool CheckRequiredFields(CrossPromoOffer offer)
    {
        if (_requiredFields.RequiredFieldsDefinitions.TryGetValue(offer.OfferType, out var names))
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

    private bool IsInstalled(CrossPromoOffer offer) => _appOpener.IsAppInstalled(offer.ApplicationInfo);

    private static int ReadAmount(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    private static bool ReadFlag(string text, bool usual) => bool.TryParse(text, out var flag) ? flag : usual;

    // The backend names the colours by their own lightness: the light ones are those of the dark theme.
    private static GradientColors ReadGradient(Dictionary<string, string> fields) => new(
        ReadColor(fields["GradientColorLeftLight"], new Color(0.71f, 0.91f, 1f)),
        ReadColor(fields["GradientColorRightLight"], new Color(0.31f, 0.63f, 0.95f)),
        ReadColor(fields["GradientColorLeftDark"], new Color(0.13f, 0.42f, 0.71f)),
        ReadColor(fields["GradientColorRightDark"], new Color(0.29f, 0.73f, 0.92f)));

    private static Color ReadColor(string text, Color usual) => Color.TryParse(text, out var color) ? color : usual;
}
