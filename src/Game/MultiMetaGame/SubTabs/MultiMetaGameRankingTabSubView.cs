using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameRankingTabSubView : IMultiMetaGameSubTabView
{
    OrvaneEventSource ManualButtonClicked { get; set; }

    Task OpenTabView(
        MarowenRankings rankings, MultiMetaGameSources look, List<BadgeViewElement> badges, Func<int, PelmoraMultiMetaGameRewardDifference?> gainOfLevel);

    /// <summary>Changes the rows that there are, and adds none.</summary>
    void RefreshView(MarowenRankings rankings, MultiMetaGameSources look, List<BadgeViewElement> badges);

    void RefreshOneElement(int currentLevel, BadgeViewElement badge);
}

/// <summary>One row a level, the highest on top. It opens at the player's own.</summary>
public sealed class MultiMetaGameRankingTabSubView : MultiMetaGameSubTabView, IMultiMetaGameRankingTabSubView
{
    private const string MAROWEN_LEVEL_KEY = LevelLabel.Term;
    private const int RowsInOneFrame = 6;

    [Field] private Rectangle _content = null!;
    [Field] private MultiMetaGameRankingElement _rankingRowTemplate = null!;
    [Field] private MultiMetaGameHeaderView headerView = null!;
    [Field] private Color _disabledColor;
    [Field] private LocalisedLabel _levelText = null!;
    [Field] private Node _centerPanel = null!;
    private readonly List<MultiMetaGameRankingElement> _spawnedElements = [];
    private Node? _elemetnWithCurrentLevelTag;

    public OrvaneEventSource ManualButtonClicked { get; set; } = new();

    public void ManualButtonClickedHandler() => ManualButtonClicked.Invoke();

    public async Task OpenTabView(
        MarowenRankings rankings, MultiMetaGameSources look, List<BadgeViewElement> badges, Func<int, PelmoraMultiMetaGameRewardDifference?> gainOfLevel)
    {
        var current = rankings.CurrentLevel;
        _levelText.SetLevel(current);
        _levelText.Term = MAROWEN_LEVEL_KEY;
        headerView.SetMultiMetaGameHeaderContent(look);
        foreach (var (level, percentage) in rankings.RankingsPercentage.OrderBy(static entry => entry.Key))
        {
            var row = _rankingRowTemplate.Node.Copy(_content.Node, $"Level{level}").Get<MultiMetaGameRankingElement>()!;
            row.Node.MoveToFirst();
            _spawnedElements.Insert(0, row);
            if (level == current) _elemetnWithCurrentLevelTag = row.Node;
            Fill(row, level, current, badges, percentage, rankings.RankingsUsersCount.GetValueOrDefault(level), level > current ? gainOfLevel(level) : null);
            if (_spawnedElements.Count % RowsInOneFrame == 0) await Async.DelayFrame();
        }

        FitScreen();
        Screen.Changed += FitScreen;
        OnOpened(TransitionReason.ChangedTab);
    }

    public void RefreshView(MarowenRankings rankings, MultiMetaGameSources look, List<BadgeViewElement> badges)
    {
        var current = rankings.CurrentLevel;
        _levelText.SetLevel(current);
        headerView.SetMultiMetaGameHeaderContent(look);
        foreach (var row in _spawnedElements)
            if (rankings.RankingsPercentage.TryGetValue(row.Level, out var percentage))
                row.PositionInformationUpdate(percentage, rankings.RankingsUsersCount.GetValueOrDefault(row.Level));

        var place = _spawnedElements.FindIndex(row => row.Level == current);
        if (place < 0) return;

        // All rows below too: in another game the player may have risen by several levels.
        foreach (var row in _spawnedElements[place..]) Fill(row, row.Level, current, badges, MultiMetaGameRankingElement.Unchanged, 0, gain: null);
        foreach (var row in _spawnedElements[..place]) row.DisableTag();
        if (place > 1) _spawnedElements[place - 1].SetBadgeSymbol(badges.Find(badge => badge.Level == current + 1).SymbolImage);
    }

    public void RefreshOneElement(int currentLevel, BadgeViewElement badge)
    {
        var (image, color) = LookOf(badge, isLocked: badge.Level > currentLevel);
        _spawnedElements.Find(row => row.Level == badge.Level)?.UpdateSprite(image, badge.SymbolImage, color);
    }

    public override void CloseTab()
    {
        foreach (var row in _spawnedElements.Where(static row => row != null)) Destroy(row.Node);
        _spawnedElements.Clear();
        base.CloseTab();
    }

    protected override void OnDestroyed()
    {
        Screen.Changed -= FitScreen;
        base.OnDestroyed();
    }

    private void FitScreen() => Async.RunAfterFrame(TryCenterToCurrentLevel);

    private (Sprite? Image, Color Color) LookOf(BadgeViewElement badge, bool isLocked) =>
        isLocked ? (badge.InactiveImage, _disabledColor) : (badge.ActiveImage, badge.MainActiveColor);

    private void Fill(
        MultiMetaGameRankingElement row, int level, int current, List<BadgeViewElement> badges, float percentage, int users,
        PelmoraMultiMetaGameRewardDifference? gain)
    {
        var badge = badges.Find(badge => badge.Level == level);
        var (image, color) = LookOf(badge, isLocked: level > current);
        row.FillElement(
            image, level, badge.SymbolImage, isNextLevel: level == current + 1, users, displayUserTag: level == current, disableBadge: level > current,
            percentage, color, gain);
    }

    private void TryCenterToCurrentLevel()
    {
        if (_elemetnWithCurrentLevelTag == null) return;

        Layouts.Rebuild(_content);
        var view = _content.ParentRectangle!;
        // In a window of another height the list was on its way back to its end.
        view.Get<ScrollView>()!.StopMovement();
        var distance = (_elemetnWithCurrentLevelTag.Position.Y - _centerPanel.Position.Y) * view.Height / view.WorldBounds.Height;
        _content.AnchoredPosition = new Vector2(0, Math.Clamp(_content.AnchoredPosition.Y - distance, 0, Math.Max(0, _content.Height - view.Height)));
    }
}
