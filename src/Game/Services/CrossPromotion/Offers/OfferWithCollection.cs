using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IOfferWithCollectionController : ISpawnedOffer
{
    void Show(IOfferWithCollectionView view, CrossPromoOffer offer);
}

/// <summary>Invites to a collection of a sister game.</summary>
[AutoRegisterController]
public sealed class OfferWithCollectionController : OfferController, IOfferWithCollectionController
{
    public void Show(IOfferWithCollectionView view, CrossPromoOffer offer)
    {
        Own(view);
        if (CheckType(offer, OfferType.FeaturedGalleryBigTile)) SpawnFeaturedGalleryBigTile(view, offer);
        OVL.Info($"Successfully initialized OfferWithCollectionView {offer.OfferType} for {offer.ApplicationInfo.FullName}");
        RunFlowOnTap(view, offer);
    }

    private void SpawnFeaturedGalleryBigTile(IOfferWithCollectionView view, CrossPromoOffer offer)
    {
        using var factory = new OfferFactory();
        if (factory.CreateFeaturedGalleryClaimBigTileOffer(offer) is not { } gallery) return;

        Download(gallery.GalleryTextureUrl, view.SetMainTexture);
        Fill(view, offer.ApplicationInfo, gallery.ActionButtonTerm, gallery.AppName, gallery.DescriptionTerm, gallery.GradientColors);
    }
}

public interface IOfferWithCollectionView : ITiltedOfferView
{
    void ActionButtonClicked();
    void SetMainTexture(Optional<Texture> picture);
}

public sealed class OfferWithCollectionView : TiltedOfferView, IOfferWithCollectionView
{
    [Field] private RawImage _galleryImage = null!;

    public void ActionButtonClicked() => OnActionButtonClicked.Invoke();

    public void SetMainTexture(Optional<Texture> picture) => ShowPicture(_galleryImage, picture);
}
