using System.Numerics;
using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tours.Tests;

public class ArtSceneTour
{
    private const string Dummy = "--developer --game dummy";

    // As the open board tells it: the player's record would count what is gone, too.
    private static float Work() => new CurrentGameplayProgressPrefsCache().ArtProgress;

    /// <summary>The record as another computer sends it.</summary>
    private static void BringProgress(IPlayableContentItem art, float progress, double? finish = null)
    {
        Orl.Get<IDataModify>()!.SetProgress(art, progress);
        if (finish is { } time) Orl.Get<IDataModify>()!.SetFinishTimeInMillis(art, time);
        Orl.Get<ICloudManager>()!.DataChangedExternally();
    }

    [Theory]
    [InlineData("")]
    [InlineData("--game crossstitch --dark --language ru")]
    [InlineData("--game jigsaw")]
    public void Whoever_works_on_a_full_disk_is_told_and_keeps_all_of_it_if_there_is_room_before_the_end(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Excuse("The progress of the open art cannot be saved");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.BeginArt();
        var folder = RemoteDataPaths.GetPersistentDataFolderPath(Player.OpenArt!);
        Files.DeleteFolder(folder);
        File.WriteAllText(folder, "a file where the folder should be");
        Player.Do(20);
        tour.Until(() => Sight.Describe().Contains(Terms.Translate("ArtScene/cannot_save")));
        tour.Until(() => Work() > 0.19f);
        tour.Picture("no room");

        var (id, work) = (Player.OpenArt, Work());
        Assert.Equal(work, WorkAfterReturn());

        tour.Tap("BackButton");
        tour.WaitForMenu();
        File.Delete(folder);
        tour.Restart();
        tour.WaitForMenu();
        Assert.Equal(work, WorkAfterReturn());

        float WorkAfterReturn()
        {
            if (Player.OpenArt is not null) tour.Tap("BackButton");
            tour.WaitForMenu();
            tour.AskFor(Player.Arts.First(art => art.Id == id));
            tour.BeginArt();
            return Work();
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("--game diamond")]
    [InlineData("--game blockjigsaw")]
    public void A_picture_whose_files_are_held_opens_as_it_was_when_they_are_let_go(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Excuse("cannot be opened");
        // Whatever was being made when the reading failed.
        tour.Excuse("Object not disposed when closing scope");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.BeginArt();
        Player.Do(20);
        tour.Until(() => Work() > 0.19f);
        var (id, work) = (Player.OpenArt!, Work());
        tour.Tap("BackButton");
        tour.WaitForMenu();
        tour.Restart();
        tour.WaitForMenu();

        var art = Player.Arts.First(art => art.Id == id);
        var holds = Directory.GetFiles(RemoteDataPaths.GetPersistentDataFolderPath(id))
            .Select(file => new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None)).ToList();
        for (var attempt = 0; attempt < 2; attempt++)
        {
            tour.AskFor(art);
            tour.See("This picture could not be opened.");
            tour.WaitForMenu();
            tour.WaitUntilGone("This picture could not be opened.");
        }

        Assert.True(File.Exists(Orl.Get<IRemoteDataAccess>()!.GetArtRemoteData(id).GetArtFullPath()));
        holds.ForEach(hold => hold.Dispose());
        tour.AskFor(art);
        tour.BeginArt();
        Assert.Equal(work, Work());
    }

