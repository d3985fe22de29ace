using Orvane.BusinessLogic;
using Orvane.Services;

namespace Orvane.UI;

public interface ITabsManager : IDisposable
{
    /// <summary>Changes as soon as a request is accepted, before the tab has loaded.</summary>
    TabType CurrentTabType { get; }

    bool IsLoading { get; }

    void Initialize(ITabSpawner tabSpawner, ITabButtonsSpawner tabButtonsSpawner);

    /// <summary>Does nothing while another tab is loading; only what the player clicks counts then. A menu that is still to come opens with the tab.</summary>
    void OpenTab(TabType tabType, Intent? intent, TransitionReason reason);

    void CloseTab(TabType tabType);
    void CloseAllTabs();
    IReminderAnchor? GetReminderAnchor(TabType tabType);

    /// <summary>Also when the tab has failed to load, but not for one that the player has left before it was there.</summary>
    OrvaneEventSource<TabType> OnTabChanged { get; set; }

    OrvaneEventSource<TabType> OnBeforeTabChanged { get; set; }
}

/// <summary>Builds the tab bar and brings one tab after the other to the front.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class TabsManager : OrvaneObject, ITabsManager
{
    private const string CURRENT_TAB = "Current_Tab";

    [Inject] private readonly ITabsPersistence _tabPersistence = null!;
    [Inject] private readonly IOpenedCollectionPersistence _openedCollection = null!;
    [Inject] private readonly MenuTabTypesConfig _menuTabTypesConfig;

    [AutoDispose] private ActivityManager<TabType>? _activityManager;
    [AutoDispose] private ActivityTabSpawner? _activityTabSpawner;
    [AutoDispose] private List<ITabButtonComponent> _buttons = [];
    [AutoDispose] private ILoadingScreenComponent? _loadingScreenComponent;
    private ITabSpawner _tabSpawner = null!;

    public TabType CurrentTabType { get; private set; }
    public bool IsLoading { get; private set; }
    public OrvaneEventSource<TabType> OnTabChanged { get; set; } = new();
    public OrvaneEventSource<TabType> OnBeforeTabChanged { get; set; } = new();

    [LogEvent("MenuTabs", "TabChanged", ["tab", "loadTimeSeconds"])]
    public OrvaneEventSource<string, float> OnTabChangedAnalyticsEvent { get; set; } = new();

    public void Initialize(ITabSpawner tabSpawner, ITabButtonsSpawner tabButtonsSpawner)
    {
        _tabSpawner = tabSpawner;
        _activityTabSpawner = UsingObjectScope(() => new ActivityTabSpawner(tabSpawner));
        _activityManager = UsingObjectScope(() => new ActivityManager<TabType>(_activityTabSpawner));

        using var availability = CreateUseCase<ITabAvailability>();
        var available = _menuTabTypesConfig.AvailableTabs.SelectMany(tab => tab.SubTabs).Select(tab => tab.TabType).Where(availability.IsTabAvailable).ToList();
        _buttons = tabButtonsSpawner.Spawn(available);
        foreach (var button in _buttons)
            button.Controller.OnClicked += CreateHandler<TabType>(OnButtonClicked);

        var last = _tabPersistence.GetLastOpenedTab();
        var first = available.Contains(last) ? last : available.FirstOrDefault(TabType.Collections);
        OpenTab(first, CreateInitialIntent(first), TransitionReason.Init);
    }

    public void OpenTab(TabType tabType, Intent? intent, TransitionReason reason)
    {
        if (_activityManager is null)
        {
            _tabPersistence.SetLastOpenedTab(tabType);
            return;
        }

        if (IsLoading) return;

        Choose(tabType);
        SetLoading(true);
        Async.Run(() => Load(tabType, intent), allowMultipleInvocations: true);
    }

    public void CloseTab(TabType tabType) => _activityManager?.Unload(tabType);

    public void CloseAllTabs()
    {
        Async.CancelAll();
        _activityManager?.Dispose();
        _activityManager = null;
    }

    public IReminderAnchor? GetReminderAnchor(TabType tabType) => _buttons.Find(button => button.Controller.TabType == tabType)?.Controller;

    private void OnButtonClicked(TabType tabType)
    {
        if (!IsLoading) OpenTab(tabType, null, TransitionReason.TabButtonClicked);
        // The tab that is loading leads on to it.
        else if (tabType != CurrentTabType) Choose(tabType);
    }

    private void Choose(TabType tabType)
    {
        OnBeforeTabChanged.Invoke(tabType);
        CurrentTabType = tabType;
        foreach (var button in _buttons) button.Controller.SetActive(button.Controller.TabType == tabType);
        OVL.SetLogCustomKey(CURRENT_TAB, tabType.ToString());
    }

    private Intent? CreateInitialIntent(TabType tabType)
    {
        if (_openedCollection.GetCollection() is not { } collection) return null;

        var intent = new Intent();
        intent.AddElement(Intent.OpenCategory, collection.Id);
        intent.AddElement(Intent.TabType, tabType.ToString());
        return intent;
    }

    private async Task Load(TabType tabType, Intent? intent)
    {
        using var stopwatch = UsingObjectScope(() => new OrvaneStopwatch());
        stopwatch.Start();
        try
        {
            await Async.WaitFor(_activityManager!.LoadWithIntent(tabType, intent));
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Fatal($"Failed to load menu tab {tabType}: {exception}", nameof(OpenTab));
        }

        if (CurrentTabType != tabType)
        {
            await Load(CurrentTabType, null);
            return;
        }

        SetLoading(false);
        OnTabChangedAnalyticsEvent.Invoke(tabType.ToString(), (float)stopwatch.Elapsed.TotalSeconds);
        OnTabChanged.Invoke(tabType);
    }

    private void SetLoading(bool isLoading)
    {
        IsLoading = isLoading;
        _loadingScreenComponent?.Dispose();
        _loadingScreenComponent = isLoading ? UsingObjectScope(CreateComponent<ILoadingScreenComponent>) : null;
        _loadingScreenComponent?.Create(_tabSpawner.LoadingSpawnPoint, withTransparent: false);
    }
}
