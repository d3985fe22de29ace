using System.Text.Json;
using System.Text.Json.Nodes;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using static Orvane.BusinessLogic.Tests.EconomyWorld;
using CollectionType = Orvane.Content.CollectionType;

namespace Orvane.BusinessLogic.Tests;

/// <summary>Plays the sample library through with the real numbers: no film, no purchase, no daily picture, no journey.</summary>
public class EconomyBalanceTests
{
    private const int LongestLevel = 9;

    public static TheoryData<GameplayType, EconomyExperimentVariantType> Economies => new(
        new[] { GameplayType.Coloring, GameplayType.DiamondPainting, GameplayType.CrossStitch, GameplayType.Jigsaw, GameplayType.BlockJigsaw }
            .Select(game => (game, EconomyExperimentVariantType.Old))
            .Concat(Enum.GetValues<EconomyExperimentVariantType>().Skip(1).Select(variant => (GameplayType.Jigsaw, variant))));

    [Theory]
    [MemberData(nameof(Economies))]
    public void Who_finishes_what_is_open_always_has_a_free_picture_and_reaches_every_collection(GameplayType game, EconomyExperimentVariantType economy)
    {
        var sample = ReadSampleValues(game);
        using var world = OpenSampleLibrary(sample, game, economy);
        Get<ILevelUp>();
        Assert.False(Get<Services.ICountryTier>().IsUserFromT2Country, "Double experience would hide what is too steep.");

        var art = Art((string)sample["ArtSceneOpenInFtue"]![0]!["artToOpen"]!);
        Play(art);
        Assert.Equal(2, Player.PlayerLevel);

        using var finder = new CrossPromoFindNextArt();
        var picturesOnLevel = new Dictionary<int, int>();
        var price = Get<IConfigurationProvider>().CreateConfig<EconomyConfig>().CollectionPrice;
        var (coins, picturesToBuyOne) = (0, int.MaxValue);
        while (Pictures.MainContent.Collections.Any(collection => !collection.IsUnlocked))
        {
            var next = finder.PickNextArt(art)?.NextArt;
            Assert.True(next?.GetLockType() == ArtLockType.Unlocked, $"Nothing is free on level {Player.PlayerLevel}.");
            picturesOnLevel[Player.PlayerLevel] = picturesOnLevel.GetValueOrDefault(Player.PlayerLevel) + 1;
            Play(art = next);
            coins += 3 * Get<IConfigurationProvider>().CreateConfig<DoublingExperienceVariantConfig>().CoinsRewardValue;
            if (coins >= price) picturesToBuyOne = Math.Min(picturesToBuyOne, picturesOnLevel.Values.Sum());
        }

        Assert.InRange(picturesOnLevel.Values.Max(), 1, LongestLevel);
        // The gifts of the week shorten the way: coins that come late open nothing that has not opened by itself.
        Assert.InRange(picturesToBuyOne, 1, picturesOnLevel.Values.Sum() * 2 / 3);
    }

    [Theory]
    [MemberData(nameof(Economies))]
    public void What_counts_down_to_a_day_is_open_on_that_day_and_not_before(GameplayType game, EconomyExperimentVariantType economy)
    {
        using var world = OpenSampleLibrary(ReadSampleValues(game), game, economy);
        var announced = Pictures.MainContent.Collections.ThatAreComingSoon().ToList();
        Assert.NotEmpty(announced);
        Assert.DoesNotContain(Pictures.Vezoder.Recommended.Items, IsAnnounced);

        world.Host.UtcNow = announced.Max(collection => collection.ReleaseDate).AddHours(1);
        Refresh();
        Assert.All(announced, collection => Assert.True(collection.IsUnlocked, $"{collection.Id} opens at level {collection.RequiredLevel()}."));
        Assert.Contains(Pictures.Vezoder.Recommended.Items, IsAnnounced);

        bool IsAnnounced(IPlayableContentItem art) => announced.Exists(collection => collection.Id == art.Collection.Id);
    }

    private static void Play(IPlayableContentItem art)
    {
        using var worth = Use<IExpDataProviderUseCase>();
        using var reward = Use<IArtFinishUseCase>();
        Get<IAddExpTransaction>().AddExp(worth.GetExpForArt(art.Id));
        Finish(art.Id);
        if (reward.ShouldTryDisplay()) Get<IAddExpTransaction>().AddExp(worth.GetBaseExpForArt(art.Id));
        Refresh();
    }

    private static JsonNode ReadSampleValues(GameplayType game)
    {
        var values = Read("remote-values.json");
        if (game is GameplayType.DiamondPainting or GameplayType.CrossStitch)
            foreach (var (name, value) in Read($"remote-values.com.orvanedale.{(game == GameplayType.CrossStitch ? "crossstitch" : "diamond")}.json"))
                values[name] = value?.DeepClone();
        return values;

        static JsonObject Read(string file) => JsonNode.Parse(
            File.ReadAllText(Path.Combine(PersistentData.AppData, "Backend", file)), documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!.AsObject();
    }

    private static EconomyWorld OpenSampleLibrary(JsonNode values, GameplayType game, EconomyExperimentVariantType economy)
    {
        var world = new EconomyWorld(values.ToJsonString()[1..^1], gameplay: game, economy: economy);
        foreach (var planned in PlannedCollection.PlanFor(DateOnly.FromDateTime(world.Host.UtcNow)))
        {
            var type = Enum.Parse<CollectionType>(planned.Type.ToString());
            if (type == CollectionType.Daily) continue;

            var arts = planned.Arts.Select(art => (art.Id, Enum.Parse<ArtLockedType>(art.Picture.Lock.ToString()), art.Picture.Experience));
            world.Catalogue.Publish(planned.Id, arts, type, planned.Release.ToDateTime(TimeOnly.MinValue), planned.PremiumOnly);
        }

        return world.Start();
    }
}
