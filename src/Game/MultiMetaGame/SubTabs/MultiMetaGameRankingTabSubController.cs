namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameRankingTabSubComponent : IMultiMetaGameSubTabComponent
{
    IMultiMetaGameRankingTabSubController Controller { get; }
}

public interface IMultiMetaGameRankingTabSubController : IMultiMetaGameSubTabController;

[AutoRegisterComponent]
public sealed class MultiMetaGameRankingTabSubComponent()
    : MultiMetaGameSubTabComponent<IMultiMetaGameRankingTabSubView, IMultiMetaGameRankingTabSubController>(
        view => new MultiMetaGameRankingTabSubController(view)), IMultiMetaGameRankingTabSubComponent;

/// <summary>The page that lists all levels: who has come so far, and what each one ahead will add to the reward.</summary>
public sealed class MultiMetaGameRankingTabSubController(IMultiMetaGameRankingTabSubView view)
    : MultiMetaGameSubTabController<IMultiMetaGameRankingTabSubView>(view), IMultiMetaGameRankingTabSubController
{
    [Inject] private readonly IMultiMetaGameRankingsProvide _multiMetaGameRankingsProvider = null!;
    [Inject] private readonly IMultiMetaGameLevelRewardProvider _journeyLevelRewardProvider = null!;
    private readonly Dictionary<int, RewardDifference> _rewardDifferences = [];
    private int _currentLevel;

    public async Task Initialize()
    {
        var badges = await GetBadges();
        var rankings = _multiMetaGameRankingsProvider.GetRankings();
        _currentLevel = rankings.CurrentLevel;
        foreach (var level in rankings.RankingsPercentage.Keys.Where(static level => level != 1))
            _rewardDifferences[level] = _journeyLevelRewardProvider.GetRewardDifference(level - 1, level);

        await Async.WaitFor(_view.OpenTabView(
            rankings, _levelsInfoProvider.GetSources(_currentLevel), badges,
            level => _rewardDifferences.GetValueOrDefault(level)?.MarowenJourneyRewardDifference as PelmoraMultiMetaGameRewardDifference));
        _levelsInfoProvider.OnSourceForLevelChanged += CreateHandler<int>(ChangeSourceForLevel);
        _multiMetaGameRankingsProvider.OnRankingsChanged += CreateAsyncHandler(Refresh);
    }

    public void TabOpened() => _view.ManualButtonClicked += CreateAsyncHandler(ShowManual);

    public Task RefreshEvent(MarowenEventCurrencyInfo info)
    {
        _currentLevel = info.CurrentLevel;
        return Refresh();
    }

    protected override void OnDispose()
    {
        foreach (var difference in _rewardDifferences.Values) difference.Dispose();
        base.OnDispose();
    }

    private async Task Refresh()
    {
        var badges = await GetBadges();
        var rankings = _multiMetaGameRankingsProvider.GetRankings() with { CurrentLevel = _currentLevel };
        _view.RefreshView(rankings, _levelsInfoProvider.GetSources(_currentLevel), badges);
    }

    private async Task<List<BadgeViewElement>> GetBadges() =>
        (await Async.WaitFor(_levelsInfoProvider.GetSourcesForAllLevelAsync())).ConvertSourcesToBadgeViewElements();

    private void ChangeSourceForLevel(int level) => _view.RefreshOneElement(_currentLevel, BadgeViewElement.Of(_levelsInfoProvider.GetSources(level)));
}
