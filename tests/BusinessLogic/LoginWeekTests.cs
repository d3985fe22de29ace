using Orvane.Engine;
using Orvane.Toolkit;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class LoginWeekTests
{
    private const string WeekKey = "DailyLoginRewardPopupCurrentWeeklyRewards";

    private sealed record Player(bool IsNewUser) : IIsNewUserProvider;

    private static WeeklyRewards WeekOf(int coins) => new([.. Enumerable.Repeat(new CoinsRewardType(coins), 7)]);

    /// <summary>Old players' week pays 1, the usual one 2.</summary>
    private static int Offer(int claimedDays, int? remoteWeek = null, bool isNew = false)
    {
        var config = new DailyLoginRewardConfig(true, true, WeekOf(1), WeekOf(2), remoteWeek is { } coins ? WeekOf(coins) : null, 2, remoteWeek is not null);
        using var provider = new WeeklyRewardsProvider(config, new Player(isNew), claimedDays);
        provider.Refresh();
        return ((CoinsRewardType)provider.GetRewards().GetReward(claimedDays)).Value;
    }

    [Fact]
    public void A_begun_week_stays_until_its_end()
    {
        using var world = new EconomyWorld();
        Assert.Equal([2, 2, 9], (int[])[Offer(0), Offer(2, remoteWeek: 9), Offer(0, remoteWeek: 9)]);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void An_old_player_in_the_middle_of_a_week_gets_the_old_one_once(bool isNew, int first)
    {
        using var world = new EconomyWorld();
        Assert.Equal(first, Offer(3, isNew: isNew));
        Preferences.Remove(WeekKey);
        Assert.Equal(2, Offer(3));
    }

    [Theory]
    [InlineData("0")]
    [InlineData("[{\"type\":\"coins\",")]
    [InlineData("[{\"type\":\"coins\",\"value\":5}]")]
    public void A_stored_week_that_cannot_be_read_begins_anew(string text)
    {
        using var world = new EconomyWorld();
        Preferences.SetText(WeekKey, text);
        Assert.Equal(2, Offer(3));
    }

    [Theory]
    [InlineData("", false, false)]
    [InlineData("yesterday", false, false)]
    [InlineData("02/28/2026 23:59:59", false, true)]
    [InlineData("03/01/2026 00:00:00", false, false)]
    [InlineData("03/02/2026 23:00:00", true, false)]
    [InlineData("03/03/2026 01:00:00", true, false)]  // in a time zone further east
    [InlineData("01/01/2030 00:00:00", false, false)] // the clock was ahead
    public void Days_are_compared_by_the_calendar(string lastClaim, bool isClaimed, bool wasDayMissed)
    {
        using var world = new EconomyWorld();
        Preferences.SetText("DailyLoginRewardPopupLastClaimedDate", lastClaim);
        using var checker = new DailyLoginChecker();
        Assert.Equal((isClaimed, wasDayMissed), (checker.WasRewardClaimedTodayOrInFuture(), checker.WasRewardClaimedYesterday()));
    }

    [Fact]
    public void A_week_that_does_not_fit_the_tiles_leaves_no_popup_and_pays_nothing()
    {
        using var world = new EconomyWorld();
        using var provider = new WeeklyRewardsProvider(new(true, true, null, WeekOf(5), null, 2, false), new Player(false), 0);
        Get<IIsNewUserProvider>();
        Orl.Remove(typeof(IIsNewUserProvider));
        Orl.AddInterface<IIsNewUserProvider>(new Player(false));
        using var attempt = Use<IDailyLoginRewardDisplayAttempt>();
        var before = Coins;

        Assert.Throws<ArgumentException>(() => world.Host.Run(attempt.Run(provider)));
        world.Host.Seconds(1);
        Assert.False(Get<IPopupsSpawn>().PopupSystem.IsAnyPopupActive());
        Assert.Equal((before, false), (Coins, Preferences.Has("DailyLoginRewardPopupLastClaimedDate")));
    }
}
