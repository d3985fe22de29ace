using System.Text;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic.Tests;

public class SupportGiftTests
{
    private const string Key = "0123456789abcdef";

    private sealed class Configuration(IConfigurationProvider usual) : IConfigurationProvider
    {
        public T CreateConfig<T>() where T : IConfig => (T)CreateConfig(typeof(T));

        public IConfig CreateConfig(Type type) => type == typeof(UserGiftConfig)
            ? new UserGiftConfig(GameSKU.PelmoraColoring, Platform.Android, Key, "https://gifts", "coloring", 3, "claim key")
            : usual.CreateConfig(type);
    }

    private static string Seal(string json, string key = Key) => AesCbcEncryption.Encrypt_IV_CT_B64(json, Encoding.UTF8.GetBytes(key));

    private static string Silent(int coins, string key = Key) => Seal($$"""{ "WithUserConfirmation": false, "CoinsCount": {{coins}} }""", key);

    private static EconomyWorld CreateWorld()
    {
        var world = new EconomyWorld().With("a");
        var usual = EconomyWorld.Get<IConfigurationProvider>();
        Orl.Remove(typeof(IConfigurationProvider));
        Orl.AddInterface<IConfigurationProvider>(new Configuration(usual));
        return world;
    }

    /// <returns>The coins that a run of the application has gained.</returns>
    private static int Run(EconomyWorld world, int claimStatus, params (string Id, string Payload)[] listed)
    {
        var gifts = new JsonObject();
        foreach (var (id, payload) in listed) gifts[id] = payload;
        world.Host.Network.Answer("gifts/list", new JsonObject { ["data"] = gifts }.ToString());
        world.Host.Network.Answer("gifts/claim", "", claimStatus);
        var before = EconomyWorld.Coins;
        using var manager = new GiftClaimManager();
        world.Host.Run(manager.TryClaimGift());
        world.Host.Run(manager.TryClaimGift());
        return EconomyWorld.Coins - before;
    }

    private static string Stored => string.Concat(new ClaimedNotConfirmedGiftsPersistence().GetAll().Select(id => id.ID));

    [Theory]
    [InlineData("{}", "0 True")]
    [InlineData("""{ "CollectionIDs": [], "ArtIDs": [], "WithUserConfirmation": false }""", "0 False")]
    [InlineData("""{ "CollectionIDs": ["a"] }""", "1 True a:OnlyCollectionGift")]
    [InlineData("""{ "ArtIDs": ["x"], "DailyIDs": ["d"], "CollectionIDsWithArts": ["b"] }""", "2 True b:Gift d:True x:False")]
    [InlineData("""{ "Level": 0 }""", "3 True")]
    [InlineData("""{ "CoinsCount": "many" }""", null)]
    [InlineData("[]", null)]
    public void A_payload_is_read_with_its_version(string json, string? expected)
    {
        var gift = new GiftDecrypt(Key).DecryptGift(new("id", Seal(json))).Data;
        Assert.Equal(expected, gift is null ? null : string.Join(' ', (IEnumerable<string>)
        [
            $"{gift.GiftVersion} {gift.WithUserConfirmation}",
            .. gift.CollectionIDsInfo.Select(info => $"{info.CollectionID.ID}:{info.ClaimSource}"),
            .. gift.ArtsIDsInfo.Select(info => $"{info.ArtID.ID}:{info.IsDaily}"),
        ]));
    }

    [Fact]
    public void Each_gift_pays_once_however_often_it_is_listed_and_one_is_confirmed_in_a_run()
    {
        using var world = CreateWorld();
        var (a, b, c) = (("a", Silent(1)), ("b", Silent(10)), ("c", Silent(100)));
        Assert.Equal((11, "ab"), (Run(world, claimStatus: 201, a, b), Stored));
        Assert.Equal((100, "c"), (Run(world, claimStatus: 200, c, b), Stored));
        Assert.Equal((0, ""), (Run(world, claimStatus: 200), Stored));
        Assert.Equal((0, ""), (Run(world, claimStatus: 200, a), Stored));
        Assert.All(
            world.Host.Network.Requests.Where(request => request.Address.Contains("gifts/")),
            request => Assert.Equal(request.Address.EndsWith("claim") ? ["claim key"] : [], request.Headers.Select(header => header.Value)));
    }

    [Fact]
    public void A_forged_gift_is_left_out()
    {
        using var world = CreateWorld();
        Assert.Equal((1, ""), (Run(world, 200, ("a", Silent(1)), ("b", Silent(1000, "fedcba9876543210"))), Stored));
    }

    [Fact]
    public void What_the_library_does_not_know_is_skipped()
    {
        using var world = CreateWorld();
        var gift = Seal("""{ "WithUserConfirmation": false, "CoinsCount": 5, "CollectionIDs": ["lost", "a"], "ArtIDs": ["gone"] }""");
        Assert.Equal(5, Run(world, 200, ("a", gift)));
        Assert.True(EconomyWorld.Collection("a").IsUnlocked);
        Assert.Equal(2, TestGame.Logged(LogSeverity.Error).Count(error => error.Contains("doesn't exist - skipped")));
    }

    [Theory]
    [InlineData(0, "You can't create empty gift!")]
    [InlineData(-1, "The coins count awarded cannot be negative")]
    public void A_gift_of_nothing_is_not_sent(int coins, string message)
    {
        using var host = new HeadlessHost();
        var client = new GiftGrant(new(Key), new(new("me", Platform.Android, GameSKU.BlockJigsaw), "", "", null, "https://gifts", 3, ""), 3);
        Assert.Equal(message, host.Run(client.CreateGift(new(coins), [], [], [], [], 0, true)).ErrorMessage);
        Assert.Empty(host.Network.Requests);
    }
}
