using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <summary>All arts that the library shows. Each look at a list is as things are at that moment.</summary>
public interface IPlayableContent
{
    IUnlockableContentCollections MainContent { get; }

    /// <summary>What the player gets to by gifts, coupons and offers only.</summary>
    IUnlockableContentCollections HiddenContent { get; }

    IUnlockableContentCollections Daily { get; }

    /// <summary>The player's workshop.</summary>
    IVezoder Vezoder { get; }

    /// <summary>Those of the main content and the dailies.</summary>
    IEnumerable<IPlayableContentItem> AllItems { get; }
}

/// <inheritdoc cref="IPlayableContent"/>
public class PlayableContent(LegacyAccessCache cache, ICoreUpdateSuppressListener suppressListener, IUserState userState) : OrvaneObject, IPlayableContent
{
    [Inject] private readonly IContentInfosProvider _contentInfosProvider = null!;
    private PlayableContentCollections mainCollections = null!;
    private PlayableContentCollections daily = null!;
    private UnlockableContentCollectionsFiltered mainContent = null!;
    private UnlockableContentCollectionsFiltered hiddenContent = null!;
    private Vezoder vezoder = null!;

    public IUnlockableContentCollections MainContent => mainContent;
    public IUnlockableContentCollections HiddenContent => hiddenContent;
    public IUnlockableContentCollections Daily => daily;
    public IVezoder Vezoder => vezoder;
    public IEnumerable<IPlayableContentItem> AllItems => MainContent.AllItems.Concat(Daily.AllItems);

    /// <summary>The user state has to hold this object already: the workshop looks for it there.</summary>
    public void Initialize()
    {
        var catalogue = _contentInfosProvider.GetFilteredContent();
        mainCollections = new(cache, suppressListener, catalogue.NormalAndEventCollections, PlayableCollectionType.Regular);
        mainContent = new(mainCollections, ContentVisibility.Available);
        hiddenContent = new(mainCollections, ContentVisibility.Hidden);
        daily = new(cache, suppressListener, catalogue.DailyCollections, PlayableCollectionType.Daily);
        vezoder = new Vezoder(userState);
    }

    protected override void OnDispose()
    {
        mainContent.Dispose();
        daily.Dispose();
        vezoder.Dispose();
        hiddenContent.Dispose();
        mainCollections.Dispose();
        base.OnDispose();
    }
}
