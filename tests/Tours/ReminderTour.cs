using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class ReminderTour
{
    private static string[] Planned => Path.Combine(PersistentData.Folder, "..", "notifications.json") is var file && File.Exists(file)
        ? [.. JsonNode.Parse(File.ReadAllText(file)).Children.Select(notification => notification["artId"].Value[8..13])]
        : [];

    [Fact]
    public void A_notice_shows_the_picture_of_the_day_and_leads_to_it()
    {
        using var tour = EveryDayTour.Install("--language en-GB", new DateTime(2026, 3, 24, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        EveryDayTour.ComeBack(tour, new DateTime(2026, 3, 24, 12, 1, 0));
        tour.Until(() => Planned.Length > 0);
        Assert.Equal(["25_03", "26_03", "31_03", "07_04"], Planned);

        // The machine sleeps through the evening, and in the morning that picture is no longer today's.
        tour.UtcNow = new DateTime(2026, 3, 26, 8, 0, 0).ToUniversalTime();
        tour.Seconds(2);
        Assert.False(Sight.Shows("Today’s picture is here"));

        tour.Tap("DailyLoginRewardPopup/Claim");
        tour.Tap("SettingsButton");
        tour.UtcNow = new DateTime(2026, 3, 26, 19, 59, 59).ToUniversalTime();
        tour.See("Today’s picture is here");
        tour.Seconds(0.5);
        tour.Picture("the notice");
        tour.Tap("Today’s picture is here");
        tour.Seconds(7);
        Assert.False(Sight.Shows("Today’s picture is here") || Sight.Shows("CloseSettings"));
        tour.ComeBackToWindow();
        tour.Until(() => Sight.Shows("ArtTile#dly_pic_26_03_2026") && Tour.IsUncovered);
        tour.Seconds(2);
        tour.Picture("where it leads");
        Assert.Equal(TabType.Daily, Orl.Get<ITabsManager>()!.CurrentTabType);

        // What cannot be read must not stop the start, nor come back.
        Preferences.SetText(DisplayedNotificationsManager.Key, "[{");
        tour.Excuse("DailyNotificationsScheduler");
        tour.Restart();
        tour.WaitForMenu();
        Assert.False(Preferences.Has(DisplayedNotificationsManager.Key));
    }

    [Fact]
    public void Whoever_paints_past_midnight_is_not_told_of_yesterdays_picture()
    {
        using var tour = EveryDayTour.Install("--language en-GB", new DateTime(2026, 3, 24, 12, 0, 0), hasLoginReward: false, hasSeasons: false);
        EveryDayTour.ComeBack(tour, new DateTime(2026, 3, 24, 12, 1, 0));
        tour.Until(() => Planned is ["25_03", ..]);
        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.UtcNow = new DateTime(2026, 3, 25, 20, 0, 0).ToUniversalTime();
        tour.Seconds(2);
        tour.UtcNow = new DateTime(2026, 3, 26, 0, 10, 0).ToUniversalTime();
        tour.GoBackToMenu();
        tour.Tap("DailyLoginRewardPopup/Claim");
        for (var second = 0; second < 8; second++)
        {
            tour.Seconds(1);
            Assert.False(Sight.Shows("Today’s picture is here"));
        }
    }

    [Fact]
    public void A_finished_picture_is_followed_by_an_invitation_to_sign_in()
    {
        using var tour = new Tour("--values everything", greetings: Greetings.SignInReminder);
        tour.WaitForArt();

        // A new level or the request for a rating would take the invitation's place.
        RateMeHelper.WasRateMeReminderSubmitted = true;
        Orl.Get<IAddLevelTransaction>()!.UpgradeLevel(10);
        Player.Do(100);
        tour.FinishUntil("TabBar");
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
        Player.Do(100);
        tour.FinishUntil("NavigationOptionBar");
        tour.Tap("NavigationOptionBar/Next picture");
        tour.FinishUntil("NextGamePopup");
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.Tap("BackPlace/BackButton");
        tour.Until(() => Orl.Get<IPopupsSpawn>()!.PopupSystem.GetActivePopups().Exists(popup => $"{popup}".StartsWith("CloudLogin", StringComparison.Ordinal)));
        tour.Seconds(1);
        tour.Picture("the invitation");
        tour.Press(Key.Escape);
        tour.WaitForMenu();
    }

    [Fact]
    public void An_update_is_offered_once_and_a_forced_one_has_no_other_button()
    {
        const string popup = "update-button";
        using var tour = new Tour("--language de");
        tour.Until(() => Tour.IsUncovered);
        tour.Restart();
        Reload(isForced: false);
        tour.See(popup);
        tour.Seconds(1);
        tour.Picture("offered");
        tour.DoubleTap("not-now-button");
        tour.WaitUntilGone(popup);
        Reload(isForced: false);
        tour.Seconds(1);
        Assert.False(Sight.Shows(popup));

        Reload(isForced: true);
        tour.See(popup);
        tour.Seconds(1);
        tour.Picture("required");
        tour.Tap(new System.Numerics.Vector2(20, 300));
        tour.Seconds(0.5);
        Assert.False(Sight.Shows("not-now-button") || Sight.Shows("close-button"));
        tour.Tap(popup);
        tour.See("StorePage");
        tour.Seconds(1);
        tour.Picture("the store");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("StorePage");
        tour.Press(Key.Escape);
        tour.WaitUntilGone(popup);

        void Reload(bool isForced)
        {
            tour.WaitForMenu();
            ChangedConfiguration.Set<ForceUpdateConfig>(_ => new(AppUpdateState.Enabled, isForced, null));
            Orl.Get<IMainSceneReloader>()!.RequestReload(allowReloadEvenIfPopupOpened: true);
            tour.Until(() => !Tour.IsUncovered);
            tour.WaitForMenu();
        }
    }
}
