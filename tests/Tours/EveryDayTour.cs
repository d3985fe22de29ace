using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class EveryDayTour
{
    private const string Week = "DailyLoginRewardPopup";

    private static IPlayableContentItem Today => Orl.Get<IUserState>()!.PlayableContent.Daily.AllItems.TodayDaily()!;

    [Fact]
    public void Nine_days_pay_eight_rewards_once_each_when_one_is_missed()
    {
        using var tour = Install("--language en-GB", new DateTime(2026, 2, 28, 12, 0, 0), hasSeasons: false);
        var config = Orl.Get<IConfigurationProvider>()!.CreateConfig<DailyLoginRewardConfig>();
        (int Day, string Streak)[] visits =
            [(1, "A little"), (2, "2 days"), (3, "3 days"), (5, "A little"), (6, "2 days"), (7, "3 days"), (8, "4 days"), (9, "5 days")];
        foreach (var (index, (day, streak)) in visits.Index())
        {
            var reward = config.DefaultWeeklyRewards!.GetReward(index % 7);
            var coins = config.MultiplierValue * reward switch { CoinsRewardType some => some.Value, ExpAndCoinsRewardType both => both.CoinsRewardType.Value, _ => 0 };
            ComeBack(tour, new DateTime(2026, 3, day, 12, 0, 0));
            tour.See($"{Week}/Day{index % 7 + 1}/Today");
            Assert.Contains(streak, Sight.Describe());
            var (coinsBefore, standingBefore) = (Player.Coins, Player.Standing);
            // Meant for what lay there a moment ago.
            tour.Press(Key.Escape);
            tour.Seconds(1);
            if (day is 1 or 5 or 8) tour.Picture($"March {day}");
            tour.Tap(new System.Numerics.Vector2(20, 900));
            // Whoever only wants it gone has earned it all the same.
            if (day is 2 or 7) tour.Press(day == 2 ? Key.Escape : Key.Enter);
            else tour.DoubleTap($"{Week}/Claim");
            tour.WaitUntilGone(Week);
            Assert.Equal(coinsBefore + coins, Player.Coins);
            Assert.Equal(reward is not CoinsRewardType, standingBefore != Player.Standing);
        }

        tour.Seconds(0.5);
        tour.Picture("the reward flies");
    }

    [Fact]
    public void A_kill_during_the_claim_and_a_clock_set_back_neither_lose_nor_repeat_the_reward()
    {
        using var tour = Install("--dark --language de", new DateTime(2026, 3, 1, 12, 0, 0), hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 3, 12, 0, 0));
        tour.See(Week);
        tour.Seconds(0.5);
        tour.Picture("the week");
        var before = (Player.Standing, Player.Coins);
        tour.KillAndRestart();
        tour.Tap($"{Week}/Claim");
        var after = (Player.Standing, Player.Coins);
        Assert.NotEqual(before, after);

        tour.UtcNow -= TimeSpan.FromDays(1);
        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.Tap("StudioTabButton");
        tour.Seconds(1);
        Assert.False(Sight.Shows(Week));
        Assert.Equal(after, (Player.Standing, Player.Coins));
    }

    [Fact]
    public void A_kill_within_the_frame_of_the_claim_never_leaves_the_day_without_its_reward()
    {
        using var tour = Install("", new DateTime(2026, 3, 1, 12, 0, 0), hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 3, 12, 0, 0));
        tour.See(Week);
        var before = (Player.Standing, Player.Coins);
        string? disk = null;
        Orl.Get<IApplicationEvents>()!.OnLateUpdated.RegisterHandler(new EventSink(() =>
        {
            if (disk is null && (Player.Standing, Player.Coins) != before) disk = tour.KeepDisk();
        }));
        tour.Tap($"{Week}/Claim");
        tour.Until(() => disk is not null);
        var after = (Player.Standing, Player.Coins);

        tour.RestartFrom(disk!);
        tour.WaitForMenu();
        tour.Seconds(1);

        Assert.Equal(Sight.Shows(Week) ? before : after, (Player.Standing, Player.Coins));
    }

    [Fact]
    public void Midnight_in_the_open_menu_brings_the_reward_and_the_picture_of_the_new_day()
    {
        using var tour = Install("", new DateTime(2026, 3, 30, 23, 57, 0), hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 30, 23, 59, 35));
        RaiseLevel(tour);
        tour.Tap($"{Week}/Claim");
        tour.Tap("LevelUpPopup/Ok");
        tour.Until(() => tour.UtcNow.ToLocalTime().Day == 31);
        tour.Seconds(2);
        Assert.False(Sight.Shows(Week));

        tour.Tap("DailyTabButton");
        tour.See($"{Week}/Day2/Today");
        Assert.True(Tour.IsUncovered);
        tour.Tap($"{Week}/Claim");
        tour.WaitUntilGone(Week);
        Assert.Equal("dly_pic_31_03_2026", Today.Id);
        Assert.Equal(ArtLockType.DailyToClaim, Today.GetLockType());
        tour.Seconds(2);
        tour.Picture("after midnight");

        // The machine sleeps through the night with the window in front, and the month ends.
        tour.UtcNow += TimeSpan.FromDays(1);
        tour.Tap($"{Week}/Claim");
        tour.WaitUntilGone(Week);
        tour.Seconds(2);
        tour.Picture("the next morning");
        Assert.Equal("dly_pic_01_04_2026", Today.Id);
        Assert.Equal(ArtLockType.DailyToClaim, Today.GetLockType());
    }

    [Fact]
    public void A_window_that_stays_open_for_months_has_a_picture_each_day()
    {
        using var tour = Install("", new DateTime(2026, 1, 7, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 1, 7, 13, 0, 0));
        tour.Tap("HomeTabButton");
        foreach (var day in (DateTime[])[new(2026, 2, 1, 9, 0, 0), new(2026, 3, 1, 9, 0, 0), new(2026, 6, 30, 9, 0, 0)])
        {
            // The lid was closed in between.
            tour.UtcNow = day.ToUniversalTime();
            tour.Until(() => Today?.Id == $"dly_pic_{day:dd_MM_yyyy}");
            tour.Until(() => Sight.Find("OfferOfToday/Picture").FirstOrDefault()?.Get<RawImage>()?.Texture is not null);
            tour.Picture($"{day:d MMMM}");
        }
    }

    [Fact]
    public void The_home_tab_shows_the_picture_that_it_opens_also_after_midnight()
    {
        using var tour = Install("", new DateTime(2026, 3, 30, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 30, 23, 59, 30));
        // Its list is made now, and lacks the next day's.
        tour.Tap("DailyTabButton");
        tour.Tap("HomeTabButton");
        var picture = tour.See("OfferOfToday/Picture").Get<RawImage>()!;
        var yesterdays = picture.Texture;
        Assert.NotNull(yesterdays);

        tour.Until(() => Today?.Id == "dly_pic_31_03_2026");
        tour.Until(() => picture.Texture is not null && picture.Texture != yesterdays);
        Assert.True(Sight.Shows("DailyTabButton/Reminder"));
        tour.Picture("after midnight");
        tour.Tap("OfferOfToday");
        tour.See("OpenArt");
    }

    [Fact]
    public void The_open_daily_tab_shows_the_picture_of_the_new_day()
    {
        using var tour = Install("", new DateTime(2026, 3, 30, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 30, 23, 59, 30));
        tour.Tap("DailyTabButton");
        tour.See("ArtTile#dly_pic_30_03_2026/Claim");
        tour.Until(() => Today?.Id == "dly_pic_31_03_2026");
        tour.See("ArtTile#dly_pic_31_03_2026/Claim");
        tour.Picture("after midnight");
    }

    [Fact]
    public void A_click_right_after_the_return_on_another_day_is_not_lost_in_the_new_menu()
    {
        using var tour = Install("", new DateTime(2026, 3, 30, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 30, 13, 0, 0));
        var collection = Sight.PlaceToTap(tour.See("CollectionTile#first_strokes"))!.Value;
        tour.Seconds(2);

        tour.UtcNow += TimeSpan.FromDays(1);
        tour.ComeBackToWindow();
        tour.Seconds(0.3);
        tour.Tap(collection);
        tour.See("CloseCollection");
        tour.Seconds(3);
        Assert.True(Sight.Shows("CloseCollection") && Tour.IsUncovered);

        tour.Press(Key.Escape);
        tour.Until(() => !Tour.IsUncovered);
        tour.WaitForMenu();
        Assert.Equal("dly_pic_31_03_2026", Today.Id);
    }

    [Fact]
    public void The_new_day_and_the_journey_greet_one_after_the_other()
    {
        using var tour = Install("", new DateTime(2026, 3, 10, 12, 0, 0), hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 10, 12, 30, 0));
        RaiseLevel(tour);
        tour.Tap($"{Week}/Claim");
        tour.Tap("LevelUpPopup/Ok");
        // A level was raised, for which the menu is built anew: not while the player looks at something in it.
        tour.Tap("CollectionTile#first_strokes");
        tour.See("CloseCollection");
        tour.Seconds(5);
        Assert.True(Sight.Shows("CloseCollection") && Tour.IsUncovered);
        tour.Press(Key.Escape);
        tour.Until(() => !Tour.IsUncovered);
        // In the window stands the old menu meanwhile.
        Assert.True(Renderer.HoldsPicture);
        tour.WaitForMenu();
        tour.Until(() => !Renderer.HoldsPicture);
        JourneyTour.LetIn(tour);
        JourneyTour.Earn(tour, 10);
        tour.Tap("JourneyTabButton");
        tour.See("MarowenJourney");

        ComeBack(tour, new DateTime(2026, 3, 17, 12, 0, 0));
        tour.See(Week);
        tour.Seconds(3);
        Assert.Equal([PopupType.DailyLoginRewardPopup], Orl.Get<IPopupsSpawn>()!.PopupSystem.GetActivePopups());
        tour.Tap($"{Week}/Claim");
        tour.Tap("MultiMetaGameTimeoutPopup/Claim");
        tour.See("20/100 lotuses gathered");
    }

    [Fact]
    public void Whoever_was_too_fast_for_the_first_gift_finds_it_after_the_second_picture()
    {
        using var tour = Install("", new DateTime(2026, 12, 10, 12, 0, 0));
        tour.Until(() => Orl.Get<IGameEventsManager>()!.IsGameEventActive());
        Player.Do(100);
        tour.LeaveFinishedArt();
        tour.UtcNow += TimeSpan.FromMinutes(3);
        tour.Tap("StudioTabButton");
        tour.Seconds(2);
        Assert.Empty(Orl.Get<IPopupsSpawn>()!.PopupSystem.GetActivePopups());

        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.Tap($"{Week}/Claim");
    }

    [Fact]
    public void A_start_before_the_network_is_there_does_not_lock_the_picture_of_the_day()
    {
        using var tour = Install("--values everything", new DateTime(2026, 3, 20, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        File.WriteAllText(troubles, """{ "/common/": { "status": 503 } }""");
        ComeBack(tour, new DateTime(2026, 3, 21, 12, 0, 0));
        File.Delete(troubles);
        tour.Tap("DailyTabButton");
        tour.Until(() => Today?.GetLockType() == ArtLockType.DailyToClaim);
        tour.Picture("the network is there");
        // Without it nobody knew the day where it begins half a day before or after that of Greenwich.
        if (Sight.Shows("DownloadTile/Button")) tour.Tap("DownloadTile/Button");
        tour.Tap("Waits/Claim");
        tour.Until(() => Today.GetLockType() == ArtLockType.Unlocked);
    }

    [Fact]
    public void The_daily_list_stays_where_it_was_until_a_new_picture_waits_at_its_top()
    {
        using var tour = Install("", new DateTime(2026, 3, 20, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 20, 13, 0, 0));
        tour.Tap("DailyTabButton");
        tour.Tap("Waits/Claim");
        tour.See("OpenArt");
        Assert.Equal(ArtLockType.Unlocked, Today.GetLockType());
        tour.Press(Key.Escape);
        tour.WaitUntilGone("OpenArt");
        tour.Wheel(Tour.Middle, -10);
        tour.Seconds(1);
        tour.Tap("LibraryTabButton");
        tour.Tap("DailyTabButton");
        tour.Seconds(1);
        Assert.InRange(Place(), 0, 0.9f);

        ComeBack(tour, new DateTime(2026, 3, 21, 12, 0, 0));
        tour.Tap("LibraryTabButton");
        tour.Tap("DailyTabButton");
        tour.Seconds(1);
        tour.Picture("a new picture");
        Assert.Equal(1, Place(), 0.01f);

        static float Place() => Node.FindComponents<DailyTabView>()[0].Node.GetAllInChildren<UIScrollRectInput>().First().GetPosition();
    }

    [Fact]
    public void The_home_tab_invites_to_the_picture_of_the_day_until_it_is_finished()
    {
        using var tour = Install("--language en-GB", new DateTime(2026, 3, 20, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 20, 13, 0, 0));
        tour.Tap("HomeTabButton");
        tour.See("OfferOfToday/Today’s picture is here");
        tour.AskFor(Today);
        tour.WaitForArt();
        tour.Seconds(1);
        Player.Do(100);
        tour.LeaveFinishedArt();
        tour.Tap("HomeTabButton");
        tour.See("OfferOfToday/Your picture is finished");
        tour.Seconds(1);
        tour.Picture("done for today");
        Assert.False(Sight.Shows("OwnAction"));

        using (var reset = Orl.Get<IUseCaseProvider>()!.CreateInstance<IResetArt>()) reset.Reset(Today);
        tour.Tap("LibraryTabButton");
        tour.Tap("HomeTabButton");
        tour.See("OfferOfToday/Today’s picture is here");
        tour.Seconds(1);
        tour.Picture("once more");
        Assert.True(Sight.Shows("OwnAction"));
    }

    [Fact]
    public void A_daily_picture_that_was_begun_is_still_there_after_half_a_year()
    {
        using var tour = Install("", new DateTime(2026, 3, 20, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        ComeBack(tour, new DateTime(2026, 3, 20, 13, 0, 0));
        var begun = Today.Id;
        tour.AskFor(Today);
        tour.WaitForArt();
        tour.Seconds(1);
        Player.Do(60);
        tour.Seconds(1);

        // The first start fetches the catalogue of the new month, and the second one shows it.
        ComeBack(tour, new DateTime(2026, 9, 20, 12, 0, 0));
        ComeBack(tour, new DateTime(2026, 9, 20, 13, 0, 0));
        Assert.NotEqual(begun, Today.Id);
        tour.Tap("StudioTabButton");
        tour.Tap("Choices/Row/InProgress");
        tour.See($"InProgressList/ArtTile#{begun}");
        tour.Seconds(2);
        tour.Picture("the studio");
    }

    /// <summary>Whatever the first day of the week brings.</summary>
    internal static void RaiseLevel(Tour tour)
    {
        tour.See(Week);
        using var experience = Orl.Get<IUseCaseProvider>()!.CreateInstance<IAddExperienceUseCase>();
        experience.AddExp(10, default, useDelay: false);
    }

    /// <summary>The very first start, which leads into a picture.</summary>
    internal static Tour Install(
        string arguments, DateTime localTime, bool hasLoginReward = true, bool hasSeasons = true,
        [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        var greetings = (hasLoginReward ? Greetings.LoginReward : 0) | (hasSeasons ? Greetings.Seasons : 0);
        var tour = new Tour(arguments, localTime.ToUniversalTime(), greetings, name);
        tour.Until(() => Tour.IsUncovered);
        return tour;
    }

    internal static void ComeBack(Tour tour, DateTime localTime)
    {
        tour.Restart(later: localTime.ToUniversalTime() - tour.UtcNow);
        tour.WaitForMenu();
    }
}
