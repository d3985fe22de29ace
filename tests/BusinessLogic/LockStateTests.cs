using Orvane.Configuration;
using Orvane.Content;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class LockStateTests
{
    private static string Mode(LevelingMode mode) => $$""" "LevelingStrategy": { "mode": "{{mode}}" } """;

    private static string Levels(IEnumerable<IUnlockableContentCollection> collections) =>
        string.Join(' ', collections.Select(collection => collection.IsUnlocked ? "open" : $"{collection.RequiredLevel()}"));

    // "first_strokes" is the welcome pack, "green_room" is open from the start.
    [Theory]
    [InlineData(LevelingMode.OldNoMigration, GameplayType.Coloring, "first_strokes green_room a b c", "open open 2 3 4")]
    [InlineData(LevelingMode.OldNoMigration, GameplayType.BlockJigsaw, "a b c d e", "2 2 3 3 4")]
    [InlineData(LevelingMode.OldNoMigration, GameplayType.Coloring, "a *b ?h green_room first_strokes c", "2 2 2 open 3")]
    [InlineData(LevelingMode.NewNoMigration, GameplayType.Coloring, "*p a *b ?h c", "open 2 2 3")]
    [InlineData(LevelingMode.NewNoMigration, GameplayType.Coloring, "a far_away b quiet_patterns", "4 3 5 2")]
    [InlineData(LevelingMode.CompareNewVsOldNoMigration, GameplayType.Coloring, "a far_away b quiet_patterns", "2 3 4 5")]
    public void Collections_open_one_level_after_the_other(LevelingMode mode, GameplayType gameplay, string library, string levels)
    {
        using var world = new EconomyWorld(Mode(mode), gameplay: gameplay).With(library);
        Assert.Equal(levels, Levels(Pictures.MainContent.Collections));
    }

    [Theory]
    [InlineData(LevelingMode.OldNoMigration, "2 open 3")]
    [InlineData(LevelingMode.NewNoMigration, "2 open 3")]
    public void A_collection_that_the_player_owns_gives_its_step_to_the_next(LevelingMode mode, string levels)
    {
        using var world = new EconomyWorld(Mode(mode)).With("a b c");
        using (var claim = Use<IClaimCollection>()) claim.Claim(Collection("b"), ClaimSource.Gift);
        Assert.Equal(levels, Levels(Pictures.MainContent.Collections));
    }

    [Fact]
    public void After_the_migration_a_new_collection_locks_nothing_that_was_open()
    {
        using var world = new EconomyWorld(Mode(LevelingMode.NewWithMigration)).With("a b c").Start();
        Get<IAddLevelTransaction>().UpgradeLevel(3);
        Refresh();
        Get<ILevelCollectionMigration>();
        Assert.Equal([0, 1], "a b".Split(' ').Select(id => Player.GetCollectionProgress(id)!.UnlockOrder));

        // The historical order would put it first.
        world.With("quiet_patterns");
        Refresh();
        Assert.Equal("open open 4 5", Levels(Pictures.MainContent.Collections));
    }

    [Fact]
    public void Old_months_take_five_levels_each_unless_the_player_has_touched_them()
    {
        using var world = new EconomyWorld().WithDailies("03 02 01 12 11");
        Assert.Equal("open open 5 10 15", Levels(Pictures.Daily.Collections));

        Finish("dly_pic_01_12_2025");
        Refresh();
        Assert.Equal("open open 5 open 15", Levels(Pictures.Daily.Collections));
    }

    [Fact]
    public void The_art_of_the_day_waits_for_its_claim_and_later_ones_for_their_day()
    {
        using var world = new EconomyWorld().WithDailies("03");
        ArtLockType[] Locks() => [.. Pictures.Daily.AllItems.Select(art => art.GetLockType())];
        Assert.Equal([ArtLockType.Unlocked, ArtLockType.DailyToClaim, ArtLockType.LockedByClaim], Locks());

        Get<IDaily>().TryClaimForNewUser();
        Assert.Equal([ArtLockType.Unlocked, ArtLockType.Unlocked, ArtLockType.LockedByClaim], Locks());
    }

    [Fact]
    public void A_finished_Facebook_art_is_claimed_by_being_looked_at()
    {
        using var world = new EconomyWorld();
        var config = DBs.GameConfigDB;
        world.Catalogue.Publish(config.facebookArtGallery, [(config.facebookArt, ArtLockedType.Dynamic, null), ("later", ArtLockedType.CoinLocked, null)]);
        Assert.Equal((ArtLockType.FacebookLocked, ArtLockType.Unlocked), (Art(config.facebookArt).GetLockType(), Art("later").GetLockType()));

        Finish(config.facebookArt);
        Get<IContentUnlockStateManager>().RefreshArt(Art("later"));
        Assert.True(Player.WasFacebookPictureGranted);
    }

    [Theory]
    [InlineData(ArtLockedType.Unlocked, CollectionType.Normal, ArtLockType.Unlocked)]
    [InlineData(ArtLockedType.LockedByAd, CollectionType.Normal, ArtLockType.LockedByAd)]
    [InlineData(ArtLockedType.CoinLocked, CollectionType.Normal, ArtLockType.LockedByCoin)]
    [InlineData(ArtLockedType.Dynamic, CollectionType.Normal, ArtLockType.LockedByAd)]
    [InlineData(ArtLockedType.CoinLocked, CollectionType.Hidden, ArtLockType.Unlocked)]
    public void With_coins_and_ads_an_art_has_the_lock_of_its_makers_until_it_is_given(ArtLockedType given, CollectionType type, ArtLockType expected)
    {
        using var world = new EconomyWorld();
        var art = world.Catalogue.Publish("c", [("art", given, null)], type).Arts[0];
        using var strategy = new UnlockedWithCoinsAndAdsStrategy();
        Assert.Equal(expected, strategy.GetArtUnlockState(art).LockType);

        Get<IDataModify>().Give(Art("art"));
        Assert.Equal(ArtLockType.Unlocked, strategy.GetArtUnlockState(art).LockType);
    }

    [Fact]
    public void A_refresh_tells_of_collections_then_of_arts_and_a_repeated_art_once()
    {
        using var world = new EconomyWorld().With("a");
        world.Catalogue.Publish("b", [("a1", ArtLockedType.Unlocked, null)]);
        var states = Get<IContentUnlockStateManager>();
        using var heard = new Listener();
        states.OnCollectionUnlockStateChanged += heard.To<string>();
        states.OnArtUnlockStateChanged += heard.To<string>();
        states.OnUnlockStateRefreshComplete += heard.CreateHandler(() => heard.Add("done"));

        Refresh();
        Assert.Equal("a b a1 a2 done", heard.ToString());
        Assert.Contains("nowhere", Assert.Throws<KeyNotFoundException>(() => states.GetArtUnlockState("nowhere")).Message);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void States_are_made_anew_when_a_collection_is_released(int hoursAsleep)
    {
        using var world = new EconomyWorld().With(">soon");
        world.Host.UtcNow = new DateTime(2026, 3, 2, 23, 59, 50, DateTimeKind.Utc).AddHours(-hoursAsleep);
        Refresh();
        using var heard = new Listener();
        Get<IContentUnlockStateManager>().OnCollectionUnlockStateChanged += heard.To<string>();

        world.Host.Seconds(9);
        Assert.Equal("", heard.ToString());
        world.Host.UtcNow += TimeSpan.FromHours(hoursAsleep);
        world.Host.Seconds(5);
        Assert.Equal("soon", heard.ToString());
    }

    [Fact]
    public void The_menu_shows_welcome_pack_featured_open_locked_and_coming_collections_in_that_order()
    {
        using var world = new EconomyWorld(""" "FeaturedContent": { "collections": ["featured"] } """)
            .With("green_room >soon locked featured first_strokes").Start();
        using var order = Use<ICollectionOrderCalculator>();
        Assert.Equal(
            "first_strokes featured green_room locked soon",
            string.Join(' ', order.GetOrderedCollections([.. Pictures.MainContent.Collections]).Select(collection => collection.Id)));
    }
}

/// <summary>Writes down what events say, in their order.</summary>
public sealed class Listener : OrvaneObject
{
    private readonly List<string> words = [];

    public void Add(object? word) => words.Add($"{word}");

    public EventSink<T> To<T>() => CreateHandler<T>(value => Add(value));

    public EventSink<T1, T2> To<T1, T2>() => CreateHandler<T1, T2>((first, second) => Add($"{first}:{second}"));

    public override string ToString() => string.Join(' ', words);
}
