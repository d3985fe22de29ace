using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface IDailyLoginRewardPopupView
{
    OrvaneEventSource OnClaimButton { get; set; }
    OrvaneEventSource OnDoubleRewardClaimButton { get; set; }
    Vector2 RewardSpawnPosition { get; }

    void CloseView();
    IReadOnlyList<IDailyRewardTile> GetNormalTiles();
    IDailyBigRewardTile GetBigTile();
    void DisplayStreakInfo(int streak);
    void InitializeButtons();
    void ShowAdRewardButton();
    void ShowClaimButton();
    void HideClaimButton();
}

/// <summary>The week as six small tiles and a big one. Only its button leads out of it.</summary>
[AutoRegisterPopupView(nameof(PopupType.DailyLoginRewardPopup))]
public sealed class DailyLoginRewardView : UIPopupView, IDailyLoginRewardPopupView
{
    [Field] private string singleDayTerm = "";
    [Field] private string severalDaysTerm = "";
    [Field] private Text streakText = null!;
    [Field] private List<DailyRewardTile> tiles = [];
    [Field] private DailyBigRewardTile bigTile = null!;
    [Field] private Node claimButton = null!;
    [Field] private Node doubledClaimButton = null!;

    public OrvaneEventSource OnClaimButton { get; set; } = new();
    public OrvaneEventSource OnDoubleRewardClaimButton { get; set; } = new();

    public Vector2 RewardSpawnPosition =>
        tiles.Append<DayTile>(bigTile).FirstOrDefault(tile => tile.State == TileState.Unlocked)?.Middle
        ?? throw new InvalidOperationException("No reward source found");

    public void CloseView()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    public IReadOnlyList<IDailyRewardTile> GetNormalTiles() => tiles;

    public IDailyBigRewardTile GetBigTile() => bigTile;

    public void DisplayStreakInfo(int streak)
    {
        var text = Terms.Translate(streak == 1 ? singleDayTerm : severalDaysTerm).Replace("\\n", "\n");
        streakText.Content = string.Format(CultureInfo.InvariantCulture, text, streak);
    }

    public void InitializeButtons()
    {
        claimButton.SetActive(false);
        doubledClaimButton.SetActive(false);
    }

    public void ShowAdRewardButton() => doubledClaimButton.SetActive(true);

    public void ShowClaimButton() => claimButton.SetActive(true);

    public void HideClaimButton() => claimButton.SetActive(false);

    public void ClaimReward() => OnClaimButton.Invoke();

    public void ClaimDoubleReward() => OnDoubleRewardClaimButton.Invoke();
}
