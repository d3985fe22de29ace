using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests.Content;

public class UserStateTests
{
    private static string Ids(IEnumerable<IPlayableContentItem> items) => string.Join(" ", items.Select(item => item.Id));

    private static string Ids(IEnumerable<IPlayableContentCollection> collections) => string.Join(" ", collections.Select(collection => collection.Id));

    private static LibraryWorld MakeWorld()
    {
        var world = new LibraryWorld();
        world.Catalogue.Add("first", "a b c");
        world.Catalogue.Add("secret", "s", CollectionType.Hidden);
        world.Catalogue.Add("second", "d b");
        world.Catalogue.Add("daily", "dly_pic_01_03_2026 dly_pic_02_03_2026", CollectionType.Daily, new DateTime(2026, 3, 1));
        return world;
    }

    [Fact]
    public void The_library_has_one_object_for_each_art()
    {
        using var world = MakeWorld();
        var content = LibraryWorld.Get<IUserState>().PlayableContent;
        Assert.Equal("a b c d b dly_pic_01_03_2026 dly_pic_02_03_2026", Ids(content.AllItems));
        Assert.Equal("secret", Ids(content.HiddenContent.Collections));
        Assert.Same(content.MainContent.Collections.Find("first")!.Items.Find("b"), content.MainContent.Collections.Find("second")!.Items.Find("b"));
        Assert.Equal("first", content.AllItems.Find("b")!.Collection.Id);
        Assert.Equal("dly_pic_01_03_2026", content.Daily.AllItems.TodayDaily()?.Id);

        var changes = 0;
        content.MainContent.OnChanged += new EventSink(() => changes++);
        var suppressor = LibraryWorld.Get<ICoreUpdateSuppressor>();
        suppressor.Suppress();
        world.Catalogue.Add("third", "e");
        world.Catalogue.Add("fourth", "f");
        Assert.Equal(0, changes);
        LibraryWorld.Get<IContentUnlockStateManager>().RefreshAfterCollectionUnlock();
        suppressor.Resume();
        Assert.Equal(1, changes);
        Assert.Equal("first second third fourth", Ids(content.MainContent.Collections));
    }

    [Fact]
    public void The_workshop_follows_what_the_player_does()
    {
        using var world = MakeWorld();
        var state = LibraryWorld.Get<IUserState>();
        var transactions = LibraryWorld.Get<ICoreTransactionsManager>();
        var workshop = state.PlayableContent.Vezoder;
        var items = state.PlayableContent.AllItems.ToDictionaryOfFirst();
        Assert.Equal("a b c d b", Ids(workshop.Recommended.Items));

        foreach (var id in new[] { "a", "b", "d" }) transactions.ChangePlayableItemCompletion(items[id], 0.5f);
        transactions.UpdateLastOpenTime(items["a"], new DateTime(2026, 3, 1));
        transactions.ChangePlayableItemCompletion(items["c"], 1);
        Assert.Equal("a b d b", Ids(workshop.InProgress.Items));
        Assert.Equal("c", Ids(workshop.Finished.Items));
        Assert.Equal("a b d b", Ids(workshop.Recommended.Items));
        Assert.Equal(50, items["a"].CompletionPercentage());
        Assert.Equal(0.5f + 1 / 6f, state.PlayableContent.MainContent.Collections.Find("first")!.NormalizedProgress(), 5);
        Assert.Equal(1, LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IArtProgressInfoUseCase>().GetFinishedArtsCount());
    }

    [Fact]
    public void The_workshop_follows_the_record_of_the_cloud()
    {
        using var world = MakeWorld();
        var workshop = LibraryWorld.Get<IUserState>().PlayableContent.Vezoder;
        LibraryWorld.Get<IPlayerDataManager>().SetNewData("""
            {"ART_PROGRESSES_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"first","NORMALIZED_PROGRESS_KEY":1}],"CATEGORY_PROGRESSES_KEY":[{"CATEGORY_ID_KEY":"first"}]}
            """);
        LibraryWorld.Get<ICloudStatus>().OnCloudDataChanged.Invoke();
        Assert.Equal("a", Ids(workshop.Finished.Items));
    }

    [Fact]
    public void Levels_are_reached_with_experience()
    {
        using var world = MakeWorld();
        var level = LibraryWorld.Get<IUserState>().ExperienceProgression.PlayerLevel;
        List<int> reached = [];
        level.OnLevelUp += new EventSink<int>(reached.Add);
        var toSecond = level.ExperienceToNextLevel;
        LibraryWorld.Get<IAddExpTransaction>().AddExp(toSecond - 1);
        Assert.Empty(reached);
        LibraryWorld.Get<IAddExpTransaction>().AddExp(1 + level.ExperienceToNextLevel + 7);
        Assert.Equal(2, reached[0]);
        Assert.Equal(reached[^1], level.Level);
        Assert.InRange(level.Experience, 0, level.ExperienceToNextLevel - 1);
    }

