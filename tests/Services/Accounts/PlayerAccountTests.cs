using Orvane.Engine;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

public class PlayerAccountTests
{
    [Theory]
    [InlineData("", "device_id=P player_id=Q", "P", 1, true)]
    [InlineData("", "", "created", 1, true)]
    [InlineData("P", "", "P", 0, true)]
    [InlineData("P", "device_id=P", "P", 0, false)]
    [InlineData("P", "device_id=P facebook_id=empty", "empty", 1, true)]
    [InlineData("P", "device_id=P facebook_id=rich", "rich", 1, true)]
    [InlineData("P", "device_id=P facebook_id=unreadable", "P", 0, false)]
    public void A_refresh_follows_what_the_backend_knows(string stored, string bindings, string player, int changes, bool binds)
    {
        using var world = new CloudWorld();
        world.SwitchOn("a");
        Preferences.SetText("CurrentPlayerAccountId_v2", stored);
        var known = bindings.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(binding => binding.Split('='))
            .Select(pair => $$"""{"credential_type":"{{pair[0]}}","player_id":"{{pair[1]}}","player_credential":"secret of {{pair[1]}}"}""");
        var network = world.Host.Network;
        network.Answer("get_player_id", $$"""{"player_ids":[{{string.Join(',', known)}}]}""");
        network.Answer("create_player_id", """{"player_id":"created","player_credential":"secret of created"}""");
        network.Answer("get_value", request => Task.FromResult(new WebResponse
        {
            Result = WebResult.Success,
            Bytes = (request.Headers[0].Value switch
            {
                "rich" => $$"""{"status":"ok","version":"1","value":"{{new DataPacker().Zip("{}")}}"}""",
                "unreadable" => """{"status":"internal_error"}""",
                _ => """{"status":"key_not_exists"}""",
            }).ToBytes(),
        }));
        using var manager = new PlayerAccountManager();
        var raised = 0;
        manager.OnPlayerAccountChanged += new EventSink(() => raised++);

        world.Run(manager.RefreshAsync());

        Assert.Equal((player, changes, binds), (manager.PlayerId.Id, raised, network.Requests.Exists(request => request.Address.EndsWith("bind_player_id"))));
        Assert.Null(new LastStoredVersionAndDataProvider("rich").LastStoredVersion);
        Assert.DoesNotContain(OVL.GetCopyCache(), log => log.Message.Contains("secret") || log.Message.Contains(new DeviceMethods().GetDeviceID()));
    }

    [Theory]
    [InlineData("player_account")]
    [InlineData("create_player_id")]
    public void A_first_start_without_backend_goes_on_and_catches_up(string deadCall)
    {
        using var world = new CloudWorld();
        var isDown = true;
        world.Wire = (request, send) =>
            Task.FromResult(isDown && request.Address.Contains(deadCall) ? WebResponse.Failed(WebResult.ConnectionError, "Nobody is there.") : send());
        world.SwitchOn("a");
        world.Start();
        Assert.InRange(GameTime.UnscaledNow, 1, 3);
        world.Settle();
        world.Finish("fox");
        world.Seconds(70);
        Assert.Empty(Player.Id);

        isDown = false;
        world.Seconds(180);
        Assert.Equal(["fox"], world.FinishedInCloud());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_backend_that_knows_nobody_takes_the_player_with_all_that_is_on_the_device(bool isOtherBackend)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.Save();
        var player = Player;

        world.ForgetAll(isOtherBackend);
        world.Open("a");
        world.Finish("koi");
        world.Seconds(120);

        Assert.Equal(isOtherBackend, player.Id != Player.Id);
        Assert.Equal(["fox", "koi"], Finished);
        Assert.Equal(["fox", "koi"], world.FinishedInCloud());

        // As after the game's folder was deleted: only the device itself is known.
        world.LoseDisk();
        world.Open("a");
        Assert.Equal(["fox", "koi"], Finished);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_starts_first_after_the_backend_has_lost_its_database_has_the_player_of_the_others(bool isOtherBackend)
    {
        using var world = new CloudWorld();
        world.Open("a");
        var (player, note) = (Player, DeviceNotes.Read("player")!);
        world.ForgetAll(isOtherBackend);

        world.SwitchOn("a, another game");
        DeviceNotes.Write("player", note);
        world.Start();
        world.Settle();
        world.Finish("fox");
        world.Seconds(120);

        Assert.Equal(isOtherBackend, player != Player);
        Assert.Equal(["fox"], world.FinishedInCloud());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_wants_neither_record_is_signed_out_again_and_both_stay(bool isInCloud)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.SignIn("hazel");
        world.Settle();
        world.Save();

        world.Open("b");
        world.Finish("koi");
        if (isInCloud) world.Save();
        var player = Player.Id;
        world.SignIn("hazel");
        world.Settle();
        Question!.SetResult(StorageType.Neither);
        world.Settle();
        Assert.Null(Question);
        Assert.Equal((player, false), (Player.Id, LibraryWorld.Get<IUserRequestAuth>().IsSignedIn));
        world.Save();
        Assert.Equal(["koi"], world.FinishedInCloud());

        world.Open("a");
        Assert.Null(Question);
        Assert.Equal(["fox"], Finished);
        Assert.Equal(["fox"], world.FinishedInCloud());
    }

    [Fact]
    public void Who_is_unknown_and_keeps_the_own_pictures_does_not_lose_them_to_the_account()
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.SignIn("hazel");
        world.Finish("fox", "owl");
        world.Save();
        world.LoseDisk();
        world.Open("a");
        world.SignIn("hazel");
        world.Settle();
        Assert.Equal(["fox", "owl"], Finished);

        world.ForgetAll(isOtherBackend: true);
        world.Open("b");
        world.Finish("koi");
        world.SignIn("hazel");
        world.Save();
        world.Open("a");
        for (var second = 0; second < 120; second++)
        {
            Question?.SetResult(StorageType.Local);
            world.Seconds(1);
        }

        Assert.Equal(["fox", "owl"], Finished);

        // Also when the account's record grows before this one reaches the cloud.
        world.Open("b");
        world.Finish("crane");
        world.Save();
        world.Open("a");
        Question?.SetResult(StorageType.Local);
        world.Settle();
        Assert.Equal(["fox", "owl"], Finished);
    }

    [Fact]
    public void The_editors_binder_passes_over_damaged_lines()
    {
        using var world = new LibraryWorld();
        var file = Path.Combine(new StorageDirectoriesProvider().ProvideBackendStorageDirectory(), "PlayerCredentialsBinder.dat");
        File.WriteAllText(file, "0;phone;early\nx;phone;damaged\n0;phone\n0;phone;late\n");
        List<CredentialWithType> credentials = [new(PlayerCredentialType.DeviceId, "phone"), new(PlayerCredentialType.GoogleId, "hazel")];
        using var binder = new PlayerCredentialsBinderEditor();

        Assert.Equal(["late"], world.Host.Run(binder.GetPlayerIds(credentials)).Select(binding => binding.AuthorizationId.Id));
        world.Host.Run(binder.UpdatePlayerIds(credentials, new PlayerAuthorizationId("other", "secret")));
        Assert.Equal("0;phone;other\n4;hazel;other\n", File.ReadAllText(file));
    }
}
