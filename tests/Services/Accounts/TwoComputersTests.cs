using Orvane.Content;
using Orvane.Engine;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

/// <summary>One player at two computers, or two players at one.</summary>
public class TwoComputersTests
{
    private static IArtProgressPersistentInfo Art(string id) => Data.PlayerData.ArtProgressPersistentInfos.First(art => art.ArtId == id);

    private static void SignOut() => LibraryWorld.Get<IFacebookAuthLogin>().SignOut();

    /// <summary>At this computer the account's player has finished these arts, and the cloud knows it.</summary>
    private static PlayerAuthorizationId Settle(CloudWorld world, string phone, string account, params string[] arts)
    {
        world.Open(phone);
        world.Finish(arts);
        world.SignIn(account);
        world.Settle();
        world.Save();
        return Player;
    }

    private static void SignInAs(CloudWorld world, string account, StorageType choice)
    {
        world.SignIn(account);
        world.Settle();
        Question?.SetResult(choice);
        world.Settle();
    }

    [Theory]
    [InlineData("koi", "koi")]
    // No question: this one holds all that the cloud does.
    [InlineData("fox koi", "fox koi")]
    public void Who_signs_in_on_a_new_computer_is_the_same_player_with_the_record_of_this_one(string arts, string kept)
    {
        using var world = new CloudWorld();
        var home = Settle(world, "home", "hazel", "fox");
        world.Open("new");
        world.Finish(arts.Split(' '));
        world.Save();

        SignInAs(world, "hazel", StorageType.Local);
        Assert.Equal(home.Id, Player.Id);
        world.Seconds(65);
        Assert.Equal(kept.Split(' '), world.FinishedInCloud());

        world.Open("home");
        Assert.Equal(home.Id, Player.Id);
    }

    [Fact]
    public void Who_was_signed_in_on_a_friends_computer_stays_the_same_player_at_home()
    {
        using var world = new CloudWorld();
        var home = Settle(world, "home", "hazel", "fox");
        var friend = Settle(world, "friends", "robin", "koi");
        SignOut();
        SignInAs(world, "hazel", StorageType.Cloud);
        Assert.Equal(home.Id, Player.Id);
        SignOut();
        SignInAs(world, "robin", StorageType.Cloud);
        Assert.Equal(friend.Id, Player.Id);
        world.Open("friends");
        Assert.Null(Question);

        world.Open("home");
        Assert.Null(Question);
        Assert.Equal(home.Id, Player.Id);
        Assert.Equal(["fox"], Finished);
    }

    [Fact]
    public void Who_comes_back_from_another_computer_goes_on_with_what_was_done_there()
    {
        using var world = new CloudWorld();
        Settle(world, "other", "hazel", "fox", "koi");
        var done = Data.GetLocalData();
        world.LoseDisk();
        Settle(world, "home", "robin", "fox");
        world.Store(new DataPacker().Zip(done));

        world.Host.Loop.NotifyFocus(true);
        world.Settle();
        Assert.Equal(["fox", "koi"], Finished);
        world.Finish("owl");
        world.Seconds(65);
        Assert.Null(Question);
        Assert.Equal(["fox", "koi", "owl"], world.FinishedInCloud());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_played_on_at_one_computer_only_is_not_asked_at_the_other(bool isConflict)
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox", "koi");
        world.Open("other");
        SignInAs(world, "hazel", StorageType.Cloud);
        Art("fox").NormalizedProgress = 0.2f;
        world.Finish("owl");
        var done = Data.GetLocalData();
        if (!isConflict) world.Save();

        world.Open("home");
        if (isConflict)
        {
            world.Store(new DataPacker().Zip(done));
            world.Save();
        }

        Assert.Null(Question);
        Assert.Equal(["fox", "koi", "owl"], Finished);
    }

    [Fact]
    public void A_picture_that_was_begun_anew_at_one_computer_is_not_finished_by_its_old_board_at_the_other()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox", "koi");
        Art("fox").ArtFinishedTimeInMillis = Art("koi").ArtFinishedTimeInMillis = 1767000000123.4567;
        world.Save();
        world.Open("other");
        SignInAs(world, "hazel", StorageType.Cloud);
        Art("fox").NormalizedProgress = 0.2f;
        world.Save();

