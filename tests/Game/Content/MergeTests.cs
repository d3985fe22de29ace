using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Game.Tests.Content;

public class MergeTests
{
    private const string Automatic = """{"CloudConflictResolutionConfig":[{"name":"auto","weight":100,"resolution_method":"auto_level"}]}""";

    private static EconomyConfig Prices => LibraryWorld.Get<IConfigurationProvider>().CreateConfig<EconomyConfig>();

    /// <summary>A few words make a record: "level 3", "exp 5", "done art", "half art", "bought art", "gallery id", "coins name amount",
    /// and "coins name collection" or "coins name art" for what one costs.</summary>
    private static string Record(string id, string words)
    {
        var (arts, collections, coins) = (new JsonArray(), new JsonArray(), new JsonArray());
        var record = new JsonObject { ["USER_ID"] = "u", ["CLOUD_SAVE_ID"] = id, ["SAVE_DATE_KEY"] = "01/02/2026 00:00:00" };
        foreach (var word in words.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word.Split(' '))
            {
                case ["level", var level]: record["PLAYER_LEVEL_KEY"] = int.Parse(level); break;
                case ["exp", var exp]: record["PLAYER_EXP_KEY"] = int.Parse(exp); break;
                case ["format", var format]: record["CLOUD_FORMAT_VERSION"] = int.Parse(format); break;
                case ["tier", var tier]: record["USER_COUNTRY_TIER"] = new JsonObject { ["COUNTRY_TIER_KEY"] = int.Parse(tier) }; break;
                case ["done", var art]: AddArt(art)["NORMALIZED_PROGRESS_KEY"] = 1; break;
                case ["half", var art]: AddArt(art)["NORMALIZED_PROGRESS_KEY"] = 0.5f; break;
                case ["begun", var art]: AddArt(art)["NORMALIZED_PROGRESS_KEY"] = 0.1f; break;
                case ["bought", var art]: AddArt(art)["WAS_BOUGHT_KEY"] = true; break;
                case ["gallery", var collection]: collections.Add(new JsonObject { ["CATEGORY_ID_KEY"] = collection, ["WAS_BOUGHT_KEY"] = true }); break;
                case ["levelled", var collection]: collections.Last()["WAS_UNLOCKED_BY_LEVEL"] = collections.Last()["CATEGORY_ID_KEY"].Value == collection; break;
                case ["coins", var guid, "collection"]: AddCoins(guid, -Prices.CollectionPrice); break;
                case ["coins", var guid, "art"]: AddCoins(guid, -Prices.CollectionItemPrice); break;
                case ["coins", var guid, var amount]: AddCoins(guid, int.Parse(amount)); break;
                default: throw new ArgumentException(word);
            }
        }

        if (arts.Count > 0) record["ART_PROGRESSES_KEY"] = arts;
        if (collections.Count > 0) record["CATEGORY_PROGRESSES_KEY"] = collections;
        if (coins.Count > 0) record["PREMIUM_CURRENCY_KEY"] = coins;
        return record.ToString();

        void AddCoins(string guid, int amount) => coins.Add(new JsonObject { ["GUID_KEY"] = guid, ["AMOUNT_KEY"] = amount });