    [Theory]
    [InlineData("coloring", false)]
    [InlineData("crossstitch", true)]
    [InlineData("jigsaw", true)]
    [InlineData("blockjigsaw", false)]
    public void What_was_done_on_another_computer_counts_until_the_picture_is_begun_here(string game, bool comesLater)
    {
        using var tour = new Tour($"--game {game}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is not null) tour.GoBackToMenu();
        // One that was never open here: the first of all was.
        var art = Player.Arts.Last(art => art.GetLockType() == ArtLockType.Unlocked);
        tour.AskFor(art, comesLater ? null : art => BringProgress(art, 0.95f));
        tour.BeginArt();
        if (comesLater) BringProgress(art, 0.95f);
        tour.GoBackToMenu();
        Assert.Equal(0.95f, art.GetProgress()!.NormalizedProgress);

        tour.AskFor(art);
        tour.BeginArt();
        Player.Do(20);
        tour.Seconds(3);
        tour.GoBackToMenu();
        Assert.InRange(art.GetProgress()!.NormalizedProgress, 0.1f, 0.9f);
    }

    [Theory]
    [InlineData("coloring", 30, 1)]
    [InlineData("jigsaw", 30, 1)]
    // Finished here, and begun anew there.
    [InlineData("diamond", 100, 0.3f)]
    [InlineData("blockjigsaw", 100, 0.3f)]
    public void An_open_board_takes_back_neither_the_finish_nor_the_new_beginning_of_another_computer(string game, float percentageHere, float progressThere)
    {
        using var tour = new Tour($"--game {game}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.BeginArt();
        var art = Player.Arts.First(art => art.Id == Player.OpenArt);
        Player.Do(percentageHere);
        if (percentageHere < 100) tour.Seconds(3);
        else tour.See("NavigationOptionBar/Next picture");
        BringProgress(art, progressThere, progressThere < 1 ? null : 1);
        tour.Seconds(2);
        tour.GoBackToMenu();
        Assert.Equal(progressThere, art.GetProgress()!.NormalizedProgress);
    }

    [Theory]
    [InlineData("jigsaw")]
    [InlineData("crossstitch")]
    public void A_finished_board_that_is_only_looked_at_does_not_take_back_the_new_beginning_of_another_computer(string game)
    {
        using var tour = new Tour($"--game {game}");
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is not null) tour.GoBackToMenu();
        var art = Player.Arts.Last(art => art.GetLockType() == ArtLockType.Unlocked);
        tour.AskFor(art, art => BringProgress(art, 1, finish: 1));
        tour.Until(() => Player.OpenArt is not null);
        tour.Seconds(12);
        BringProgress(art, 0.3f);
        tour.Seconds(2);
        tour.GoBackToMenu();
        Assert.Equal(0.3f, art.GetProgress()!.NormalizedProgress);
    }

    [Fact]
    public void A_picture_that_another_computer_has_finished_stays_so_when_the_news_comes_while_it_opens()
    {
        using var tour = new Tour();
        tour.BeginArt();
        var art = Player.Arts.First(art => art.Id == Player.OpenArt);
        Player.Do(30);
        tour.GoBackToMenu();
        tour.AskFor(art);
        tour.Until(() => Player.OpenArt is not null);
        BringProgress(art, 1, finish: 1);
        tour.BeginArt();
        tour.GoBackToMenu();
        Assert.True(art.IsFinished());
    }

    [Fact]
    public void What_is_done_on_a_picture_that_was_begun_anew_here_outweighs_the_old_finish_that_another_computer_still_knows()
    {
        using var tour = new Tour();
        tour.BeginArt();
        var art = Player.Arts.First(art => art.Id == Player.OpenArt);
        tour.GoBackToMenu();
        BringProgress(art, 1, finish: 1);
        BringProgress(art, 0);
        tour.AskFor(art);
        tour.BeginArt();
        Player.Do(30);
        tour.Seconds(3);
        BringProgress(art, 1);
        tour.GoBackToMenu();
        Assert.InRange(art.GetProgress()!.NormalizedProgress, 0.1f, 0.9f);
    }

    [Fact]
    public void The_level_beside_a_picture_counts_what_that_one_has_brought_however_often_another_computer_saves()
    {
        using var tour = new Tour(Dummy);
        tour.WaitForArt();
        Player.Do(50);
        for (var time = 0; time < 2; time++) Orl.Get<ICloudManager>()!.DataChangedExternally();
        Assert.StartsWith("<b>5</b>", tour.See("Level/Points").Get<Text>()!.Content);
    }

    [Fact]
    public void Drawings_of_one_name_are_pictures_of_their_own()
    {
        var folder = Directory.CreateTempSubdirectory("orvane-drawings-").FullName;
        var (first, second) = (Draw("a", stripes: 5), Draw("b", stripes: 8));
        using var tour = new Tour($"--art {first}");
        tour.BeginArt();
        Player.Do(40);
        tour.Restart();
        tour.BeginArt();
        var work = Work();
        Assert.InRange(work, 0.3f, 0.5f);

        // As earlier versions kept it.
        var (disk, id) = (tour.KeepDisk(), Player.OpenArt!);
        var kept = Path.Combine(disk, "data", $"art_{id}");
        foreach (var file in Directory.GetFiles(kept)) File.Move(file, file.Replace($"/{id}", "/file_fox"));
        Directory.Move(kept, Path.Combine(disk, "data", "art_file_fox"));
        tour.RestartFrom(disk);
        tour.BeginArt();
        Assert.Equal(work, Work());

        tour.Restart($"--art {second}");
        tour.BeginArt();
        Assert.Equal(0, Work());
        Player.Do(80);
        tour.Restart($"--art {first}");
        tour.BeginArt();
        Assert.Equal(work, Work());
        Files.DeleteFolder(folder);

        string Draw(string home, int stripes)
        {
            var drawing = Path.Combine(folder, home, "fox.svg");
            var shapes = Enumerable.Range(0, stripes).Select(i => $"""<rect y="{i * 400 / stripes}" width="400" height="{400 / stripes}" fill="#{i + 1}7{9 - i}7A7" />""");
            Files.Write(drawing, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">{string.Concat(shapes)}</svg>""");
            return drawing;
        }
    }

    [Fact]
    public void What_the_game_lays_by_itself_is_no_work_of_the_player()
    {
        var isTold = false;
        var tell = () => { isTold = true; };
        ProgressSaverFacade.OnWorkSaved.Add(tell);
        using var tour = new Tour("--game blockjigsaw");
        tour.BeginArt();
        tour.Until(() => Orl.Get<Gameplays.BlockJigsaw.IPuzzlePieces>()!.PlacedPieces.Count > 0);
        tour.Seconds(3);
        Assert.False(isTold);
        Assert.Equal(0, Work());

        Player.Do(30);
        tour.Until(() => isTold);
        ProgressSaverFacade.OnWorkSaved.Remove(tell);
    }

    [Fact]
    public void Of_two_pictures_chosen_at_once_the_first_one_opens()
    {
        using var tour = new Tour(Dummy);
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.WaitForMenu();
        var arts = Player.Arts.Where(art => art.Collection.IsUnlocked()).Take(2).ToArray();
        Array.ForEach(arts, Orl.Get<IPlayableItemOpen>()!.OpenPlayableItem);
        tour.WaitForArt();
        tour.Seconds(1);
        Assert.Equal(arts[0].Id, Player.OpenArt);
    }

    [Fact]
    public void Whoever_has_opened_all_collections_is_offered_no_coins_over_the_picture()
    {
        using var tour = new Tour(Dummy);
        tour.WaitForArt();
        Orl.Get<IDataModify>()!.SetLevel(14);
        tour.Restart();
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
        Later();
        tour.Tap("BonusOffer/Button");
        tour.Tap("ExpBonusBasic/Later");
        for (var i = 0; i < 3; i++)
        {
            Later();
            Assert.False(Sight.Shows("CoinOffer/Button"));
        }

        void Later()
        {
            tour.UtcNow += TimeSpan.FromMinutes(10);
            tour.Tap("Add progress");
            tour.Seconds(1);
        }
    }

    [Fact]
    public void Coins_and_a_bonus_are_offered_beside_the_picture()
    {
        using var tour = new Tour(Dummy + " --dark --language de");
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
        var coins = Player.Coins;
        tour.Tap("Add progress");
        Assert.False(Sight.Shows("CoinOffer/Button"));

        Later(minutes: 10);
        tour.Tap("BonusOffer/Button");
        tour.See("ExpBonusBasic");
        tour.Seconds(1);
        tour.Picture("the bonus");
        tour.Tap("ExpBonusBasic/Watch");
        tour.Tap("Film/Footer/Collect");
        tour.Tap("ExpBonusBasic/Later");
        tour.See("BonusTimer/29m");

        Later(minutes: 0);
        tour.Seconds(1);
        tour.Picture("a free coin");
        var coin = tour.See("Coins/Coin");
        var coinSize = coin.LocalScale;
        tour.DoubleTap("CoinOffer/Button");
        Assert.Equal(coins + 1, Player.Coins);

        Later(minutes: 2);
        tour.Seconds(1);
        tour.Picture("coins for a film");
        tour.Tap("CoinOffer/Button/Tag");
        tour.See("CoinRewardInGameplayPopup");
        tour.Seconds(1);
        tour.Picture("the stages");
        Assert.Equal(coinSize, coin.LocalScale);
        tour.Tap("CoinRewardInGameplayPopup/Watch");
        tour.See("Film");
        tour.Resize("1920x1080");
        tour.Seconds(1);
        tour.Resize("540x960");
        tour.Tap("Film/Footer/Collect");
        tour.Seconds(1);
        tour.Picture("earned");
        tour.WaitUntilGone("CoinRewardInGameplayPopup");
        Assert.Equal(coins + 11, Player.Coins);

        // After a film one offer in five is a free coin, and the one after that is for a film again.
        Later(minutes: 2);
        tour.See("CoinOffer/Button");
        var isFree = !Sight.Shows("CoinOffer/Button/Tag/Icon");
        if (isFree)
        {
            tour.Tap("CoinOffer/Button");
            Later(minutes: 2);
        }

        // The back button stays bright above this popup, and means it.
        tour.Tap("CoinOffer/Button/Tag");
        tour.See("CoinRewardInGameplayPopup");
        tour.Seconds(1);
        tour.Tap("BackButton");
        tour.WaitUntilGone("CoinRewardInGameplayPopup");
        tour.See("Clue");

        Later(minutes: 2);
        tour.See("CoinOffer/Button");
        tour.Tap("Clue");
        tour.Tap("ClueButton");
        tour.Picture("the clue drives the coins away");
        Assert.False(Sight.Shows("CoinOffer/Button"));

        tour.Tap("BackButton");
        tour.WaitForMenu();
        tour.Seconds(1);
        tour.Restart();
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.See(isFree ? "BonusTimer/21m" : "BonusTimer/23m");

        // It runs out while the player thinks about a film for more of it.
        tour.Tap("BonusTimer");
        tour.See("ExpBonusRewardInGameplayPopup");
        tour.UtcNow += TimeSpan.FromMinutes(40);
        tour.Tap("ExpBonusRewardInGameplayPopup/Watch");
        tour.Tap("Film/Footer/Collect");
        tour.Tap("ExpBonusRewardInGameplayPopup/Later");
        tour.See("BonusTimer/14m");

        // The machine sleeps until it has run out.
        tour.UtcNow += TimeSpan.FromMinutes(25);
        tour.WaitUntilGone("BonusTimer/Button");

        void Later(int minutes)
        {
            tour.UtcNow += TimeSpan.FromMinutes(minutes);
            tour.Tap("Add progress");
        }
    }

    [Fact]
    public void Work_is_kept_within_a_second_although_it_has_earned_nothing()
    {
        using var tour = new Tour(Dummy);
        tour.WaitForArt();
        var id = Player.OpenArt;
        Player.Do(5);
        tour.Seconds(1.1);
        Preferences.Flush();
        tour.KillAndRestart();
        tour.WaitForMenu();
        Assert.Equal(0.05f, Player.Arts.First(art => art.Id == id).GetProgress()!.NormalizedProgress, 0.001f);
        Assert.Equal((1, 0), Player.Standing);
    }

    [Fact]
    public void A_damaged_package_gets_a_word_and_the_menu_and_is_fetched_anew()
    {
        using var tour = new Tour();
        tour.Excuse("cannot be opened");
        tour.WaitForArt();
        tour.Seconds(1);
        tour.Tap("SettingsButton");
        tour.Seconds(1);
        tour.Picture("settings");
        tour.Press(Key.Escape);
        tour.Tap("BackButton");
        tour.WaitForMenu();

        var art = tour.AskForFreeArt(art => File.WriteAllText(Orl.Get<IRemoteDataAccess>()!.GetArtRemoteData(art.Id).GetArtFullPath(), "no picture"));
        tour.See("This picture could not be opened.");
        tour.WaitForMenu();
        tour.Picture("back in the menu");
        Assert.True(Sight.Shows("This picture could not be opened."));

        tour.AskForFreeArt();
        tour.WaitForArt();
        Assert.Equal(art.Id, Player.OpenArt);
    }

    [Fact]
    public void The_board_of_the_template_follows_the_hand()
    {
        using var tour = new Tour("--developer --game template");
        tour.WaitForArt();
        tour.Seconds(1);
        var camera = Orl.Get<ICameraManipulator>()!;
        var start = camera.GetPosition();
        tour.Drag(Tour.Middle, Tour.Middle + new Vector2(200, 0));
        tour.Wheel(Tour.Middle, 2);
        tour.Picture("moved and nearer");
        Assert.True(camera.GetPosition().x < start.x && camera.GetPosition().h < start.h, $"{start} to {camera.GetPosition()}");
        tour.Tap("BackButton");
        tour.WaitForMenu();
    }
}
