/*
 * Puts one offer into the section below the next art. The component connects the section's view to
 * the controller and gives it a second spawner that works inside that view. `ShowElement` picks a
 * tile by the offer's type and has the factory turn the raw offer into a typed one. Only on
 * success does it fill the section, create the tile's component and start the downloads. The
 * caller can then wait for the button through the same controller.
 */
using Orvane.BusinessLogic;

namespace Orvane.Services;

/// <summary>The place below the next art for one offer of a sister game.</summary>
public interface ICrossPromoSectionComponent : IDisposable
{
    void Initialize(ISectionsSpawner sectionsSpawner);
    ICrossPromoSectionController Controller { get; }
}

public interface ICrossPromoSectionController : IDisposable
{
    void MoveToTop();
    /// <summary>
    /// Has to run before the section is moved, filled or waited on, since those calls use the view
    /// and the spawner without a null check.
    /// </summary>
    void Initialize(ICrossPromoSectionView view, ISectionsSpawner sectionsSpawner);

    /// <returns>False for an offer that has no tile here, or lacks something.</returns>
    bool ShowElement(CrossPromoOffer crossPromoOffer);

    Task WaitForCrossPromoButtonClick();
}

/// <inheritdoc cref="ICrossPromoSectionComponent"/>
[AutoRegisterComponent]
public class CrossPromoSectionComponent()
    : SectionComponent<ICrossPromoSectionView, ICrossPromoSectionController>("Prefabs/Popups/CrossPromoSection"), ICrossPromoSectionComponent
{
    /// <summary>
    /// Built over the section's own view, so that tiles land in its `SpawnHolder` and not beside
    /// the section.
    /// </summary>
    [AutoDispose] private SectionsSpawner? _sectionsSpawner;

    protected override void Connect(ICrossPromoSectionView view) => Controller.Initialize(view, _sectionsSpawner = new SectionsSpawner(view));
}

[AutoRegisterController]
public class CrossPromoSectionController : OfferPicturesController, ICrossPromoSectionController
{
    [AutoDispose] private readonly OfferFactory _offerFactory = new();
    /// <summary>
    /// One call of `ShowElement` fills at most one of the three tile fields, the one that matches
    /// the offer's type.
    /// </summary>
    [AutoDispose] private ISmallTileOfferComponent? _smallTileOfferComponent;
    [AutoDispose] private IArtTileOfferComponent? _artTileOfferComponent;
    [AutoDispose] private IGalleryTileOfferComponent? _galleryTileOfferComponent;
    private ICrossPromoSectionView _crossPromoSectionView = null!;
    private ISectionsSpawner _sectionsSpawner = null!;

    public void MoveToTop() => _crossPromoSectionView.MoveToTop();

    public void Initialize(ICrossPromoSectionView view, ISectionsSpawner sectionsSpawner) =>
        (_crossPromoSectionView, _sectionsSpawner) = (view, sectionsSpawner);

    /// <summary>
    /// Three offer types have a tile here; `BigTileAppOpener`, for example, falls to the default
    /// case and gives false.
    /// </summary>
    public bool ShowElement(CrossPromoOffer crossPromoOffer)
    {
        var isShown = crossPromoOffer.OfferType switch
        {
            OfferType.FeaturedGalleryBigTile => ShowGalleryTile(crossPromoOffer),
            OfferType.DailyPictureClaimSmallTile => ShowArtTile(crossPromoOffer),
            OfferType.SmallTileAppOpener => ShowSmallTile(crossPromoOffer),
            _ => false,
        };
        // A refused offer leaves the section untouched: each helper returns false before its first
        // call to the view, so the button is not shown and no icon is fetched.
        if (!isShown) return false;

        _crossPromoSectionView.SetApp(crossPromoOffer.ApplicationInfo);
        // The icon arrives later. True therefore means that the section has been filled, not that
        // its pictures are there.
        Download(crossPromoOffer.ApplicationInfo.IconUrl, _crossPromoSectionView.SetIcon);
        return true;
    }

    public Task WaitForCrossPromoButtonClick() => _crossPromoSectionView.WaitForCrossPromoButtonClick();

    private bool ShowGalleryTile(CrossPromoOffer offer)
    {
        // Null means that no gallery offer could be made from the fields, and nothing has been
        // shown yet.
        if (_offerFactory.CreateFeaturedGalleryClaimBigTileOffer(offer) is not { } gallery) return false;

        _crossPromoSectionView.ShowActionButton(gallery.ActionButtonTerm);
        _crossPromoSectionView.SetSectionTermWithParameter(gallery.SectionTerm, offer.ApplicationInfo.GetShownName());
        _galleryTileOfferComponent = CreateComponent<IGalleryTileOfferComponent>();
        // The order matters: `Initialize` connects the tile's view to its controller, and `Show`
        // uses that view straight away.
        _galleryTileOfferComponent.Initialize(_sectionsSpawner);
        _galleryTileOfferComponent.Controller.Show(offer.ApplicationInfo.LogoUrl, gallery.GalleryTextureUrl, gallery.GradientColors);
        return true;
    }

    private bool ShowArtTile(CrossPromoOffer offer)
    {
        if (_offerFactory.CreateDailyPictureClaimSmallTileOffer(offer) is not { } daily) return false;

        _crossPromoSectionView.ShowActionButton(daily.ActionButtonTerm);
        // The title term gets the game's shown name as its parameter, as for the gallery.
        _crossPromoSectionView.SetSectionTermWithParameter(daily.SectionTitleTerm, offer.ApplicationInfo.GetShownName());
        _artTileOfferComponent = CreateComponent<IArtTileOfferComponent>();
        _artTileOfferComponent.Initialize(_sectionsSpawner);
        _artTileOfferComponent.Controller.Show(offer.ApplicationInfo.LogoUrl, daily.DailyTextureUrl, daily.GradientColors);
        return true;
    }

    private bool ShowSmallTile(CrossPromoOffer offer)
    {
        if (_offerFactory.CreateSmallTileAppOpenerOffer(offer) is not { } opener) return false;

        // This tile sets no section title, so the label keeps what it had.
        _crossPromoSectionView.ShowActionButton(opener.ActionButtonTerm);
        _smallTileOfferComponent = CreateComponent<ISmallTileOfferComponent>();
        _smallTileOfferComponent.Initialize(_sectionsSpawner);
        _smallTileOfferComponent.Controller.Show(offer.ApplicationInfo.LogoUrl, opener.CrossPromoImageUrl);
        return true;
    }
}
