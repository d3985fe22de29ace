/*
 * Publishes a library, finishes its arts through the game's own services and keeps the objects
 * that the two cases call. One case works out all lock states again; the other looks for the next
 * art when a single unfinished one is left among 3,000.
 */
using BenchmarkDotNet.Attributes;
using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Benchmarks;

/// <summary>A library of 300 collections with 3,000 arts, all open, in which a player has finished all but the last one.</summary>
public class EconomyBenchmarks
{
    private LibraryWorld world = null!;
    private IContentUnlockStateManager states = null!;
    private CrossPromoFindNextArt finder = null!;
    private IPlayableContentItem firstArt = null!;

    [GlobalSetup]
    public void SetUp()
    {
        world = new LibraryWorld();
        // Collection 2 gets art_20 to art_29, so no id occurs twice.
        for (var i = 0; i < 300; i++)
            world.Catalogue.Publish($"collection_{i}", Enumerable.Range(i * 10, 10).Select(art => ($"art_{art}", ArtLockedType.Unlocked, (int?)null)));

        var arts = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.ToList();
        // The last art stays unfinished, so that there is still one to find.
        foreach (var art in arts.SkipLast(1)) LibraryWorld.Get<IDataModify>().SetProgress(art, 1);
        LibraryWorld.Get<IAddLevelTransaction>().UpgradeLevel(400);
        (states, finder, firstArt) = (LibraryWorld.Get<IContentUnlockStateManager>(), new CrossPromoFindNextArt(), arts[0]);
        // Done once here, so that the measured calls are not the first.
        states.OnMainSceneBuild();
    }

    [GlobalCleanup]
    public void Close() => world.Dispose();

    [Benchmark, Bound("5 ms")]
    public void AllLockStatesAnew() => states.OnMainSceneBuild();

    [Benchmark, Bound("2 ms")]
    public IPlayableContentItem ChooseNextArt() => finder.PickNextArt(firstArt)!.NextArt!;
}
