using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMarowenTabComponent : ITabComponent;

/// <summary>Builds the journey's tab of its three pages, each in frames of its own, and hands them to their management.</summary>
[AutoRegisterComponent]
public sealed class MarowenTabComponent : OrvaneComponent, IMarowenTabComponent
{
    [AutoDispose] private IMultiMetaGameJourneyTabSubComponent _subViewJourneyComponent = null!;
    [AutoDispose] private IMultiMetaGameRankingTabSubComponent _subViewRankingComponent = null!;
    [AutoDispose] private IMultiMetaGameRewardsTabSubComponent _subViewRewardsComponent = null!;
    [AutoDispose] private IMarowenInnerTabComponent _tabComponent = null!;
    [AutoDispose] private IMarowenTabController _marowenTabController = null!;
    [AutoDispose] private IActivityController _activityController = null!;

    public IActivityController ActivityController => _activityController;

    public async Task Initialize(ITabSpawner tabSpawner)
    {
        _marowenTabController = new MarowenTabController();
        _tabComponent = CreateComponent<IMarowenInnerTabComponent>();
        var view = await Async.WaitFor(tabSpawner.SpawnTabView<ITabView>(TabType.Marowen));
        await CreateMultiMetaGameSubViews(view.GetSubViewContainer());
        _tabComponent.Initialize(view);
        await Async.DelayFrame();
        _marowenTabController.Initialize(view);
        _activityController = new MarowenTabActivity(_marowenTabController);
        _ = Async.Run(Manage);
    }

    private async Task CreateMultiMetaGameSubViews(Rectangle container)
    {
        using var factory = new MarowenSubViewFactory();
        // It has read the templates of all pages.
        await Async.DelayFrame();
        await Open(_subViewJourneyComponent = factory.GetSubView<IMultiMetaGameJourneyTabSubComponent>(TabType.MarowenJourney, container), container);
        await Open(_subViewRankingComponent = factory.GetSubView<IMultiMetaGameRankingTabSubComponent>(TabType.MarowenRanking, container), container);
        await Open(_subViewRewardsComponent = factory.GetSubView<IMultiMetaGameRewardsTabSubComponent>(TabType.MarowenRewards, container), container);
    }

    private async Task Open(IMultiMetaGameSubTabComponent page, Rectangle container)
    {
        await Async.DelayFrame();
        page.CreateScreenController(container);
        await Async.DelayFrame();
        await Async.WaitFor(page.ControllerBase.Initialize());
        page.ControllerBase.TabOpened();
        await Async.DelayFrame();
    }

    private async Task Manage()
    {
        using var management = CreateUseCase<IManageMarowenTabsUseCase>();
        await Async.WaitFor(management.Run(_marowenTabController, _subViewJourneyComponent, _subViewRankingComponent, _subViewRewardsComponent));
    }
}

public sealed class MarowenSubViewFactory : OrvaneObject
{
    private readonly MarowenSubViewDB _subViewDB = Assets.Need<MarowenSubViewDB>("DBs/MarowenSubViewDB");

    /// <param name="container">Its home from the first frame on: elsewhere it would outlive a menu that closes meanwhile.</param>
    public T GetSubView<T>(TabType type, Rectangle container) where T : class, IMultiMetaGameSubTabComponent
    {
        var screen = (_subViewDB.GetViewTemplate(type) ?? throw new InvalidOperationException($"The page {type} has no template.")).Copy(container.Node);
        var component = CreateComponent<T>();
        component.SetUIScreen(screen.Get<UIScreen>()!);
        return component;
    }
}

public sealed class MarowenSubViewData
{
    [Field("tabType")] private TabType _type;
    [Field] private Node _viewTemplate = null!;

    public TabType Type => _type;
    public Node ViewTemplate => _viewTemplate;
}

/// <summary>The templates of the pages of the journey's tab.</summary>
public sealed class MarowenSubViewDB : DataAsset
{
    [Field] private MarowenSubViewData[] _subViews = [];

    public Node? GetViewTemplate(TabType type) => Array.Find(_subViews, subView => subView.Type == type)?.ViewTemplate;
}
