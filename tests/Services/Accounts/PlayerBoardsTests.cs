using Orvane.Content;
using Orvane.Engine;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

/// <summary>Hazel and Robin take turns at one computer.</summary>
public sealed class PlayerBoardsTests : IDisposable
{
    private readonly CloudWorld world = new();
    private readonly HashSet<string> players = [];
    private readonly string kept = Directory.CreateTempSubdirectory("orvane-boards-").FullName;

    /// <summary>All boards that lie there for whoever plays, as "fox:hazel".</summary>
    private static string Boards =>
        string.Join(' ', ((string[])["fox", "koi", "owl"]).Where(art => File.Exists(BoardOf(art))).Select(art => $"{art}:{File.ReadAllText(BoardOf(art))}"));

    public void Dispose()
    {
        world.Dispose();
        Files.DeleteFolder(kept);
    }

    [Fact]
    public void Each_finds_their_own_boards_and_who_is_new_begins_with_copies()
    {
        world.Open("home");
        Paint("fox", "hazel");
        SignInAs("hazel");
        Assert.Equal((PersistentData.Folder, false), (PlayerBoards.Folder, Preferences.Has("PlayerBoards_Folder")));

        SignInAs("robin");
        Assert.Equal("fox:hazel", Boards);
        Paint("fox", "robin");
        Paint("koi", "robin");
        foreach (var (name, boards) in (ValueTuple<string, string>[])[("hazel", "fox:hazel"), ("robin", "fox:robin koi:robin"), ("robin", "fox:robin koi:robin"), ("hazel", "fox:hazel")])
        {
            SignInAs(name);
            Assert.Equal((name, boards), (name, Boards));
        }
    }

    [Fact]
    public void Who_took_turns_before_there_were_folders_finds_what_they_have_begun()
    {
        TakeTurns();
        SignInAs("robin");
        // As an earlier version has left it.
        CopyFolder(PlayerBoards.Folder, PersistentData.Folder);
        foreach (var key in players.Select(player => "FolderOf_" + player).Append("Folder")) Preferences.Remove("PlayerBoards_" + key);
        Assert.Equal("fox:robin koi:robin", Boards);

        SignInAs("hazel");
        Assert.Equal("fox:robin", Boards);
        Paint("fox", "hazel");
        SignInAs("robin");
        Assert.Equal("fox:robin koi:robin", Boards);
        SignInAs("hazel");
        Assert.Equal("fox:hazel", Boards);
    }

    [Fact]
    public void A_picture_that_was_begun_before_a_new_name_is_answered_goes_along()
    {
        TakeTurns();
        SignOut();
        // It is still open: the record knows that it was opened, and no more.
        LibraryWorld.Get<IPrivateContentAccess>().ContentProgressAccess.GetArtProgressToModify("owl", "collection_1");
        Files.Write(BoardOf("owl"), "hazel");
        SignInAs("wren");
        Assert.Equal("fox:hazel owl:hazel", Boards);
    }

    [Fact]
    public void A_guest_with_a_record_from_elsewhere_gets_nobodys_boards()
    {
        world.Open("elsewhere");
        Paint("fox", "guest");
        SignInAs("guest");
        world.Save();
        world.Open("home");
        Paint("fox", "hazel");
        SignInAs("hazel");

        SignInAs("guest");
        Assert.Equal(["fox"], Begun);
        Assert.Equal("", Boards);
        Assert.True(PlayerBoards.OthersHave("fox"));
        SignInAs("hazel");
        Assert.Equal("fox:hazel", Boards);
    }