        JsonObject AddArt(string name)
        {
            var art = new JsonObject { ["ART_ID_KEY"] = name, ["ART_CAT_ID_KEY"] = name[..1] };
            arts.Add(art);
            return art;
        }
    }

    private static (MergeStatus, string) Merge(LibraryWorld world, string local, string cloud)
    {
        var result = world.Host.Run(LibraryWorld.Get<IPlayerDataManager>().MergeNewDataToLocalData(local, cloud));
        return (result.Status, result.Data is null ? "none" : JsonNode.Parse(result.Data)["CLOUD_SAVE_ID"].Value);
    }

    [Theory]
    [InlineData("level 9", "level 10", MergeStatus.ChangesApplied)]
    [InlineData("level 10, exp 50", "level 10, exp 50, done a1", MergeStatus.NoChanges)]
    [InlineData("level 10, exp 50", "level 10, exp 51", MergeStatus.ChangesApplied)]
    [InlineData("level 10, exp 50", "level 9, exp 99", MergeStatus.NoChanges)]
    public void The_higher_level_wins_when_the_player_is_not_to_be_asked(string local, string cloud, MergeStatus status)
    {
        using var world = new LibraryWorld(Automatic);
        Assert.Equal((status, status == MergeStatus.ChangesApplied ? "cloud" : "local"), Merge(world, Record("local", local), Record("cloud", cloud)));
    }

    [Theory]
    // The same, but for what does not count.
    [InlineData("done a1", "done a1", "local")]
    [InlineData("tier 1", "tier 2", "local")]
    // One holds the other.
    [InlineData("done a1", "done a1, done a2, exp 20", "cloud")]
    [InlineData("done a1, half a2", "done a1", "local")]
    [InlineData("half a1", "done a1, exp 9", "cloud")]
    [InlineData("half a1", "begun a1", "local")]
    [InlineData("begun a1", "half a1", "cloud")]
    [InlineData("half a1", "begun a1, done a2", "asked")]
    [InlineData("coins s 400", "coins s 400, coins x collection, coins y art, coins z 20, gallery g, bought a1", "cloud")]
    [InlineData("gallery g", "level 2, gallery g, levelled g", "cloud")]
    // Each has something of its own, and the levels tell.
    [InlineData("level 12, done a1", "level 9, done a2", "local")]
    [InlineData("level 9, done a1", "level 12, done a2", "cloud")]
    [InlineData("level 9, coins s 400", "level 12, coins s 400, coins x -40", "cloud")]
    // Nothing tells: the player is asked.
    [InlineData("level 12, done a1", "level 11, done a2", "asked")]
    [InlineData("coins s 400", "coins s 400, coins x -40", "asked")]
    [InlineData("coins s 400", "coins s 400, coins x collection, coins y art, gallery a, bought a1", "asked")]
    [InlineData("exp 5", "done a1", "asked")]
    public void The_player_is_only_asked_when_there_is_a_choice(string local, string cloud, string winner)
    {
        using var world = new LibraryWorld();
        LibraryWorld.Get<IComponentRegister>().RegisterComponent(typeof(ICloudResolverPopupComponent), typeof(Popup));
        Popup.Shown = "";
        var (status, id) = Merge(world, Record("local", local), Record("cloud", cloud));
        Assert.Equal(winner, Popup.Shown.Length > 0 ? "asked" : id);
        Assert.Equal(id == "cloud" ? MergeStatus.ChangesApplied : MergeStatus.NoChanges, status);
    }

    [Theory]
    [InlineData(GameplayType.BlockJigsaw)]
    [InlineData(GameplayType.DiamondPainting)]
    public void What_is_bought_is_no_choice_in_any_game(GameplayType game)
    {
        using var world = new LibraryWorld(gameplay: game);
        var bought = Record("cloud", "coins s 2000, coins x collection, coins y art, gallery g, bought a1");
        Assert.Equal((MergeStatus.ChangesApplied, "cloud"), Merge(world, Record("local", "coins s 2000"), bought));
    }

    [Fact]
    public void The_player_compares_a_few_numbers()
    {
        using var world = new LibraryWorld();
        LibraryWorld.Get<IComponentRegister>().RegisterComponent(typeof(ICloudResolverPopupComponent), typeof(Popup));
        Popup.Shown = "";
        Merge(world, Record("local", "level 12, half a0"), Record("cloud", "level 12, exp 1, coins a 500, coins b -300, coins c 40, done a1, done a2, bought b1, gallery c"));
        Assert.Equal($"SaveTime : {new DateTime(2026, 2, 1).ToLocalTime().Ticks}, Level : 12, Coins : 240, Galleries : 3, Arts : 2, ", Popup.Shown);
    }

    [Theory]
    [InlineData("same", "level 1", "same", "level 9", MergeStatus.NoChanges)]
    [InlineData("same", "level 1", "same", "format 3", MergeStatus.IncompatibleFormatVersion)]
    public void Some_merges_need_no_comparison(string localId, string local, string cloudId, string cloud, MergeStatus status)
    {
        using var world = new LibraryWorld();
        Assert.Equal((status, "none"), Merge(world, Record(localId, local), Record(cloudId, cloud)));
    }

    [Fact]
    public void A_merge_that_fails_leaves_the_record_as_it_is()
    {
        using var world = new LibraryWorld();
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        manager.PlayerData.PlayerLevel = 3;
        List<string> reasons = [];
        manager.OnMergeNewDataToLocalDataFailed += new EventSink<string>(reasons.Add);
        Assert.Equal((MergeStatus.Failed, "none"), Merge(world, Record("local", ""), "no record"));
        Assert.Single(reasons);
        Assert.Equal(3, manager.PlayerData.PlayerLevel);
    }

    public sealed class Popup : OrvaneComponent, ICloudResolverPopupComponent
    {
        public static string Shown { get; set; } = "";

        public Task<StorageType> ShowCloudResolverPopupAsync(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse)
        {
            Shown = cloudData.ToString();
            return Task.FromResult(StorageType.Cloud);
        }
    }
}
