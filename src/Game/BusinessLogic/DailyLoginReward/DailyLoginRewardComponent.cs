/*
 * Shows the week of rewards in a popup and returns the kind of claim the player chose. Show
 * fetches the view, lets the controller fill it and forward its buttons, and waits for the claim.
 * The controller fills the tiles through the tile use case, which checks that each reward fits its
 * tile. The view outlives Show, so the spawn position can still be read until Close drops it.
 */
using System.Numerics;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The popup with the week of rewards. Disposing it closes the popup.</summary>
public interface IDailyLoginRewardComponent : IDisposable
{
    /// <summary>The middle of today's tile.</summary>
    Vector2 RewardSpawnPosition { get; }

    /// <summary>Ends when the player claims; the popup stays until <see cref="Close"/>.</summary>
    Task<DailyRewardType> Show(IWeeklyRewards week, int claimedDays, int streak, int multiplier);

    void Close();
}

/// <inheritdoc cref="IDailyLoginRewardComponent"/>
[AutoRegisterComponent]
public sealed class DailyLoginRewardComponent : OrvaneComponent, IDailyLoginRewardComponent
{
    [Inject] private readonly IControllersProvider controllersProvider = null!;
    [Inject] private readonly IViewPopupProvider viewPopupProvider = null!;
    private IDailyLoginRewardPopupView? view;

    /// <summary>
    /// Readable only from the moment Show has fetched the view until Close; outside that span the
    /// view is null and this throws.
    /// </summary>
    public Vector2 RewardSpawnPosition => view!.RewardSpawnPosition;

    public async Task<DailyRewardType> Show(IWeeklyRewards week, int claimedDays, int streak, int multiplier)
    {
        var claimed = new AsyncTrigger();
        // Stays Normal unless the double button's event arrives before the claim event.
        var choice = DailyRewardType.Normal;
        // Without a view no button could ever end the wait below, so a missing popup throws at
        // once.
        view = viewPopupProvider.GetPopupSync<IDailyLoginRewardPopupView>()
            ?? throw new InvalidOperationException("The popup of the daily login reward cannot be shown.");
        // The tile use case and the controller are disposed when Show ends, whether by a claim or
        // an exception; the view is not.
        using var tiles = UsingObjectScope(CreateUseCase<IDailyLoginRewardDialogSetTileUseCase>);
        using var controller = UsingObjectScope(controllersProvider.Create<IDailyLoginRewardPopupController>);
        controller.Initialize(view, week, tiles, streak, claimedDays, multiplier);
        // Only notes the choice. The wait is ended by OnClaimButton, which the controller raises
        // right after this event.
        controller.OnDoubleRewardClaimButton += CreateHandler(() => choice = DailyRewardType.DoubledClaim);
        controller.OnClaimButton += CreateHandler(claimed.Invoke);
        await Async.WaitFor(claimed);
        return choice;
    }

    public void Close()
    {
        // A second call finds null and does nothing, so disposing after an explicit Close has no
        // further effect.
        view?.CloseView();
        view = null;
    }

    protected override void OnDispose()
    {
        Close();
        base.OnDispose();
    }
}

public interface IDailyLoginRewardPopupController : IDisposable
{
    /// <summary>After either button.</summary>
    OrvaneEventSource OnClaimButton { get; set; }

    /// <summary>Comes before <see cref="OnClaimButton"/>.</summary>
    OrvaneEventSource OnDoubleRewardClaimButton { get; set; }

    void Initialize(
        IDailyLoginRewardPopupView view, IWeeklyRewards week, IDailyLoginRewardDialogSetTileUseCase tiles, int streak, int claimedDays, int multiplier);
}

[AutoRegisterController]
public sealed class DailyLoginRewardPopupController : OrvaneController, IDailyLoginRewardPopupController
{
    /// <summary>
    /// Days count from 0. This last one belongs to the big tile, the ones before it to the normal
    /// tiles.
    /// </summary>
    private const int LastDay = WeeklyRewards.DaysOfWeek - 1;

    public OrvaneEventSource OnClaimButton { get; set; } = new();
    public OrvaneEventSource OnDoubleRewardClaimButton { get; set; } = new();

    public void Initialize(
        IDailyLoginRewardPopupView view, IWeeklyRewards week, IDailyLoginRewardDialogSetTileUseCase tiles, int streak, int claimedDays, int multiplier)
    {
        view.OnClaimButton += CreateHandler(OnClaimButton);
        view.OnDoubleRewardClaimButton += CreateHandler(() =>
        {
            // The order matters: OnClaimButton releases the wait in Show, which could otherwise
            // return Normal before the double choice is noted.
            OnDoubleRewardClaimButton.Invoke();
            OnClaimButton.Invoke();
        });

        view.DisplayStreakInfo(streak);
        view.InitializeButtons();
        // The multiplied reward is the only one there is: the tiles say what the player gets.
        for (var day = 0; day < LastDay; day++) tiles.SetupNormalTileReward(view.GetNormalTiles()[day], week.GetReward(day).Times(multiplier), StateOf(day));
        // The loop stops before LastDay because this reward must hold both kinds, which a normal
        // tile refuses.
        tiles.SetupBigRewardView(view.GetBigTile(), week.GetReward(LastDay).Times(multiplier), StateOf(LastDay));
        view.ShowAdRewardButton();
        // The plain claim is hidden because the tiles already show multiplied amounts, which it
        // would not pay.
        view.HideClaimButton();

        // With claimedDays at 2, days 0 and 1 are Claimed, day 2 is Unlocked and the later ones
        // are Locked. Once claimedDays goes past LastDay, every tile is Claimed and none is
        // Unlocked.
        TileState StateOf(int day) => day < claimedDays ? TileState.Claimed : day == claimedDays ? TileState.Unlocked : TileState.Locked;
    }
}

public interface IDailyLoginRewardDialogSetTileUseCase : IDisposable
{
    void SetupNormalTileReward(IDailyRewardTile tile, IRewardType reward, TileState state);
    void SetupBigRewardView(IDailyBigRewardTile tile, IRewardType reward, TileState state);
}

/// <summary>A small tile holds one kind of reward, the big one both.</summary>
[AutoRegisterUseCase]
public sealed class DailyLoginRewardDialogSetTileUseCase : OrvaneUseCase, IDailyLoginRewardDialogSetTileUseCase
{
    private const string Unexpected = "Reward type is not expected for normal tile";

    public void SetupNormalTileReward(IDailyRewardTile tile, IRewardType reward, TileState state)
    {
        // A combined reward throws here, since the tile takes a single kind and a single number.
        var (kind, value) = reward switch
        {
            CoinsRewardType coins => (TileRewardKind.Coin, coins.Value),
            ExpRewardType experience => (TileRewardKind.Star, experience.Value),
            _ => throw new ArgumentException(Unexpected),
        };
        tile.SetReward(kind, value, state);
    }

    public void SetupBigRewardView(IDailyBigRewardTile tile, IRewardType reward, TileState state)
    {
        // The opposite rule to the normal tile: a reward of coins alone or experience alone
        // throws, so the last day of the week has to carry both.
        if (reward is not ExpAndCoinsRewardType both) throw new ArgumentException(Unexpected);

        // Experience goes first and coins second; both are amounts, so swapping them would show
        // the wrong numbers.
        tile.SetReward(both.ExpRewardType.Value, both.CoinsRewardType.Value, state);
    }
}
