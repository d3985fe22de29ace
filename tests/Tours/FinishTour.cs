using System.Numerics;
using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Coloring;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class FinishTour
{
    private const string Dummy = "--developer --game dummy";

    /// <summary>As <see cref="Configuration.MakersWishesConfig.TellsAllAfterPicture"/> has it.</summary>
    private const string TellsAll = "--values everything";

    [Theory]
    [InlineData("coloring")]
    [InlineData("diamond")]
    [InlineData("crossstitch")]
    [InlineData("jigsaw")]
    [InlineData("blockjigsaw")]
    public void One_click_at_most_lies_between_a_picture_and_the_next(string game)
    {
        using var tour = new Tour($"--game {game}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        List<string> done = [];
        for (var reward = 0; reward < 2; reward++)
        {
            tour.BeginArt();
            done.Add(Player.OpenArt!);
            Player.Do(40);
            tour.UtcNow += TimeSpan.FromMinutes(2);
            Node.FindComponents<ArtScene.Coins.Invoker>()[0].Grant(Tour.Middle);
            tour.Seconds(3);
            tour.Picture("an offer beside the picture");
            Player.Do(100);
            tour.See("NavigationOptionBar/Next picture");
            tour.Seconds(20);
            tour.Picture("it stays as long as one looks");
            tour.Tap("NavigationOptionBar/Next picture");
            if (reward > 0) tour.Tap("ClaimAll");
            tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } next && !done.Contains(next));
        }

        tour.BeginArt();
        tour.Picture("the third");
        Assert.Equal(done, Player.Arts.Where(art => art.IsFinished()).Select(art => art.Id));
        tour.GoBackToMenu();
        tour.See("LevelUpPopup");
        tour.Seconds(1.5);
        tour.Picture("the menu tells of the level");
    }

    [Fact]
    public void The_last_free_picture_leads_on_to_those_that_its_level_opens()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        var (last, library) = (Player.OpenArt, Orl.Get<IUserState>()!.PlayableContent);
        var others = library.MainContent.AllItems.Concat(library.Daily.AllItems).Where(art => art.Id != last && art.Collection.IsUnlocked()).ToList();
        foreach (var art in others) Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 1);
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.Tap("ClaimAll");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt != last);
        Assert.Equal("quiet_patterns", Player.Arts.FirstOrDefault(art => art.Id == Player.OpenArt)?.Collection.Id);

        tour.GoBackToMenu();
        tour.See("LevelUpPopup/Quiet Patterns");
        tour.Seconds(1.5);
        tour.Picture("the menu tells of it");
    }

    [Fact]
    public void From_the_first_start_to_the_third_picture()
    {
        using var tour = new Tour(TellsAll);
        tour.See("Hint/Label");
        tour.Tap(Tour.Middle);
        var sheet = Sight.MiddleOf(tour.See("SwipeTutorialPopup_SKU_Coloring/Window"));
        tour.Seconds(1);
        tour.Drag(sheet - new Vector2(200, 0), sheet + new Vector2(200, 50));
        tour.Tap("SwipeTutorialPopup_SKU_Coloring/Holder/Button");
        tour.WaitUntilGone("SwipeTutorialPopup_SKU_Coloring");
        Player.Do(50);
        tour.Drag(Tour.Middle - new Vector2(300, 0), Tour.Middle + new Vector2(300, 100));
        tour.Seconds(0.3);
        tour.Picture("half way");
        Player.Do(100);
        tour.Seconds(3);
        tour.Picture("the replay");
        var replay = Node.FindComponents<TimelapseController>()[0];
        tour.Until(() => !replay.Playing);
        var whole = tour.SecondsPlayed;
        tour.Seconds(3);
        tour.Picture("the first picture, whole and still");
        tour.See("LevelUpPopup");
        Assert.InRange(tour.SecondsPlayed - whole, 5, 15);
        tour.Seconds(2);
        tour.Picture("a level for the first picture");
        tour.Press(Key.Escape);
        tour.WaitForMenu();
        var (coins, afterFirst) = (Player.Coins, Player.Standing);
        Assert.Equal(2, afterFirst.Level);

        var second = Player.Arts.First(art => !art.IsFinished() && art.Collection.Id == "first_strokes");
        tour.Tap("CollectionTile#first_strokes");
        tour.Tap($"ArtTile#{second.Id}");
        tour.Tap("OpenArt");
        tour.WaitForArt();
        tour.Seconds(1);
        tour.Tap(Tour.Middle);
        tour.Seconds(1);
        Player.Do(100);
        tour.See("NavigationOptionBar/Next picture");
        tour.Seconds(0.5);
        tour.Picture("the second picture");
        tour.DoubleTap("NavigationOptionBar/Next picture");
        tour.See("ClaimAll");
        tour.Seconds(1);
        tour.Picture("its reward");
        tour.Press(Key.Escape);
        tour.Seconds(0.9);
        tour.Picture("in flight");
        ConfirmLevelUntil(tour, "NextPicture");
        tour.Seconds(1);
        tour.Picture("the next one is offered");
        Assert.InRange(Player.Coins - coins, 15, 48);
        tour.Tap(new Vector2(20, 900));
        tour.WaitUntilGone("NextPicture");
        tour.Tap("NavigationOptionBar/Next picture");
        tour.See("NextPicture");
        tour.Seconds(0.5);
        tour.DoubleTap("NextPicture");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } art && art != second.Id);
        tour.Seconds(1);
        tour.Picture("the third picture");
        tour.Press(Key.Escape);
        tour.Press(Key.Escape);
        tour.WaitForMenu();
        Assert.Equal(2, Player.Arts.Count(art => art.IsFinished()));
        Assert.False(Sight.Shows("ExitPopup"));

        tour.AskFor(second);
        tour.WaitForArt();
        replay = Node.FindComponents<TimelapseController>()[0];
        tour.Until(() => replay.Playing);
        tour.Seconds(1);
        tour.Tap(Tour.Middle);
        tour.Seconds(1);
        tour.Picture("a click into the replay");
        Assert.True(Sight.Shows("NavigationOptionBar/Share"));
        tour.Tap(Tour.Middle);
        tour.Seconds(1);
        tour.Picture("a finished picture from near");
        Assert.False(Sight.Shows("NavigationOptionBar/Share"));
        tour.Press(Key.Escape);
        tour.See("NavigationOptionBar/Share");
    }

    [Theory]
    [InlineData("diamond")]
    [InlineData("crossstitch")]
    [InlineData("jigsaw")]
    [InlineData("blockjigsaw")]
    public void The_first_picture_of_each_other_game_raises_a_level(string game)
    {
        using var tour = new Tour($"--game {game} {TellsAll}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.BeginArt();
        Player.Do(100);
        var look = Node.FindByName("LastLook")!.Get<Graphic>()!;
        tour.Until(() => look.TakesInput || Sight.Shows("NavigationOptionBar"));
        tour.Seconds(0.8);
        tour.Picture("finished");
        Assert.False(Sight.Shows("LevelUpPopup"));
        if (look.TakesInput) tour.Tap(Tour.Middle);
        else tour.Tap("NavigationOptionBar/Next picture");
        tour.See("LevelUpPopup", seconds: 3);
        Assert.Equal(2, Player.Standing.Level);
    }

    /// <summary>Frames in which nothing of the player's was stored leave the same behind, so one of each kind is started again.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(TellsAll)]
    public void A_kill_in_any_frame_after_the_last_stroke_keeps_the_finish_and_pays_once(string values)
    {
        using var tour = new Tour($"{Dummy} {values}");
        var art = OpenSecondArt(tour);
        var coins = Player.Coins;
        Dictionary<string, string> disks = [];
        Player.Do(100);
        tour.Until(() =>
        {
            tour.Frames();
            Preferences.Flush();
            var state = $"{Player.Standing} {Player.Coins} {Sight.Shows("ClaimAll")} {Sight.Shows("LevelUpPopup")} {Sight.Shows("NextPicture")}";
            if (!disks.ContainsKey(state)) disks[state] = tour.KeepDisk();
            foreach (var button in (string[])["ClaimAll", "LevelUpPopup/Ok"])
                if (Sight.Find(button).Select(Sight.PlaceToTap).FirstOrDefault() is { } place) tour.Tap(place);
            return Sight.Shows("NextPicture");
        });
        var standing = Player.Standing;

        Assert.InRange(disks.Count, 4, 10);
        foreach (var (state, disk) in disks)
        {
            tour.RestartFrom(disk);
            ClaimWhatIsLeft(tour);
            Assert.True(Player.Arts.First(other => other.Id == art).IsFinished(), state);
            Assert.True(standing == Player.Standing && Player.Coins - coins is >= 15 and <= 48, $"{state} led to {Player.Standing} {Player.Coins}");
        }
    }

    [Fact]
    public void Closing_the_window_between_the_parts_of_a_reward_loses_none()
    {
        using var tour = new Tour(Dummy);
        OpenSecondArt(tour);
        var coins = Player.Coins;
        Player.Do(100);
        tour.Tap("ClaimAll");
        var standing = Player.Standing;
        Assert.Equal(coins, Player.Coins);

        tour.Restart();
        ClaimWhatIsLeft(tour);
        Assert.Equal(standing, Player.Standing);
        Assert.InRange(Player.Coins - coins, 15, 48);
    }

    [Fact]
    public void Coins_come_from_where_the_reward_stands_after_the_window_was_pulled()
    {
        using var tour = new Tour(Dummy);
        OpenSecondArt(tour);
        Player.Do(100);
        tour.Tap("ClaimAll");
        tour.Resize("1920x1080");
        var effects = Orl.Get<IAnimationEffectsCanvas>()!.Root;
        // Experience flies by then.
        tour.Until(() => effects.Children.Count > 1);
        var coins = effects.Children[^1].Children[0].Position;
        Assert.Contains(Node.FindComponents<RewardSection>(), section => Vector2.Distance(section.CoinPosition, new(coins.X, coins.Y)) < 1);
    }

    [Fact]
    public void Backing_out_of_every_step_of_the_finish_leads_to_the_menu()
    {
        using var tour = new Tour(Dummy);
        OpenSecondArt(tour);
        Player.Do(100);
        tour.Press(Key.Escape);
        tour.Tap("ClaimAll");
        tour.Until(() =>
        {
            tour.Press(Key.Escape);
            tour.Seconds(0.2);
            return Player.OpenArt is null;
        }, seconds: 1);
        tour.WaitForMenu();
        Assert.False(Sight.Shows("LevelUpPopup") || Sight.Shows("NextGamePopup"));
    }

    /// <summary>The blocks show their replay before they call the picture finished.</summary>
    [Fact]
    public void Who_leaves_during_the_replay_gets_the_reward_in_the_menu()
    {
        using var tour = new Tour("--game blockjigsaw");
        DoAndLeave(tour);
        tour.LeaveFinishedArt();
        tour.AskForFreeArt();
        DoAndLeave(tour);
        tour.See("ClaimAll");
        Assert.Equal(2, Player.Arts.Count(art => art.IsFinished()));

        static void DoAndLeave(Tour tour)
        {
            tour.BeginArt();
            Player.Do(100);
            tour.Until(() => Orl.Get<IProgressInfoProvider>()!.GetProgress() == 1);
            tour.Seconds(0.5);
            tour.Picture("the replay");
            tour.Tap("BackButton");
        }
    }

    [Fact]
    public void Who_wants_no_next_picture_leaves_from_the_finished_one_and_is_paid_for_it_once()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        Player.Do(100);
        tour.LeaveFinishedArt();
        var art = tour.AskForFreeArt();
        tour.WaitForArt();
        Player.Do(100);
        tour.See("NavigationOptionBar/Next picture");
        tour.Tap("BackButton");
        tour.Until(() => Player.OpenArt is null);
        tour.Tap("ClaimAll");

        tour.AskFor(art);
        tour.WaitForArt();
        tour.GoBackToMenu();
        tour.Seconds(2);
        Assert.False(Sight.Shows("ClaimAll"));
    }

    private static string OpenSecondArt(Tour tour)
    {
        tour.WaitForArt();
        Player.Do(100);
        tour.LeaveFinishedArt();
        var art = tour.AskForFreeArt();
        tour.WaitForArt();
        return art.Id;
    }

    private static void ConfirmLevelUntil(Tour tour, string thing)
    {
        tour.Until(() => Sight.Shows("LevelUpPopup") || Sight.Shows(thing));
        if (Sight.Shows("LevelUpPopup")) tour.Tap("LevelUpPopup/Ok");
        tour.See(thing);
    }

    private static void ClaimWhatIsLeft(Tour tour)
    {
        tour.WaitForMenu();
        tour.Seconds(1);
        if (!Sight.Shows("ClaimAll")) return;

        tour.Tap("ClaimAll");
        tour.Seconds(2);
    }
}
