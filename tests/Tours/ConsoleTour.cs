using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Engine.Json;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Social;
using Orvane.Toolkit;
using Orvane.Tools;

namespace Orvane.Tours.Tests;

public class ConsoleTour
{
    [Fact]
    public void Only_the_launch_message_and_the_pin_let_a_player_in()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        Assert.Empty(Node.FindComponents<DebugConsoleCanvas>(includeInactive: true));
        Assert.Empty(Node.FindComponents<DebugOverlay>(includeInactive: true));

        var message = Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "launch-message.json");
        File.WriteAllText(message, """{"debugMode":true,"EnableDebugConsole":true}""");
        tour.Restart();
        tour.WaitForMenu();
        tour.Picture("the panel");
        var banner = Orl.Get<IBannerVisibilityManager>()!;
        banner.RemoveHideReason(HideBannerReason.SkuDisabled);
        tour.Tap("OpenConsole");
        tour.EnterPin("25800");
        tour.Picture("the PIN");
        Assert.False(Sight.Shows("Console/Tabs") || banner.BannerCanBeVisible());
        tour.EnterPin("2580");
        tour.Tap("Tabs/Meta Game");
        tour.Tap("Pages/Read");
        tour.See("Cannot find api key, please run dev mode");
        tour.Press(Key.Escape);
        tour.See("OpenConsole");
        Assert.True(banner.BannerCanBeVisible());

        // The marker brings back the panel, but never spares the PIN.
        File.WriteAllText(message, """{"debugMode":false,"EnableDebugConsole":true}""");
        tour.Restart();
        tour.WaitForMenu();
        tour.Tap("OpenConsole");
        tour.Tap("ClosePin");
        tour.Tap("HideConsole");
        tour.WaitUntilGone("OpenConsole");
    }

    [Fact]
    public void Coins_level_and_record_are_set_from_the_console()
    {
        using var tour = Developer.InMenu("--developer");
        tour.Excuse("Failed to download data from bucket");
        tour.Tap("OpenConsole");
        tour.Tap("Spend all");
        tour.Tap("+1000");
        tour.Tap("−100");
        tour.Fill("level", "4");
        tour.Tap("Apply");
        Assert.Equal((900, 4), (Player.Coins, Player.Standing.Level));
        tour.Fill("level", "many");
        tour.Tap("Apply");
        tour.See("'many' is not a whole number");
        tour.Tap("Up to the next level");
        Assert.Equal(5, Player.Standing.Level);

        tour.Tap("Reset session");
        tour.WaitUntilGone("Console/Tabs");
        tour.See("OpenConsole");
        tour.WaitForMenu();
        Assert.Equal(900, Player.Coins);

        tour.OpenPage("Player Data");
        tour.Tap("This name");
        foreach (var (file, fault) in (ReadOnlySpan<(string, string)>)[("gone.txt", "it cannot be downloaded"), ("../x", "that is not the name of a file")])
        {
            tour.Fill("file", file);
            tour.Tap("The local record");
            tour.See($"OverrideData/PelmoraColoring/{file}: {fault}. Nothing was changed.");
        }
        tour.Tap("This name");
        var bucket = Orl.Get<IDebugBucketAccess>()!;
        foreach (var text in (string[])["", "<html>", "{}", """{ "PLAYER_LEVEL_KEY": 9, "PREMIUM_CURRENCY_KEY": [5] }"""])
        {
            var info = tour.See("Pages/info").Get<Text>()!;
            info.Content = "";
            Use(new OneFile(text));
            tour.Tap(text.Length < 3 ? "The local record" : "The cloud’s record");
            tour.Until(() => info.Content.EndsWith("Nothing was changed.", StringComparison.Ordinal));
        }
        Assert.Equal((900, 5), (Player.Coins, Player.Standing.Level));
        Use(bucket);
        tour.Tap("The local record");
        tour.Until(() => Player.Standing.Level == 7);
        tour.See("Restart required");
        tour.Restart();
        tour.Until(() => Tour.IsUncovered);
        Assert.Equal(7, Player.Standing.Level);
        Assert.True(Player.Coins >= 5000);

        tour.OpenPage("Main");
        var finished = Player.Arts.Count(art => art.IsFinished());
        tour.Tap("A picture");
        Assert.Equal(finished + 1, Player.Arts.Count(art => art.IsFinished()));
        tour.Tap("A collection");
        Assert.Contains(Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections, collection => collection.Items.All(art => art.IsFinished()));
        tour.Tap("The whole library");
        Assert.All(Player.Arts, art => Assert.True(art.IsFinished()));
        tour.Tap("All daily pictures");
        tour.Wheel(Tour.Middle, -10);
        tour.Tap("All but downloads");
        tour.Seconds(3);
        tour.Picture("the countdown");
        tour.Until(() => tour.HasQuit);
        Assert.Equal(1, Player.Standing.Level);
    }

    [Theory]
    [InlineData("--developer --game diamond")]
    [InlineData("--developer --game jigsaw")]
    public void A_snapshot_brings_a_picture_back_to_where_it_was(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Excuse("belongs to snapshot 'level 3'");
        tour.Excuse("is not the id of an art");
        tour.WaitForArt();
        var progress = Path.Combine(PersistentData.Folder, $"art_{Player.OpenArt}", "progress.dat");
        FillUpTo("25 %");
        tour.Fill("snapshotName", "level 3");
        tour.Tap("Save");
        tour.See("Snapshot 'level 3' saved successfully!");
        var kept = File.ReadAllBytes(progress);

        FillUpTo("50 %");
        Assert.NotEqual(kept, File.ReadAllBytes(progress));
        tour.Fill("snapshotName", "level_3");
        tour.Tap("Save");
        tour.See("Failed to save snapshot. Check console for details.");
        tour.Tap("Load");
        tour.Picture("loaded");
        tour.Tap("CloseConsole");
        for (var press = 0; press < 6 && Player.OpenArt is not null; press++)
        {
            Node.FindComponents<UIPopup>().ForEach(lesson => lesson.ClosePopup());
            tour.Seconds(1);
            for (var i = 0; i < 3; i++) Node.FindComponents<StackedBackButton>().FirstOrDefault()?.OnButton();
            tour.Seconds(2);
        }
        tour.WaitForMenu();
        Assert.Equal(kept, File.ReadAllBytes(progress));

        tour.OpenPage("Snapshots");
        tour.Tap("Delete");
        tour.See("No snapshots");
        tour.Fill("art", "../..");
        tour.Tap("Refresh");
        Assert.False(Directory.EnumerateFiles(PersistentData.Folder, "snapshot_*", SearchOption.AllDirectories).Any());

        void FillUpTo(string percentage)
        {
            tour.OpenPage("Gameplay");
            tour.Tap(percentage);
            tour.Seconds(8);
            tour.Tap("Tabs/Snapshots");
        }
    }

    [Fact]
    public void The_gift_tool_makes_a_gift_that_the_player_receives()
    {
        using var tour = Developer.InMenu("--developer");
        tour.Excuse("Error during gift creation");
        var (keys, coins) = (JsonNode.Parse(File.ReadAllText(Path.Combine(tour.DataFolder, "keys.json"))), Player.Coins);
        tour.OpenPage("Gifts");
        tour.Fill("addKey", keys["GIFT_ADD_KEY"].Value);
        tour.Fill("invalidateKey", $" {keys["GIFT_INVALIDATE_KEY"].Value}\u200B");
        tour.Tap("Save keys");
        tour.Tap("This player");
        tour.Tap("Create");
        tour.See("Error during create gift: You can't create empty gift!");

        tour.Fill("coins", "1000");
        tour.Fill("collectionId", "wide_horizons");
        tour.Tap("collections/Add");
        tour.Tap("collections/Add");
        tour.Tap("Create");
        tour.Tap("gifts/Gift");
        tour.Picture("a gift waits");
        tour.Tap("Invalidate");
        tour.See("Gifts fetch with success, Gifts counts 0\n");
        tour.Tap("collectionRows/wide_horizons");
        tour.Tap("collections/Remove ticked");
        tour.Fill("coins", "70");
        tour.Tap("Create");
        tour.See("Gifts fetch with success, Gifts counts 1\n");

        var batch = Path.Combine(tour.DataFolder, "batch.json");
        File.WriteAllText(batch, """{"Gifts":[{"user_id":"u0","platform":"Toaster"},{"user_id":"u1","platform":"Android","sku":"PelmoraColoring","collections":["c1"]}]}""");
        tour.Fill("file", $"\"{batch}\"");
        tour.Tap("Create all");
        tour.See("Gifts generation completed. Success: 1, Fail: 1");
        Assert.Contains("Toaster", File.ReadAllText(Path.Combine(tour.DataFolder, "FailedGifts.json")));

        tour.Restart();
        tour.WaitForMenu();
        tour.Until(() => Player.Coins == coins + 70);
    }

    [Fact]
    public void The_editor_has_friends_and_a_journey_without_their_backends()
    {
        using var tour = new Tour("--identity editor");
        File.WriteAllText(Path.Combine(tour.DataFolder, "troubles.json"), """{ "/api/v1/multi_meta_game/get_status": { "status": 503 }, "/api/v1/social": { "status": 503 } }""");
        tour.WaitForArt();
        var art = Player.Arts.Find(Player.OpenArt!)!;
        tour.OpenPage("Social");
        tour.Fill("newId", "ada");
        tour.Fill("newName", "Ada");
        tour.Tap("newAvatar");
        tour.Picture("the avatars");
        tour.Tap("DropDown/avatar_2");
        tour.Tap("Pages/Add");
        var profile = Orl.Get<IPlayerProfile>()!;
        tour.Until(profile.IsReady);
        tour.Tap("Pages/Refresh");
        tour.Until(() => profile.HasFriend("ada"));
        foreach (var message in (string[])["Invitation", "Gift", "Vibes", "Coupon"]) tour.Tap($"Pages/{message}");
        tour.Until(() => profile.GetLastReadMessageNumber() == 4);

        tour.Tap("Tabs/Gameplay");
        tour.Tap("100 %");
        tour.Tap("CloseConsole");
        tour.Until(() => art.IsFinished());
        tour.Seconds(8);
        tour.Picture("finished");

        tour.Restart();
        tour.WaitForMenu();
        var journey = Orl.Get<IMultiMetaGame>()!;
        Orl.Get<IStartMultiMetaGameLevelingEvent>()!.EnableMultiMetaGame();
        tour.Until(() => journey.GetLevelingEvent().HasValue);
        tour.OpenPage("Meta Game");
        tour.Fill("points", "120\u200B");
        tour.Tap("Pages/Add");
        tour.Until(() => journey.GetLevelingEvent().GetValueOrDefault()?.Status == MultiMetaGameLevelingEventStatus.Succeeded);
        tour.Tap("Pages/Claim");
        tour.Until(() => journey.CurrentLevel == 2);
        tour.Picture("the journey");
    }

    [Fact]
    public void The_backend_obeys_the_console_and_secrets_stay_off_the_screen()
    {
        using var tour = Developer.InMenu("--developer");
        var token = Orl.Get<IPlayerAccountProvider>()!.PlayerId.CredentialToken;
        foreach (var page in (string[])["Social", "Meta Game"])
        {
            tour.Actions.Clipboard = "";
            tour.OpenPage(page);
            tour.Tap("Copy");
            Assert.Contains(token, tour.Actions.Clipboard);
            Assert.DoesNotContain(token, Sight.Describe());
        }
        tour.Tap("Force");
        tour.Until(() => Sight.Find("answer").Any(answer => answer.Get<Text>()!.Content.Contains("\"level\":5")));

        var record = Orl.Get<IPlayerDataManager>()!.PlayerData;
        var size = record.GetDataToSave().Length;
        tour.Tap("Tabs/Platform Cloud");
        tour.Tap("More");
        Assert.InRange(record.GetDataToSave().Length - size, 10_000, 10_200);
        tour.Tap("Less");
        Assert.DoesNotContain("DebugChangeCloudSizePrefix_", record.GetDataToSave());

        tour.Tap("Tabs/Plugins");
        tour.Tap("Notices");
        tour.Tap("Pages/Share");
        tour.See("SharedPicture");
        tour.Press(Key.Escape);
        tour.See("On share end callback!");

        tour.Tap("Tabs/Main");
        foreach (var overlay in (string[])["Pin log", "Profiler", "Frames", "Pages/Open"]) tour.Tap(overlay);
        tour.Seconds(1);
        tour.Picture("the log");
        tour.Tap("CloseLog");
        tour.Tap("Tabs/Crawler");
        tour.Tap("Start");
        tour.WaitForArt();
        tour.Picture("the crawler, under the overlays");
        tour.WaitForMenu();
        tour.OpenPage("Crawler");
        tour.Tap("Stop");
        tour.Tap("Tabs/Main");
        tour.Wheel(Tour.Middle, -10);
        tour.Tap("Quit");
        tour.Until(() => tour.HasQuit);
    }

    private static void Use(IDebugBucketAccess bucket)
    {
        Orl.Remove(typeof(IDebugBucketAccess));
        Orl.AddInterface(bucket);
    }

    private sealed class OneFile(string text) : IDebugBucketAccess
    {
        public Task<(string? Data, bool IsSuccess)> GetFileData(string s3DataPath) => Task.FromResult<(string?, bool)>((text, true));
    }
}
