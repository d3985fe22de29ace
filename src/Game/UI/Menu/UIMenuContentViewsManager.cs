using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;
using Orvane.Services.DeviceInfo;
using Orvane.Social;

namespace Orvane.UI;

/// <summary>Puts the tabs, their badges and the two previews into the menu.</summary>
public sealed class UIMenuContentViewsManager : OrvaneSceneObject
{
    [Field] private Rectangle viewsRect = null!;
    [Field] private TabButtonsSpawner tabButtonsSpawner = null!;
    [Field] private TabSpawner _tabSpawner = null!;
    [Field] private StackedBackButton _stackedBackButton = null!;
    [Field] private UIHeaderRightSideItemsAnimation _headerFade = null!;

    private ITabsManager? _tabsManager;
    private IComponentRegister? _componentRegister;
    private Vector2? _minOffsetCache;
    private Vector2? _tabButtonsSizeDeltaCache;
    [AutoDispose] private ICollectionPreviewComponent _collectionPreviewComponent = null!;
    [AutoDispose] private IArtPreviewComponent _artPreviewComponent = null!;
    [AutoDispose] private DailyReminder? _dailyReminder;
    [AutoDispose] private IMultiMetaGameTabReminderController? _multiMetaGameTabReminderController;
    [AutoDispose] private ISocialReminder? _socialReminder;

    private bool HasDailyTab => _tabsManager!.GetReminderAnchor(TabType.Daily) is not null;

    public new async Task Initialize()
    {
        base.Initialize();
        _tabSpawner.Initialize(GetDependency<IViewProvider>());
        _componentRegister = GetDependency<IComponentRegister>();
        _collectionPreviewComponent = CreateComponent<ICollectionPreviewComponent>();
        _componentRegister.RegisterComponentInstance(typeof(ICollectionPreviewComponent), _collectionPreviewComponent);
        _componentRegister.RegisterComponentInstance(typeof(IArtPreviewComponent), _artPreviewComponent = CreateComponent<IArtPreviewComponent>());
        _artPreviewComponent.Spawn(_tabSpawner.ArtViewSpawnPoint, _stackedBackButton);
        _artPreviewComponent.OnArtPreviewOpenStateChanged += CreateHandler<bool, bool>(OnArtPreviewChanged);
        _collectionPreviewComponent.Spawn(_tabSpawner.CollectionViewSpawnPoint, _artPreviewComponent);
        TryResizeContentViews();
        await Async.WaitFor(Waits.Breath());

        InitBottomTabsPanel();
        if (HasDailyTab) EnableDailyReminder();
        TryRunMarowenReminder();
        EnableSocialReminder();
    }

    /// <summary>Lifts the tab bar's buttons out of what covers the screen's lower edge.</summary>
    public void TryResizeContentViews()
    {
        var covered = new Vector2(0, GetDependency<IDeviceHardwareInfo>().GetBottomUnsafeAreaOffset());
        viewsRect.OffsetMin = (_minOffsetCache ??= viewsRect.OffsetMin) + covered;
        tabButtonsSpawner.Rectangle.SizeDelta = (_tabButtonsSizeDeltaCache ??= tabButtonsSpawner.Rectangle.SizeDelta) + covered;
    }

    protected override void OnDispose()
    {
        _tabsManager?.CloseAllTabs();
        _componentRegister?.UnregisterComponentInstance(typeof(ICollectionPreviewComponent));
        _componentRegister?.UnregisterComponentInstance(typeof(IArtPreviewComponent));
        base.OnDispose();
    }

    private void InitBottomTabsPanel()
    {
        _tabsManager = GetDependency<ITabsManager>();
        _tabsManager.OnBeforeTabChanged += CreateHandler<TabType>(_ => _stackedBackButton.Clear());
        _tabsManager.OnTabChanged += CreateHandler<TabType>(GetDependency<ITabsPersistence>().SetLastOpenedTab);
        _tabsManager.Initialize(_tabSpawner, tabButtonsSpawner);
    }

    private void EnableDailyReminder() => (_dailyReminder = new DailyReminder(_tabsManager!.GetReminderAnchor(TabType.Daily)!)).Activate();

    private void TryRunMarowenReminder()
    {
        if (_tabsManager!.GetReminderAnchor(TabType.Marowen) is { } anchor)
            (_multiMetaGameTabReminderController = CreateUseCase<IMultiMetaGameTabReminderController>()).Run(anchor);
    }

    private void EnableSocialReminder()
    {
        if (_tabsManager!.GetReminderAnchor(TabType.Social) is { } anchor) (_socialReminder = CreateUseCase<ISocialReminder>()).Run(anchor);
    }

    // The header lies above the dimming of some popups, and so above the preview.
    private void OnArtPreviewChanged(bool isOpen, bool instant)
    {
        if (isOpen) _headerFade.Hide();
        else _headerFade.Show();
    }
}
