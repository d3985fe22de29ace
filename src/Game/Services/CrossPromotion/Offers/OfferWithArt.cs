using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IOfferWithArtController : ISpawnedOffer
{
    void Show(IOfferWithArtView view, CrossPromoOffer offer);
}

/// <summary>Invites to the daily picture of a sister game.</summary>
[AutoRegisterController]
public sealed class OfferWithArtController : OfferController, IOfferWithArtController
{
    public void Show(IOfferWithArtView view, CrossPromoOffer offer)
    {
        Own(view);
        if (CheckType(offer, OfferType.DailyPictureClaimSmallTile)) SpawnDailyPictureClaimSmallTile(view, offer);
        OVL.Info($"Successfully initialized OfferWithArtView {offer.OfferType} for {offer.ApplicationInfo.FullName}");
        RunFlowOnTap(view, offer);
    }

    private void SpawnDailyPictureClaimSmallTile(IOfferWithArtView view, CrossPromoOffer offer)
    {
        using var factory = new OfferFactory();
        if (factory.CreateDailyPictureClaimSmallTileOffer(offer) is not { } daily) return;

        var material = Own(factory.GetMaterialForOffer(offer));
        Download(daily.DailyTextureUrl, picture => view.SetMainTexture(picture, material));
        Fill(view, offer.ApplicationInfo, daily.ActionButtonTerm, daily.AppName, daily.DescriptionTerm, daily.GradientColors);
    }
}

public interface IOfferWithArtView : ITiltedOfferView
{
    void DownloadButtonClicked();
    void SetMainTexture(ArtPreviewSetup? preview);
    void SetMainTexture(Optional<Texture> picture, Material? material);

    /// <summary>Only this game's own tile has a coloured button, and only while something is to be done.</summary>
    void UseColoredButton(bool isColored);
}

public sealed class OfferWithArtView : TiltedOfferView, IOfferWithArtView
{
    [Field] private RawImage _artImage = null!;
    [Field] private Node _softButton = null!;
    [Field] private Node _coloredButton = null!;
    [Field] private LocalisedLabel _coloredButtonText = null!;

    public void DownloadButtonClicked() => OnActionButtonClicked.Invoke();

    public override void SetActionTerm(string term) => base.SetActionTerm(_coloredButtonText.Term = term);

    public void SetMainTexture(ArtPreviewSetup? preview)
    {
        if (preview is null) return;

        ShowLoaded();
        preview.Apply(_artImage, skipTheme: true);
    }

    public void SetMainTexture(Optional<Texture> picture, Material? material)
    {
        if (picture.HasValue && material != null) _artImage.SharedMaterial = material;
        ShowPicture(_artImage, picture);
    }

    public void UseColoredButton(bool isColored)
    {
        _softButton.SetActive(!isColored);
        _coloredButton.SetActive(isColored);
    }
}