        world.SwitchOn("home");
        foreach (var art in (string[])["fox", "koi", "owl"]) Directory.CreateDirectory(RemoteDataPaths.GetPersistentDataFolderPath(art));
        world.Start();
        world.Settle();
        Assert.Equal(["art_koi", "art_owl"], Directory.GetDirectories(PersistentData.Folder, "art_*").Select(Path.GetFileName).Order());
    }

    [Fact]
    public void A_picture_that_was_begun_anew_here_keeps_its_board_though_damaged_preferences_have_forgotten_it()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox", "koi");
        Art("fox").ArtFinishedTimeInMillis = 1;
        world.Save();
        // Each end of the game leaves a good copy.
        world.Open("home");
        Art("fox").NormalizedProgress = 0.2f;
        world.Save();
        world.Kill();
        world.DamagePreferences();

        world.SwitchOn("home");
        Assert.True(Art("fox").IsFinished);
        var board = Directory.CreateDirectory(RemoteDataPaths.GetPersistentDataFolderPath("fox"));
        world.Start();
        world.Settle();
        Assert.Equal(0.2f, Art("fox").NormalizedProgress);
        Assert.True(board.Exists);
    }

    [Fact]
    public void A_friend_who_plays_on_the_same_computer_leaves_the_boards_there()
    {
        using var world = new CloudWorld();
        Settle(world, "friends", "robin", "fox");
        Art("fox").ArtFinishedTimeInMillis = 1;
        world.Save();
        Settle(world, "home", "hazel", "fox", "koi");
        (Art("fox").ArtFinishedTimeInMillis, Art("fox").NormalizedProgress) = (1, 0.6f);
        Data.SaveLocalData();
        world.Frame();
        var board = Directory.CreateDirectory(RemoteDataPaths.GetPersistentDataFolderPath("fox"));
        world.Save();

        foreach (var player in (string[])["robin", "hazel"])
        {
            SignOut();
            SignInAs(world, player, StorageType.Cloud);
            board.Refresh();
            Assert.True(board.Exists, player);
        }
    }

    [Fact]
    public void Who_brought_a_record_along_is_not_asked_about_it_again_after_playing_at_home()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox");
        Settle(world, "new", "hazel", "fox", "koi");
        world.Open("home");
        Art("fox").NormalizedProgress = 0.2f;
        world.Finish("owl");
        world.Save();

        world.Open("new");
        Assert.Null(Question);
        Assert.Equal(["fox", "koi", "owl"], Finished);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void What_is_earned_while_the_other_computers_record_comes_in_does_not_go_with_the_old_one(int frames)
    {
        using var world = new CloudWorld();
        Settle(world, "other", "hazel", "fox", "koi");
        var done = Data.GetLocalData();
        world.LoseDisk();
        Settle(world, "home", "robin", "fox");
        world.Store(new DataPacker().Zip(done));

        Manager.Load();
        world.Settle(frames);
        Data.PlayerData.PlayerExp = 20;
        world.Settle();
        Assert.Equal(20, Data.PlayerData.PlayerExp);
    }

    [Fact]
    public void A_collection_that_a_season_gives_at_one_computer_raises_no_question_about_the_pictures_of_the_other()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox");
        world.Open("other");
        SignInAs(world, "hazel", StorageType.Cloud);
        world.Finish("owl");
        world.Save();

        world.SwitchOn("home");
        LibraryWorld.Get<IPrivateContentAccess>().ContentProgressAccess.GetCollectionProgressToModify("winter").WasGiven = true;
        world.Start();
        world.Settle();
        Assert.Null(Question);
        Assert.Equal(["fox", "owl"], Finished);
        Assert.True(Data.PlayerData.CollectionProgressPersistentInfo.Single(collection => collection.CollectionID == "winter").WasGiven);
    }

    [Theory]
    [InlineData(StorageType.Cloud)]
    [InlineData(StorageType.Local)]
    public void Who_makes_room_for_another_player_finds_the_last_picture_again(StorageType choice)
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox");
        var first = Settle(world, "shared", "robin", "koi");
        world.Finish("owl");
        SignOut();
        SignInAs(world, "hazel", choice);

        Assert.NotEqual(first.Id, Player.Id);
        Assert.Equal(["koi", "owl"], FinishedIn(new DataPacker().Unzip(world.Stored(first))));
    }

    [Fact]
    public void Somebody_new_at_the_same_computer_begins_with_a_copy_and_each_finds_their_own_from_then_on()
    {
        using var world = new CloudWorld();
        var first = Settle(world, "home", "hazel", "fox");
        world.Finish("koi");
        SignOut();
        world.Settle();
        world.SignIn("robin");
        world.Settle();
        Assert.NotEqual(first.Id, Player.Id);
        world.Finish("owl");
        world.Save();
        Assert.Equal(["fox", "koi", "owl"], world.FinishedInCloud());
        Assert.Equal(["fox", "koi"], FinishedIn(new DataPacker().Unzip(world.Stored(first))));

        foreach (var (account, arts) in (ValueTuple<string, string[]>[])[("hazel", ["fox", "koi"]), ("robin", ["fox", "koi", "owl"]), ("hazel", ["fox", "koi"])])
        {
            SignOut();
            world.SignIn(account);
            world.Settle();
            Assert.Null(Question);
            Assert.Equal(account == "hazel", first.Id == Player.Id);
            Assert.Equal(arts, Finished);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_while_a_save_is_being_answered_gets_the_own_record(bool isOvertaken)
    {
        using var world = new CloudWorld();
        var first = Settle(world, "home", "robin", "fox");
        SignOut();
        SignInAs(world, "hazel", StorageType.Cloud);
        world.Finish("koi");
        SignOut();
        world.Settle();
        var saves = 0;
        world.Wire = async (request, send) =>
        {
            var isSave = request.Address.Contains("put_value");
            if (isSave && isOvertaken && ++saves == 1) await Waits.Until(() => PreferredRecord.Find(first.Id) is not null);
            var answer = send();
            if (isSave && !isOvertaken) await Waits.Frames(30);
            return answer;
        };
        _ = Manager.Save();
        world.Settle(8);
        world.SignIn("robin");
        world.Settle(300);
        Assert.Null(Question);
        Assert.Equal(["fox"], Finished);
    }

    [Fact]
    public void Who_comes_back_gets_the_own_record_also_while_that_of_somebody_new_is_being_compared()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "robin", "fox");
        SignOut();
        SignInAs(world, "hazel", StorageType.Cloud);
        world.Finish("koi");
        SignOut();
        world.Settle();
        var (loads, isSent) = (0, false);
        world.Wire = async (request, send) =>
        {
            var load = request.Address.Contains("get_value") ? ++loads : 0;
            // That of the return to the window finds what the sign-in has just sent.
            if (load == 1) await Waits.Until(() => isSent);
            var answer = send();
            isSent |= request.Address.Contains("put_value");
            if (load == 3) await Waits.Until(() => UnmergedCloudRecord.Find() is not null);
            return answer;
        };
        world.Host.Loop.NotifyFocus(true);
        world.Settle(1);
        world.SignIn("robin");
        world.Settle(300);
        Assert.Null(Question);
        Assert.Equal(["fox"], Finished);
    }

    [Fact]
    public void Somebody_new_is_known_as_such_also_in_a_game_in_which_nobody_has_signed_in()
    {
        using var world = new CloudWorld();
        var first = Settle(world, "home", "hazel", "fox");
        var notes = ((string[])["player", "PlayerAccount_FacebookId"]).ToDictionary(note => note, note => DeviceNotes.Read(note)!);
        world.SwitchOn("home, another game");
        foreach (var (note, text) in notes) DeviceNotes.Write(note, text);
        world.Start();
        world.Settle();
        Assert.Equal(first.Id, Player.Id);

        world.SignIn("robin");
        world.Settle();
        Assert.NotEqual(first.Id, Player.Id);
    }

    [Fact]
    public void Whoever_has_signed_in_last_in_another_game_gets_the_own_record_in_this_one()
    {
        using var world = new CloudWorld();
        var robin = Settle(world, "robin's", "robin", "fox");
        var note = DeviceNotes.Read("PlayerAccount_FacebookId")!;
        Settle(world, "home", "hazel", "fox", "koi", "owl");
        DeviceNotes.Write("PlayerAccount_FacebookId", note);
        SignOut();
        world.SignIn("robin");
        world.Settle();
        Assert.Null(Question);
        Assert.Equal((robin.Id, "fox"), (Player.Id, string.Join(' ', Finished)));
    }

    [Fact]
    public void Who_signs_in_beside_somebody_else_leaves_them_their_name()
    {
        using var world = new CloudWorld();
        var first = Settle(world, "home", "hazel", "fox");
        SignOut();
        world.SignIn("robin");
        world.Settle();
        var second = Player;
        SignOut();
        SignInAsRobinInTheOtherRow();
        world.SignIn("hazel");
        world.Settle();
        Assert.Equal((first.Id, false), (Player.Id, LibraryWorld.Get<IGoogleAuth>().GetGoogleId().HasValue));

        SignOut();
        SignInAsRobinInTheOtherRow();
        Assert.Equal(second.Id, Player.Id);

        void SignInAsRobinInTheOtherRow()
        {
            world.SwitchOn("home");
            Preferences.SetText("GoogleAuthService_googleId", "robin");
            world.Start();
            world.Settle();
        }
    }

    [Fact]
    public void What_the_other_computer_has_sent_outlives_a_change_of_player_before_it_is_merged()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox");
        Settle(world, "other", "maple", "fox", "owl");
        var done = Data.GetLocalData();
        var first = Settle(world, "shared", "robin", "fox", "koi");
        world.Store(new DataPacker().Zip(done));
        Manager.Load();
        world.Settle();
        Assert.NotNull(Question);

        SignOut();
        world.SignIn("hazel");
        world.Settle();
        Assert.NotEqual(first.Id, Player.Id);
        Assert.Equal(["fox", "owl"], FinishedIn(new DataPacker().Unzip(world.Stored(first))));
    }

    [Fact]
    public void A_new_players_record_survives_a_load_that_fails()
    {
        using var world = new CloudWorld();
        Settle(world, "home", "hazel", "fox");
        Settle(world, "robins", "robin", "koi");
        world.Open("shared");
        SignInAs(world, "robin", StorageType.Cloud);
        SignOut();
        var robin = Player.Id;
        world.Wire = (request, send) => Task.FromResult(
            request.Address.Contains("get_value") && Player.Id != robin ? WebResponse.Failed(WebResult.ConnectionError, "The wire is cut.") : send());
        world.SignIn("hazel");
        world.Seconds(15);
        Assert.Equal(["koi"], Finished);
        world.Save();
        world.Kill();
        world.Wire = (_, send) => Task.FromResult(send());

        world.Open("shared");
        world.Seconds(65);
        Assert.Null(Question);
        Assert.Equal(["fox"], Finished);
        Assert.Equal(["fox"], world.FinishedInCloud());
    }
}