    [Fact]
    public void Coins_are_the_sum_of_what_came_in_and_went_out()
    {
        using var world = MakeWorld();
        var coins = LibraryWorld.Get<IPremiumCurrencyTransactions>();
        var start = coins.CurrencyAmount;
        List<string> changes = [];
        coins.OnCurrencyValueChanged += new EventSink<int>(amount => changes.Add($"{amount - start}"));
        coins.CurrencySpent += new EventSink<int, string>((amount, source) => changes.Add($"{amount} {source}"));
        coins.AddTransaction(20, "gift");
        coins.AddTransaction(-30, "art");
        coins.AddTransaction(0, "nothing");
        Assert.Equal(["20", "-10", "-30 art"], changes);

        world.Host.Seconds(3);
        world.Restart();
        Assert.Equal(start - 10, LibraryWorld.Get<IPremiumCurrencyTransactions>().CurrencyAmount);
    }

    [Fact]
    public void Daily_arts_are_claimed()
    {
        using var world = MakeWorld();
        var daily = LibraryWorld.Get<IUserState>().PlayableContent.Daily.AllItems.ToList();
        Assert.Equal([ArtLockType.DailyToClaim, ArtLockType.LockedByClaim], daily.Select(item => item.GetLockType()));
        LibraryWorld.Get<ICoreTransactionsManager>().UnlockPlayableContentItem(daily[0], "test");
        Assert.True(daily[0].WasClaimed());
        Assert.Equal(ArtLockType.Unlocked, daily[0].GetLockType());
    }

    [Fact]
    public void A_discount_never_goes_below_the_price_of_an_art()
    {
        using var world = new LibraryWorld();
        foreach (var count in new[] { 0, 1, 2, 5, 10 }) world.Catalogue.Add($"{count}", string.Join(' ', Enumerable.Range(0, count).Select(art => $"{count}_{art}")));
        var content = LibraryWorld.Get<IUserState>().PlayableContent.MainContent;
        var prices = LibraryWorld.Get<IPriceProvider>();
        var full = prices.GetPrice(content.Collections.Find("5")!, isDiscounted: false);
        var art = prices.GetPrice(content.AllItems.First());
        Assert.True(0 < art && art < full);
        Assert.Equal([full, art, art, art, art], content.Collections.Select(collection => prices.GetPrice(collection, isDiscounted: true)));
    }

    [Fact]
    public void Progress_is_made_when_it_is_first_changed()
    {
        using var world = MakeWorld();
        var access = LibraryWorld.Get<IDataAccess>();
        var art = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.First();
        world.Host.Seconds(3);
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        Assert.Null(access.GetArtProgress("a", "first"));
        Assert.Empty(manager.PlayerData.ArtProgressPersistentInfos);

        LibraryWorld.Get<IDataModify>().SetProgress(art, 0.25f);
        var progress = access.GetArtProgress("a", "first");
        Assert.Equal(0.25f, progress!.NormalizedProgress);
        Assert.Same(progress, access.GetArtProgress("a", "first"));
        Assert.Single(manager.PlayerData.CollectionProgressPersistentInfo);

        manager.SetNewData("""{"ART_PROGRESSES_KEY":[{"ART_ID_KEY":"b","ART_CAT_ID_KEY":"first"}],"CATEGORY_PROGRESSES_KEY":[{"CATEGORY_ID_KEY":"first"}]}""");
        Assert.Null(access.GetArtProgress("a", "first"));
        Assert.NotNull(access.GetArtProgress("b", "first"));
    }

    [Fact]
    public void When_arts_were_opened_is_known_at_the_next_start()
    {
        using var world = MakeWorld();
        var art = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.First();
        Assert.Equal(DateTime.MinValue, art.LastOpenTime);
        LibraryWorld.Get<ICoreTransactionsManager>().UpdateLastOpenTime(art, new DateTime(2026, 3, 1, 13, 5, 9, 700));
        world.Restart();
        art = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.First();
        Assert.Equal(new DateTime(2026, 3, 1, 13, 5, 9), art.LastOpenTime);

        Files.Write(Path.Combine(PersistentData.Folder, "PersistentStorage", "PlayableContentInfo.dat"), "damaged");
        world.Restart();
        Assert.Equal(DateTime.MinValue, LibraryWorld.Get<IUserState>().PlayableContent.AllItems.First().LastOpenTime);
        Assert.Contains(TestGame.Logged(LogSeverity.Fatal), text => text.StartsWith("PlayableContentInfoStorage data doesn't match last saved MD5. jsonDataIsNull: True"));
    }
}

internal static class ItemsById
{
    public static Dictionary<string, IPlayableContentItem> ToDictionaryOfFirst(this IEnumerable<IPlayableContentItem> items) =>
        items.DistinctBy(item => item.Id).ToDictionary(item => item.Id);
}
