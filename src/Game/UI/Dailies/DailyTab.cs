using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>The pictures of this month, the newest first, and below them the months before.</summary>
[AutoRegisterComponent]
public sealed class DailyTabComponent() : TabComponent<DailyTabView>(TabType.Daily), IDailyTabComponent
{
    protected override ITabController CreateController(DailyTabView view) => new DailyTabController(view);
}

public sealed class DailyTabController : CollectionListTabController
{
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IDailyTabOpenUpdater _tabOpenUpdater = null!;

    public DailyTabController(DailyTabView view) : base(view)
    {
        var now = _validDateTime.CurrentLocalDateTime;
        var months = Content.Collections.ToLookup(month => (month.ReleaseDate.Year, month.ReleaseDate.Month) == (now.Year, now.Month));
        var arts = months[true].SelectMany(month => month.Items).Where(art => art.ReleaseDate().Date <= now.Date).OrderByDescending(art => art.ReleaseDate()).ToList();
        var collections = months[false].Where(month => month.ReleaseDate <= now).OrderByDescending(month => month.ReleaseDate).ToList();
        var isDayUncertain = !_validDateTime.IsValid && now.Date != _dateProvider.UtcNow.Date;
        view.Spawn(arts, collections, spawnDownloadTile: isDayUncertain || arts.Count + collections.Count == 0);
        GetDependency<IDaily>().TryClaimForNewUser();
        RemindOfToday();
    }

    /// <summary>Today's art waits for its claim.</summary>
    public OrvaneEventSource OnReminderShowRequested { get; set; } = new();

    public OrvaneEventSource OnReminderHideRequested { get; set; } = new();

    protected override IUnlockableContentCollections Content => _userState.PlayableContent.Daily;

    protected override void Open(Intent? intent)
    {
        _tabOpenUpdater.OnTabOpen();
        Orl.Get<IUserDailyRefresh>()?.OnChangedTabToDaily();
        base.Open(intent);
    }

    private void RemindOfToday()
    {
        if (Content.AllItems.TodayDaily() is not { } today || today.GetLockType() != ArtLockType.DailyToClaim) return;

        OnReminderShowRequested.Invoke();
        var watching = new HandlersReleaseTrigger();
        today.OnChanged += CreateHandler<IPlayableContentItem>(art =>
        {
            if (art.GetLockType() == ArtLockType.DailyToClaim) return;

            watching.ReleaseAll();
            OnReminderHideRequested.Invoke();
        }, watching);
    }
}

public sealed class DailyTabView : CollectionListTabView
{
    [Field] private Rectangle downloadTile = null!;

    public void Spawn(IEnumerable<IPlayableContentItem> arts, IEnumerable<IPlayableContentCollection> collections, bool spawnDownloadTile)
    {
        downloadTile.Node.SetActive(spawnDownloadTile);
        if (spawnDownloadTile) List.TopPadding += downloadTile.Height + TileLayout.Gap;
        List.Show(arts.Select((art, index) => TileEntry.Of(art, isBig: index == 0)).Concat(collections.Select(TileEntry.Of)));
        List.RememberPosition("DailiesViewScrollPosition", restore: true);
    }

    public void OnDownloadButton() => GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: false);
}

/// <summary>The dot on the daily tab, while a picture of this month waits to be claimed.</summary>
public sealed class DailyReminder : OrvaneObject
{
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    [AutoDispose] private readonly IReminderComponent _reminderComponent;
    private List<IPlayableContentItem> _artsToClaim = [];

    public DailyReminder(IReminderAnchor anchor)
    {
        _reminderComponent = CreateComponent<IReminderComponent>();
        _reminderComponent.Controller.Setup(anchor, new ReminderShowOptions().WithAnchoredPosition(new(8, 2)));
    }

    public void Activate()
    {
        var now = _dateProvider.Now;
        var month = _userState.PlayableContent.Daily.Collections.FirstOrDefault(month => (month.ReleaseDate.Year, month.ReleaseDate.Month) == (now.Year, now.Month));
        _artsToClaim = [.. month?.Items.Where(Waits) ?? []];
        foreach (var art in _artsToClaim) art.OnChanged += CreateHandler<IPlayableContentItem>(_ => Refresh());
        _reminderComponent.Controller.EnableReminder();
        Refresh();
    }

    private static bool Waits(IPlayableContentItem art) => art.GetLockType() == ArtLockType.DailyToClaim;

    private void Refresh()
    {
        if (!_artsToClaim.Exists(Waits)) _reminderComponent.Controller.DisableReminder();
    }
}
