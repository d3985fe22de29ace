using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class SeasonsTour
{
    private const string Popup = "GameEventPopup";

    private static IGameEventsManager Events => Orl.Get<IGameEventsManager>()!;

    [Fact]
    public void An_event_is_announced_runs_and_leaves_its_collection_behind()
    {
        using var tour = EveryDayTour.Install("--language en-GB", new DateTime(2026, 11, 30, 12, 0, 0), hasLoginReward: false);
        EveryDayTour.ComeBack(tour, new DateTime(2026, 11, 30, 23, 59, 50));
        tour.Until(() => Events.IsGameEventReminder());
        Assert.True(Collection("winter_tales").IsAnnounced());
        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 7, 12, 1, 0));
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(Collection("winter_tales"));
        Assert.All(["EventBanner/Capsule", "CollectionTile#winter_tales/Folder"], thing => Assert.False(tour.See(thing).Get<Button>()!.CanReact));
        tour.Seconds(2);
        tour.Picture("announced");
        tour.Tap("Tag_animals");
        Assert.Contains("Winter Tales begins in 11:5", Sight.Describe());
        Assert.False(Sight.Shows(Popup) || Collection("winter_tales").WasGiven());

        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 8, 12, 0, 0));
        tour.See(Popup);
        tour.Seconds(0.5);
        // Meant for what lay there a moment ago.
        tour.Press(Key.Escape);
        tour.Tap(new System.Numerics.Vector2(20, 900));
        tour.Seconds(1);
        tour.Picture("it has begun");
        tour.Tap($"{Popup}/Close");
        tour.WaitUntilGone(Popup);
        Assert.True(Collection("winter_tales").WasGiven());

        // One invitation is enough for all five games.
        tour.Restart("--game jigsaw");
        tour.WaitForArt();
        tour.GoBackToMenu();
        tour.Until(() => Orl.Get<IMenuGreeting>()!.IsOver);
        Assert.True(Collection("winter_tales").WasGiven() && !Sight.Shows(Popup));

        tour.Restart("--language en-GB");
        // As earlier versions have left it, without the year.
        DeviceNotes.Write("event-displayed", "GalleriesTitles/winter_tales");
        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 8, 13, 0, 0));
        tour.Seconds(2);
        Assert.False(Sight.Shows(Popup));
        tour.Picture("the banner");
        tour.DoubleTap("EventBanner/Capsule");
        tour.Seconds(1);
        if (!Sight.Shows(Popup)) tour.Tap("EventBanner/Capsule");
        tour.Tap($"{Popup}/Open");
        tour.See("CloseCollection");
        tour.WaitForMenu();
        tour.Seconds(2);
        tour.Picture("its collection");

        EveryDayTour.ComeBack(tour, new DateTime(2027, 1, 18, 23, 59, 35));
        tour.See("EventBanner");
        tour.WaitUntilGone("EventBanner");
        tour.Seconds(1);
        tour.Picture("it is over");
        EveryDayTour.ComeBack(tour, new DateTime(2027, 1, 19, 12, 0, 0));
        Assert.True(Collection("winter_tales").IsUnlocked);
        Assert.False(Sight.Shows("EventBanner"));

        // It is announced for the next winter, and the player has it already.
        EveryDayTour.ComeBack(tour, new DateTime(2027, 12, 6, 12, 0, 0));
        tour.Tap("LibraryTabButton");
        tour.Tap("CollectionTile#winter_tales");
        tour.See("CloseCollection");

        // No other season was seen between these two winters.
        EveryDayTour.ComeBack(tour, new DateTime(2028, 12, 8, 12, 0, 0));
        tour.See(Popup);
    }

    [Fact]
    public void An_event_that_begins_over_the_open_menu_gives_what_its_popup_says()
    {
        using var tour = EveryDayTour.Install("", new DateTime(2026, 12, 7, 12, 0, 0), hasLoginReward: false);
        tour.Until(() => Events.IsGameEventReminder());
        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 7, 23, 59, 40));
        tour.Until(() => Events.IsGameEventActive());
        tour.Tap("EventBanner/Capsule");
        tour.Tap($"{Popup}/Close");
        Assert.True(Collection("winter_tales").WasGiven());
    }

    [Fact]
    public void Whoever_has_read_the_card_by_its_banner_is_not_greeted_with_it()
    {
        using var tour = EveryDayTour.Install("--language en-GB", new DateTime(2026, 12, 7, 12, 0, 0), hasLoginReward: false);
        tour.Until(() => Events.IsGameEventReminder());
        // Not the first season of this player.
        DeviceNotes.Write("event-displayed", "GalleriesTitles/amber_days");
        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 7, 23, 59, 30));
        tour.Until(() => Sight.Describe().Contains("Winter Tales ends"), seconds: 40);
        tour.Tap("EventBanner/Capsule");
        tour.Tap($"{Popup}/Close");
        tour.WaitUntilGone(Popup);

        EveryDayTour.ComeBack(tour, new DateTime(2026, 12, 8, 12, 0, 0));
        tour.See("EventBanner");
        tour.Seconds(2);
        Assert.False(Sight.Shows(Popup));
    }

    [Theory]
    [InlineData("spring_awakening", 4, "--game jigsaw --language fr")]
    [InlineData("long_summer", 7, "--game diamond --dark --language ru")]
    [InlineData("amber_days", 10, "--game crossstitch --profile tablet --language de")]
    public void Each_season_has_its_event(string collection, int month, string arguments)
    {
        using var tour = EveryDayTour.Install(arguments, new DateTime(2031, month, 1, 12, 0, 0), hasLoginReward: false);
        tour.Until(() => Events.IsGameEventActive());
        tour.Restart();
        tour.See(Popup);
        tour.Seconds(1);
        tour.Picture("the popup");
        tour.Press(Key.Escape);
        tour.WaitUntilGone(Popup);
        tour.Seconds(1);
        tour.Picture("the library");
        Assert.True(Collection(collection).WasGiven());
    }

    [Fact]
    public void The_countdown_is_never_cut()
    {
        // Hardly wide enough for the banner beside the tabs.
        using var tour = EveryDayTour.Install("--size 1450x960", new DateTime(2026, 12, 20, 12, 0, 0), hasLoginReward: false);
        tour.Until(() => Events.IsGameEventActive());
        tour.Restart();
        tour.Tap($"{Popup}/Close");
        tour.WaitUntilGone(Popup);
        var text = tour.See("EventBanner/Text").Get<Text>()!;
        List<string> cut = [];
        foreach (var language in Terms.Languages)
        {
            Terms.Language = language;
            foreach (var season in (string[])["spring_awakening", "long_summer", "amber_days", "winter_tales"])
            {
                foreach (var (when, hours) in ((string, int)[])[("starts", 40), ("ends", 40), ("ends", 900)])
                {
                    text.Content = GameEventCountdown.GetTimeInfoToEnd($"GameEvents/{season}_{when}", TimeSpan.FromHours(hours));
                    tour.Frames(1);
                    cut.AddRange(Sight.FindCutTexts());
                }
            }
        }

        tour.Picture("the longest");
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    private static IUnlockableContentCollection Collection(string id) => Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections.Find(id)!;
}