    [Theory]
    [InlineData(StorageType.Local)]
    [InlineData(StorageType.Cloud)]
    public void A_picture_that_is_finished_just_when_somebody_else_signs_in_leaves_each_record_its_boards(StorageType choice)
    {
        TakeTurns();
        SignOut();
        world.SignIn("robin");
        var hazel = Player.Id;
        while (Player.Id == hazel) world.Frame();
        world.Finish("owl");
        world.Settle(60);
        Question!.SetResult(choice);
        world.Settle(60);
        var boards = choice == StorageType.Local ? "fox:hazel" : "fox:robin koi:robin";
        Assert.Equal(boards, Boards);
        world.Save();
        SignInAs("hazel");
        Assert.Equal("fox:hazel", Boards);
        SignInAs("robin");
        Assert.Equal(boards, Boards);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_nobody_before_keeps_all_that_lies_there(bool hasName)
    {
        world.Open("elsewhere");
        Paint("fox", "hazel");
        SignInAs("hazel");
        world.Save();
        var note = DeviceNotes.Read("PlayerAccount_FacebookId")!;
        world.Open("home");
        // In another game of this computer.
        if (hasName) DeviceNotes.Write("PlayerAccount_FacebookId", note);
        Paint("koi", "somebody");
        SignInAs("hazel");
        Question?.SetResult(StorageType.Cloud);
        world.Settle();
        Assert.Equal(["fox"], Begun);
        Assert.Equal(("koi:somebody", false), (Boards, Preferences.Has("PlayerBoards_Folder")));
    }

    [Theory]
    [InlineData("robin")]
    [InlineData("wren")]
    public void A_kill_at_any_moment_of_a_change_parts_no_record_from_its_boards(string next)
    {
        TakeTurns();
        for (var frames = 0; frames < 20; frames++)
        {
            SignInAs("hazel");
            SignOut();
            world.SignIn(next == "robin" ? next : next + frames);
            world.Settle(frames);
            world.Wire = (_, _) => Task.FromResult(WebResponse.Failed(WebResult.ConnectionError, "The wire is cut."));
            KillAndOpen();
            for (var later = 0; later < 30; later++, world.Frame())
            {
                // Whoever it is: of the two only Robin has begun the koi.
                Assert.Equal((frames, later, Begun.Contains("koi") ? "fox:robin koi:robin" : "fox:hazel"), (frames, later, Boards));
            }

            world.Wire = (_, send) => Task.FromResult(send());
            KillAndOpen();
            world.Settle();
            SignInAs("robin");
            Assert.Equal((frames, "fox:robin koi:robin"), (frames, Boards));
        }
    }

    private static string[] Begun => [.. Data.PlayerData.ArtProgressPersistentInfos.Where(art => art.IsStarted).Select(art => art.ArtId).Order()];

    private static string BoardOf(string art) => Path.Combine(RemoteDataPaths.GetPersistentDataFolderPath(art), "board");

    private static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            Files.Write(Path.Combine(to, Path.GetRelativePath(from, file)), File.ReadAllBytes(file), waitsForDisk: false);
    }

    private static void SignOut() => LibraryWorld.Get<IFacebookAuthLogin>().SignOut();

    private void Paint(string art, string by)
    {
        LibraryWorld.Get<IPrivateContentAccess>().ContentProgressAccess.GetArtProgressToModify(art, "collection_1").NormalizedProgress = 0.5f;
        Files.Write(BoardOf(art), by);
        world.Frame();
    }

    private void SignInAs(string name)
    {
        SignOut();
        world.Settle(3);
        world.SignIn(name);
        world.Settle(60);
        players.Add(Player.Id);
    }

    /// <summary>Hazel has begun the fox, Robin a copy of it and the koi.</summary>
    private void TakeTurns()
    {
        world.Open("home");
        Paint("fox", "hazel");
        SignInAs("hazel");
        SignInAs("robin");
        Paint("fox", "robin");
        Paint("koi", "robin");
        SignInAs("hazel");
    }

    private void KillAndOpen()
    {
        Files.DeleteFolder(kept);
        CopyFolder(PersistentData.Folder, kept);
        world.Kill();
        world.SwitchOn("home");
        CopyFolder(kept, PersistentData.Folder);
        world.Start();
    }
}
