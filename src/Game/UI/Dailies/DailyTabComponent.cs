using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.UI;

public interface IDailyTabComponent : ITabComponent;

/// <summary>The pictures of this month, the newest first, and below them the months before.</summary>
[AutoRegisterComponent]
public sealed class DailyTabComponent() : TabComponent<IDailyTabView>(TabType.Daily), IDailyTabComponent
{
    protected override ITabController CreateController(IDailyTabView view) => CreateController<IDailyTabController>(view);
}

public interface IDailyTabController : ITabController<IDailyTabView>;

[AutoRegisterController]
public sealed class DailyTabController : TabController<IDailyTabView>, IDailyTabController
{
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IDailyTabOpenUpdater _tabOpenUpdater = null!;

    private ArtAndCollectionForTabPersistence _persistence = null!;

    /// <summary>Today's art waits for its claim.</summary>
    public OrvaneEventSource OnReminderShowRequested { get; set; } = new();

    public OrvaneEventSource OnReminderHideRequested { get; set; } = new();
    private IUnlockableContentCollections Dailies => _userState.PlayableContent.Daily;

    public override void ReactivateTab(Intent? intent)
    {
        View.Reactivate();
        OpenTab(intent);
    }

    protected override void InitializeView()
    {
        _persistence = new(ArtPreview, CollectionPreview);
        View.Initialize(ArtPreview, HeaderSubBar.GetBarHeight(), CollectionPreview, HeaderSubBar);
        var now = _validDateTime.CurrentLocalDateTime;
        var months = Dailies.Collections.ToLookup(month => (month.ReleaseDate.Year, month.ReleaseDate.Month) == (now.Year, now.Month));
        List<IPlayableContentItem> arts =
            [.. months[true].SelectMany(month => month.Items).Where(art => art.ReleaseDate().Date <= now.Date).OrderByDescending(art => art.ReleaseDate())];
        List<IPlayableContentCollection> collections = [.. months[false].Where(month => month.ReleaseDate <= now).OrderByDescending(month => month.ReleaseDate)];
        var isDayUncertain = !_validDateTime.IsValid && now.Date != _dateProvider.UtcNow.Date;
        View.Spawn(arts, collections, spawnDownloadTile: isDayUncertain || arts.Count + collections.Count == 0);
        GetDependency<IDaily>().TryClaimForNewUser();
        RemindOfToday();
        // Midnight may pass while the list is looked at, or while another tab is: then the next visit makes a new one.
        GetDependency<IContentUnlockStateManager>().OnUnlockStateRefreshComplete += CreateHandler(() =>
        {
            if (IsTabOpen) GetDependency<IUserDailyRefresh>().OnChangedTabToDaily();
            else if (!now.IsSameDay(_validDateTime.CurrentLocalDateTime)) Async.RunAfterFrame(ForgetClosedTab);
        });
    }

    protected override void Open(Intent? intent)
    {
        _tabOpenUpdater.OnTabOpen();
        Header.Show();
        View.Open();
        GetDependency<IUserDailyRefresh>().OnChangedTabToDaily();
        if (intent is not null) OpenWanted(intent);
        else if (WasClosed) _persistence.Restore(collection => View.OpenCollection(collection, true, false), art => View.OpenArt(art, showInstant: true));
        if (!IsTabOpen && !ArtPreview.IsAnyArtOpened && Dailies.AllItems.TodayDaily() is { } today && IsToClaim(today)) View.ScrollToNewest();
    }

    protected override void Close()
    {
        _persistence.Store();
        View.Close();
        Header.Hide();
    }

    private static bool IsToClaim(IPlayableContentItem art) => art.GetLockType() == ArtLockType.DailyToClaim;

    private void ForgetClosedTab()
    {
        if (!IsTabOpen) GetDependency<ITabsManager>().CloseTab(TabType.Daily);
    }

    private void OpenWanted(Intent intent)
    {
        if (Dailies.Collections.FirstOrDefault(month => month.Id == intent.GetElement(Intent.OpenCategory)) is { } collection)
            View.OpenCollection(collection, showInstantly: true, intent.GetElement(Intent.SkipBackButtonAction) == "true");
        else if (Dailies.AllItems.FirstOrDefault(day => day.Id == intent.GetElement(Intent.OpenArt)) is { } art) View.OpenArt(art, showInstant: true);
    }

    private void RemindOfToday()
    {
        if (Dailies.AllItems.TodayDaily() is not { } today || !IsToClaim(today)) return;

        OnReminderShowRequested.Invoke();
        var watching = new HandlersReleaseTrigger();
        today.OnChanged += CreateHandler<IPlayableContentItem>(art =>
        {
            if (IsToClaim(art)) return;

            watching.ReleaseAll();
            OnReminderHideRequested.Invoke();
        }, watching);
    }
}

/// <summary>Keeps what is open in a tab while the player is in another one: a collection, an art, or an art in a collection.</summary>
public sealed class ArtAndCollectionForTabPersistence(IArtPreviewComponent artPreview, ICollectionPreviewComponent collectionPreview)
{
    private IPlayableContentCollection? _collection;
    private IPlayableContentItem? _art;

    public void Store()
    {
        _art = artPreview.IsAnyArtOpened ? artPreview.OpenedArt : null;
        if (collectionPreview.IsOpened()) _collection = collectionPreview.OpenedCollection;
        else if (_art?.Collection.Id != _collection?.Id) _collection = null;
    }

    public void Restore(Action<IPlayableContentCollection> openCollection, Action<IPlayableContentItem> openArt)
    {
        if (_collection is not null) openCollection(_collection);
        if (_art is null) return;

        if (_collection is null) openArt(_art);
        else collectionPreview.OpenArt(_art);
    }
}
