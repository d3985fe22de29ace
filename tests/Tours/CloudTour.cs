using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Platform;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class CloudTour
{
    private static ICloudManager Cloud => Orl.Get<ICloudManager>()!;
    private static string PlayerId => Orl.Get<IPlayerAccountProvider>()!.PlayerId.Id;
    private static string[] Finished => [.. Player.Arts.Where(art => art.WasFinished()).Select(art => art.Id).Order()];
    private static string Record => $"{Player.Standing} {Player.Coins} {string.Join(' ', Finished)}";

    [Fact]
    public void A_record_follows_its_player_to_another_phone_and_survives_the_loss_of_the_first()
    {
        using var tour = new Tour();
        LeaveFirstPicture(tour);
        Finish(0, 1);
        Orl.Get<IDataModify>()!.SetLevel(3);
        Orl.Get<IPremiumCurrencyTransactions>()!.AddTransaction(123, "Tour");
        tour.Tap("Cloud");
        tour.Seconds(0.5);
        tour.Picture("signed out");
        Assert.False(Sight.Shows("SocialAccount"));
        tour.DoubleTap("DeviceAccount/SignIn");
        tour.Tap("AccountName");
        tour.Type("Maple");
        tour.Picture("the phone's sheet");
        tour.Press(Key.Enter);
        tour.See("DeviceAccount/SignOut");
        tour.See("CloudLoginPopupV2/Saved", seconds: 62);
        tour.Picture("saved within a minute");
        // And what comes after that is saved at the end.
        Finish(2);
        var (record, player) = (Record, PlayerId);

        tour.SwitchTo("second");
        LeaveFirstPicture(tour);
        Assert.NotEqual(player, PlayerId);
        tour.Tap("Cloud");
        tour.Tap("DeviceAccount/SignIn");
        tour.Tap("AccountName");
        tour.Type("maple");
        tour.Tap("UseName");
        tour.Until(() => Record == record);
        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.Picture("on the second phone");
        tour.See("3/6");
        tour.See($"{Player.Coins}");
        Assert.Equal(player, PlayerId);
        Save(tour);

        Files.DeleteFolder(Path.Combine(tour.DataFolder, "coloring"));
        tour.SwitchTo("first");
        tour.WaitForMenu();
        tour.Until(() => Record == record);
        tour.Seconds(1);
        tour.Picture("the first, wiped");
        Assert.Equal(player, PlayerId);
    }

    [Fact]
    public void Work_on_a_picture_over_which_the_window_was_closed_is_in_the_cloud()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        tour.BeginArt();
        Player.Do(20);
        tour.Seconds(2);
        var art = Player.OpenArt;

        tour.SwitchTo("second");
        Files.DeleteFolder(Path.Combine(tour.DataFolder, "coloring"));
        tour.SwitchTo("first");
        tour.Until(() => Tour.IsUncovered && Cloud.WasCloudLoaded);
        Assert.InRange(Player.Arts.First(known => known.Id == art).GetProgress()!.NormalizedProgress, 0.1f, 0.4f);
    }

    [Fact]
    public void A_choice_that_was_left_open_is_asked_again_and_costs_nothing_until_it_is_made()
    {
        using var tour = new Tour("--dark --language de");
        LeaveFirstPicture(tour);
        Finish(1);
        SignIn(tour);
        Save(tour);
        var ofFirst = Finished;

        tour.SwitchTo("second", "--dark --language de");
        LeaveFirstPicture(tour);
        Finish(2);
        Orl.Get<IDataModify>()!.SetLevel(9);
        var ofSecond = Finished;
        SignIn(tour);
        tour.See("CloudResolverPopup");
        tour.Press(Key.Escape);
        tour.Tap(new System.Numerics.Vector2(20, 20));
        tour.Seconds(1);
        tour.Picture("the choice");
        Save(tour);

        tour.KillAndRestart();
        tour.Tap("Refuse");
        tour.Until(() => !Orl.Get<IUserRequestAuth>()!.IsSignedIn);
        Assert.Equal(ofSecond, Finished);
        SignIn(tour);
        tour.Tap("LocalRecord/Keep");
        tour.Seconds(1);
        tour.Picture("counting down");
        tour.Press(Key.Escape);
        Assert.Equal(ofSecond, Finished);
        tour.DoubleTap("CloudRecord/Keep");
        tour.See("Behalten (3)");
        tour.Seconds(4);
        tour.Picture("ready");
        // What loses a whole record wants to be aimed at.
        tour.Press(Key.Enter);
        tour.Seconds(1);
        tour.DoubleTap("Confirm");
        tour.Until(() => Finished.SequenceEqual(ofFirst));
        tour.WaitUntilGone("CloudResolverPopup");
        Save(tour);

        tour.SwitchTo("first");
        tour.Until(() => Tour.IsUncovered && Cloud.WasCloudLoaded);
        Assert.Equal(ofFirst, Finished);
    }

    [Theory]
    [InlineData("coloring")]
    [InlineData("diamond")]
    [InlineData("jigsaw")]
    public void People_who_take_turns_at_one_computer_each_go_on_with_their_own_boards(string game)
    {
        using var tour = new Tour($"--game {game}");
        LeaveFirstPicture(tour);
        Orl.Get<IDataModify>()!.SetLevel(9);
        SignIn(tour, "Wren");
        tour.Press(Key.Escape);
        tour.Seconds(1);
        var (both, hazels) = (Player.Arts.ElementAt(1).Id, Player.Arts.ElementAt(2).Id);
        Paint(both, 30);
        var ofWren = Work();

        SignInAfter("Hazel");
        // Who is new here begins with a copy.
        Assert.Equal(ofWren, Work());
        Paint(both, 60);
        Paint(hazels, 40);
        var ofHazel = Work();

        foreach (var (name, work) in (ValueTuple<string, string>[])[("Wren", ofWren), ("Hazel", ofHazel), ("Wren", ofWren)])
        {
            tour.Tap("StudioTabButton");
            tour.Tap("Choices/Row/InProgress");
            tour.See($"InProgressList/ArtTile#{both}");
            tour.Seconds(2);
            var shown = Look();
            SignInAfter(name);
            tour.Until(() => Look() != shown, what: "the own work on the tile");
            tour.Seconds(2);
            tour.Picture("begun by " + name);
            tour.Tap("LibraryTabButton");
            tour.Tap("CollectionTile#first_strokes/CollectionTile/Folder/Paper/Bar/Words/Title");
            tour.Seconds(2);
            tour.Picture("tiles of " + name);
            tour.Press(Key.Escape);
            tour.Seconds(1);
            Assert.Equal((name, work), (name, Work()));
            // A look at somebody else's board would count for this player.
            Paint(both, 0);
            Paint(hazels, 0);
            Assert.Equal((name, work), (name, Work()));
        }

        object? Look() => Sight.Find($"InProgressList/ArtTile#{both}").First().GetAllInChildren<UIArtTileVisuals>().Single().ArtTexture.LoadedTextureRawImage.SharedMaterial;

        string Work() => string.Join(' ', Player.Arts.Where(art => art.IsStarted()).Select(art => $"{art.Id} {art.NormalizedProgress():0.000}"));

        void SignInAfter(string name)
        {
            tour.Tap("Cloud");
            tour.Tap("DeviceAccount/SignOut");
            tour.See("DeviceAccount/SignIn");
            tour.Press(Key.Escape);
            tour.Seconds(1);
            SignIn(tour, name);
            tour.Press(Key.Escape);
            tour.Seconds(1);
        }

        void Paint(string id, float percentage)
        {
            tour.AskFor(Player.Arts.First(art => art.Id == id));
            tour.BeginArt();
            if (percentage > 0) Player.Do(percentage);
            tour.Seconds(1);
            tour.Picture($"{id} {percentage}");
            tour.GoBackToMenu();
        }
    }

    [Fact]
    public void The_sheet_offers_the_names_that_were_used_in_another_game()
    {
        using var tour = new Tour();
        LeaveFirstPicture(tour);
        SignIn(tour);
        var player = PlayerId;

        // An earlier version has kept the name for this game alone.
        DeviceNotes.Write("accounts.txt", "");
        tour.Restart();
        tour.WaitForMenu();

        tour.Restart("--game jigsaw");
        LeaveFirstPicture(tour);
        // An earlier version has kept this one, for the jigsaw alone.
        Files.Write(Path.Combine(tour.DataFolder, "jigsaw", "accounts.txt"), "Wren");
        tour.Tap("Cloud");
        tour.Tap("DeviceAccount/SignIn");
        tour.See("AccountSheet/Wren");
        tour.Seconds(0.5);
        tour.Picture("the jigsaw's sheet");
        tour.Tap("AccountSheet/Robin");
        tour.See("DeviceAccount/SignOut");
        Assert.Equal(player, PlayerId);
    }

    [Fact]
    public void The_other_names_stay_on_the_sheet_when_their_list_was_held_by_another_program()
    {
        using var tour = new Tour();
        LeaveFirstPicture(tour);
        SignIn(tour);
        DeviceNotes.Write("accounts.txt", "Wren");
        var list = Path.Combine(PersistentData.OfDevice, "accounts.txt");
        // As a virus scanner or a backup does.
        using (new FileStream(list, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Return();
        Assert.Equal("Wren", File.ReadAllText(list));

        Return();
        Assert.Equal("Robin\nWren", File.ReadAllText(list));

        void Return()
        {
            SystemEvents.TellReturn();
            tour.Seconds(0.5);
        }
    }

    [Fact]
    public void A_game_says_whose_it_is_when_somebody_else_has_played_last()
    {
        using var tour = new Tour();
        LeaveFirstPicture(tour);
        SignIn(tour);
        // In the jigsaw.
        DeviceNotes.Write(OwnerNotice.LastNote, "Wren");
        tour.Restart();
        tour.See("PhoneNotice/Robin");
        tour.Seconds(0.5);
        tour.Picture("whose it is");

        tour.Restart();
        tour.WaitForMenu();
        tour.Seconds(2);
        Assert.False(Sight.Shows("PhoneNotice/Robin"));
    }

    [Theory]
    [InlineData(0.02)]
    [InlineData(0.3)]
    public void A_kill_right_after_the_choice_leaves_one_whole_record(double seconds)
    {
        using var tour = new Tour();
        LeaveFirstPicture(tour);
        Finish(1);
        Orl.Get<IPremiumCurrencyTransactions>()!.AddTransaction(123, "Tour");
        SignIn(tour);
        Save(tour);
        var ofCloud = Record;

        tour.SwitchTo("second");
        LeaveFirstPicture(tour);
        Finish(2, 3);
        Orl.Get<IPremiumCurrencyTransactions>()!.AddTransaction(45, "Tour");
        var ofDevice = Record;
        SignIn(tour);
        tour.Tap("CloudRecord/Keep");
        tour.Seconds(4);
        tour.Tap("Confirm");
        tour.Seconds(seconds);
        tour.KillAndRestart();
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(2);
        Assert.True(Record == ofCloud || Record == ofDevice, Record);
    }

    [Theory]
    [InlineData("usual", "DeviceAccount/")]
    [InlineData("apple", "PhoneAccount/")]
    [InlineData("none", "")]
    public void A_sign_in_that_fails_can_be_tried_again_and_lasts_until_the_sign_out(string offer, string row)
    {
        using var tour = new Tour($"--developer --sign-in {offer} --language fr");
        LeaveFirstPicture(tour);
        tour.Tap("Cloud");
        tour.Tap(row + "SignIn");
        tour.See("AccountSheet");
        tour.Seconds(0.5);
        tour.Picture("the first time");
        tour.Press(Key.Escape);
        tour.See(row + "SignIn");
        tour.Seconds(0.5);
        tour.Picture("cancelled");
        tour.Excuse("Sign in with Apple failed Failed");
        tour.Tap(row + "SignIn");
        tour.Tap("LetItFail");
        tour.See(row + "TryAgain");
        tour.Seconds(0.5);
        tour.Picture("failed");
        tour.Tap(row + "TryAgain");
        tour.See("AccountSheet");
        tour.Seconds(0.1);
        Assert.False(Orl.Get<ILoadingScreenManager>()!.IsActive);
        tour.Picture("waiting");
        tour.Tap("AccountName");
        tour.Type("Hazel");
        tour.Press(Key.Enter);
        tour.See(row + "SignOut");
        tour.See("CloudLoginPopup" + (offer == "none" ? "V1" : "V2") + "/Hazel");

        tour.Restart();
        tour.WaitForMenu();
        tour.Tap("Cloud");
        tour.Seconds(0.5);
        tour.Picture("still signed in");
        tour.Tap(row + "SignOut");
        tour.Seconds(0.5);
        tour.Picture("signed out");
        tour.Tap("Sheet/Close");
        tour.WaitUntilGone("Sheet/Close");
        Assert.Equal((false, true), (Orl.Get<IUserRequestAuth>()!.IsSignedIn, Orl.Get<IUserRequestAuth>()!.WasEverSignedIn));
    }

    [Fact]
    public void The_call_for_an_update_waits_until_nothing_else_is_open()
    {
        using var tour = new Tour("--language en-GB");
        LeaveFirstPicture(tour);
        tour.Tap("Cloud");
        tour.See("CloudLoginPopupV2");
        Cloud.OnCloudSaveSkipped.Invoke(SaveSkippReason.IncompatibleFormatVersion);
        tour.Seconds(1);
        Assert.False(Sight.Shows("InfoPopup"));
        tour.Press(Key.Escape);
        tour.See("InfoPopup/Time for an update");
    }

    [Fact]
    public void A_restart_for_a_record_with_other_prices_is_asked_for_once()
    {
        using var tour = new Tour("--language en-GB");
        LeaveFirstPicture(tour);
        SignIn(tour);
        Orl.Get<IDataModify>()!.SetExperimentVariation(2);
        tour.ComeBackToWindow();
        tour.See("One restart, please");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("One restart, please");
        tour.ComeBackToWindow();
        tour.Seconds(5);
        Assert.False(Sight.Shows("One restart, please"));
    }

    [Fact]
    public void The_editor_gets_a_player_and_saves_too()
    {
        using var tour = new Tour("--identity editor");
        tour.Until(() => Tour.IsUncovered);
        Save(tour);
    }

    private static void LeaveFirstPicture(Tour tour)
    {
        tour.WaitForArt();
        tour.Restart();
        tour.WaitForMenu();
    }

    private static void Finish(params int[] places)
    {
        foreach (var place in places) Orl.Get<IDataModify>()!.SetProgress(Player.Arts.Where(art => art.Collection.Id == "first_strokes").ElementAt(place), 1);
    }

    private static void SignIn(Tour tour, string name = "Robin")
    {
        tour.Tap("Cloud");
        tour.Tap("DeviceAccount/SignIn");
        tour.Tap("AccountName");
        tour.Type(name);
        tour.Press(Key.Enter);
        tour.Until(() => Orl.Get<IUserRequestAuth>()!.IsSignedIn);
        tour.Seconds(1);
    }

    private static void Save(Tour tour)
    {
        // A merge or the minute's save may be under way, and then this one is refused.
        var save = Cloud.Save();
        tour.Until(() =>
        {
            if (save is { IsCompleted: true, Result: false }) save = Cloud.Save();
            return save is { IsCompleted: true, Result: true };
        }, what: "a save to arrive");
    }
}
