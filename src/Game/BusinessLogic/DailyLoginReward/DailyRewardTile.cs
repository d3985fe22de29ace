using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

public enum TileRewardKind
{
    Coin,
    Star,
}

public interface IDailyRewardTile
{
    void SetReward(TileRewardKind kind, int value, TileState state);
    void RefreshUnlockState();
}

/// <summary>One of the first six days.</summary>
public sealed class DailyRewardTile : DayTile, IDailyRewardTile
{
    public sealed class Look
    {
        [Field] public Sprite? icon;
        [Field] public Color mainColor;
        [Field] public Color markColor;
    }

    /// <summary>Takes the place of the value once that is claimed.</summary>
    [Field] private Node emptySpace = null!;

    [Field] private Text valueText = null!;
    [Field] private Image icon = null!;
    [Field] private Look coin = new();
    [Field] private Look star = new();
    [Field] private Look claimed = new();

    private TileRewardKind rewardKind;

    public void SetReward(TileRewardKind kind, int value, TileState state)
    {
        valueText.Content = value.ToString(CultureInfo.InvariantCulture);
        (rewardKind, State) = (kind, state);
        RefreshUnlockState();
    }

    public void RefreshUnlockState()
    {
        var isClaimed = State == TileState.Claimed;
        var look = isClaimed ? claimed : rewardKind == TileRewardKind.Coin ? coin : star;
        emptySpace.SetActive(isClaimed);
        valueText.Node.SetActive(!isClaimed);
        icon.Sprite = look.icon;
        ShowState(look.mainColor, look.markColor);
    }
}

public interface IDailyBigRewardTile
{
    void SetReward(int experience, int coins, TileState state);
    void RefreshUnlockState();
}

/// <summary>The seventh day.</summary>
public sealed class DailyBigRewardTile : DayTile, IDailyBigRewardTile
{
    [Field] private Text experienceText = null!;
    [Field] private Text coinsText = null!;
    [Field] private Node rewardObject = null!;
    [Field] private Node claimedObject = null!;
    [Field] private Color mainColor;
    [Field] private Color claimedColor;

    public void SetReward(int experience, int coins, TileState state)
    {
        experienceText.Content = experience.ToString(CultureInfo.InvariantCulture);
        coinsText.Content = coins.ToString(CultureInfo.InvariantCulture);
        State = state;
        RefreshUnlockState();
    }

    public void RefreshUnlockState()
    {
        var isClaimed = State == TileState.Claimed;
        rewardObject.SetActive(!isClaimed);
        claimedObject.SetActive(isClaimed);
        ShowState(isClaimed ? claimedColor : mainColor, mainColor);
    }
}
