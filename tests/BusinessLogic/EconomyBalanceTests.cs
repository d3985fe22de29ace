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
        var values = File.ReadAllText(Path.Combine(PersistentData.AppData, "Backend", "remote-values.json"));
        var sample = System.Text.Json.Nodes.JsonNode.Parse(values, documentOptions: new() { CommentHandling = System.Text.Json.JsonCommentHandling.Skip })!;
        using var world = new EconomyWorld(sample.ToJsonString()[1..^1], gameplay: game, economy: economy);
        PublishSampleLibrary(world);
        world.Start();
        Get<ILevelUp>();
        Assert.False(Get<Services.ICountryTier>().IsUserFromT2Country, "Double experience would hide what is too steep.");

        var art = Art((string)sample["ArtSceneOpenInFtue"]![0]!["artToOpen"]!);
        Play(art);
        Assert.Equal(2, Player.PlayerLevel);

        using var finder = new CrossPromoFindNextArt();
        var picturesOnLevel = new Dictionary<int, int>();
        while (Pictures.MainContent.Collections.Any(collection => !collection.IsUnlocked))
        {
            var next = finder.PickNextArt(art)?.NextArt;
            Assert.True(next?.GetLockType() == ArtLockType.Unlocked, $"Nothing is free on level {Player.PlayerLevel}.");
            picturesOnLevel[Player.PlayerLevel] = picturesOnLevel.GetValueOrDefault(Player.PlayerLevel) + 1;
            Play(art = next);
        }

        Assert.InRange(picturesOnLevel.Values.Max(), 1, LongestLevel);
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

    private static void PublishSampleLibrary(EconomyWorld world)
    {
        foreach (var planned in PlannedCollection.PlanFor(DateOnly.FromDateTime(world.Host.UtcNow)))
        {
            var type = Enum.Parse<CollectionType>(planned.Type.ToString());
            if (type == CollectionType.Daily) continue;

            var arts = planned.Arts.Select(art => (art.Id, Enum.Parse<ArtLockedType>(art.Picture.Lock.ToString()), art.Picture.Experience));
            world.Catalogue.Publish(planned.Id, arts, type, planned.Release.ToDateTime(TimeOnly.MinValue), planned.PremiumOnly);
        }
    }
}
