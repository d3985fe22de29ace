using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Gives a new player the first collections.</summary>
public interface INewUserContentUnlocker
{
    /// <summary>Those that were given at this start for being featured; none for a player who is not new.</summary>
    List<IUnlockableContentCollection> GetFeaturedContent();
}

/// <inheritdoc cref="INewUserContentUnlocker"/>
public class NewUserContentUnlocker : OrvaneObject, INewUserContentUnlocker
{
    private const string FeaturedSource = "Featured";
    private const string OfferSource = "Offer";

    [Inject] private readonly IIsNewUserProvider _isNewUserProvider = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IWelcomePack _welcomePack = null!;
    [Inject] private readonly NewUserContentUnlockerConfig _unlockerConfig;
    private readonly List<IUnlockableContentCollection> _featuredGalleries = [];

    /// <param name="offerGalleryId">What the backend has named so far; without one it is asked once more.</param>
    public NewUserContentUnlocker(string? offerGalleryId)
    {
        if (!_isNewUserProvider.IsNewUser) return;

        UnlockFeaturedContent();
        if (offerGalleryId is not null) UnlockOfferGallery(offerGalleryId);
        else Async.Run(AskForOfferGallery);
    }

    [LogEvent("FeaturedContent", "Unlocked", ["CollectionId", "source"])]
    public OrvaneEventSource<string, string> OnFeatureContentUnlocked { get; set; } = new();

    [LogEvent("FeaturedContent", "FailedToUnlock", ["CollectionId", "source"])]
    public OrvaneEventSource<string, string> OnFeatureContentFailedToUnlock { get; set; } = new();

    private IEnumerable<IUnlockableContentCollection> MainCollections => _userState.PlayableContent.MainContent.Collections;

    public List<IUnlockableContentCollection> GetFeaturedContent() => _featuredGalleries;

    private void UnlockFeaturedContent()
    {
        _featuredGalleries.AddRange(MainCollections.Where(collection => _unlockerConfig.FeaturedContentCollectionsIds.Contains(collection.Id)));
        var wasAnyUnlocked = MainCollections.Any(collection => collection.IsUnlocked);

        using var claim = CreateUseCase<IClaimCollection>();
        foreach (var collection in _featuredGalleries)
        {
            claim.Claim(collection, ClaimSource.FeaturedContent);
            OnFeatureContentUnlocked.Invoke(collection.Id, FeaturedSource);
        }

        if (!wasAnyUnlocked) UnlockStartCollections(claim);
    }

    private void UnlockStartCollections(IClaimCollection claim)
    {
        for (var given = 0; given < _unlockerConfig.NumberOfCollectionsUnlockedOnStart; given++)
        {
            if (MainCollections.FirstOrDefault(CanBeStartCollection) is not { } collection)
            {
                OVL.Warning($"The library has only {given} of {_unlockerConfig.NumberOfCollectionsUnlockedOnStart} collections to start with.");
                return;
            }

            claim.Claim(collection, ClaimSource.UnlockedOnStart);
        }
    }

    private bool CanBeStartCollection(IUnlockableContentCollection collection) =>
        !collection.IsUnlocked && !collection.IsPremiumOnly() && !collection.IsCallToAction()
        && !_welcomePack.GetWelcomePackCollectionIDs().Contains(collection.Id);

    private async Task AskForOfferGallery()
    {
        using var downloader = new OfferGalleryDownloader();
        if (await Async.WaitFor(downloader.StartDownloadingFeaturedGalleryFromOffer()) is { } galleryId) UnlockOfferGallery(galleryId);
    }

    private void UnlockOfferGallery(string galleryId)
    {
        if (MainCollections.Find(galleryId) is not { } collection)
        {
            OVL.Error("Gallery id not found in content " + galleryId);
            OnFeatureContentFailedToUnlock.Invoke(galleryId, OfferSource);
            return;
        }

        using var claim = CreateUseCase<IClaimCollection>();
        claim.Claim(collection, ClaimSource.FeaturedContentFromOffer);
        OnFeatureContentUnlocked.Invoke(galleryId, OfferSource);
        OVL.Info("Featured gallery from offer unlocked: " + galleryId);
    }
}

[AutoRegister]
public class NewUserContentUnlockerService : OrvaneService<INewUserContentUnlocker>
{
    private string? _result;

    public override Type[] Interfaces { get; } = [typeof(INewUserContentUnlocker)];

    public override bool ShouldAutoStart { get; set; } = true;

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        using var downloader = new OfferGalleryDownloader();
        _result = await downloader.StartDownloadingFeaturedGalleryFromOffer();
    }

    protected override void OnStart() => Service = new NewUserContentUnlocker(_result);
}
