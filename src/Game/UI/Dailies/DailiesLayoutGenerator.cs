using Orvane.Content;
using Orvane.UI.LayoutSystem;
using Column = Orvane.UI.LayoutSystem.LayoutColumn<Orvane.UI.UIDailyTileSpawnInfo>;

namespace Orvane.UI;

/// <summary>The first art large, the others in pairs, and then the collections.</summary>
public sealed class DailiesLayoutGenerator(
    int columns, List<IPlayableContentItem> artsToSpawn, List<IPlayableContentCollection> collectionsToSpawn, bool spawnDownloadTile,
    LayoutElementPrefabProvider<UIDailyTileSpawnInfo> prefabsProvider) : IGenerator<MainLayout<UIDailyTileSpawnInfo>>
{
    /// <summary>The column of each pair after the large art: the shortest one, from the left.</summary>
    public static IEnumerable<int> ColumnsOfPairs(int count, int columns, bool hasDownloadTile)
    {
        var heights = new int[columns];
        heights[0] = 2;
        if (hasDownloadTile) heights[^1]++;
        for (var pair = 0; pair < count; pair++)
        {
            var column = Array.IndexOf(heights, heights.Min());
            heights[column]++;
            yield return column;
        }
    }

    public MainLayout<UIDailyTileSpawnInfo> Generate()
    {
        var builder = new MainLayoutBuilder<UIDailyTileSpawnInfo>();
        var spawned = Enumerable.Range(0, columns).Select(_ => builder.AddColumn()).ToArray();
        if (spawnDownloadTile)
            spawned[^1].Add(new OneBigWidthStretchedLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(DailyTileSpawnType.DownloadTile)]));
        if (artsToSpawn.Count > 0) AddArts(spawned);
        // The months before go where the first room is.
        foreach (var collection in collectionsToSpawn)
            spawned.MinBy(column => column.Height)!.Add(new WideLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(collection)]));
        return builder.GetBuilded();
    }

    private void AddArts(Column[] spawned)
    {
        spawned[0].Add(new OneBigLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(artsToSpawn[0], isBig: true)]));
        var pairs = artsToSpawn.Skip(1).Select(art => new UIDailyTileSpawnInfo(art, isBig: false)).Chunk(2).ToArray();
        foreach (var (infos, column) in pairs.Zip(ColumnsOfPairs(pairs.Length, columns, spawnDownloadTile)))
            spawned[column].Add(infos.Length == 2
                ? new FewSmallLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, 2, infos)
                : new OneSmallOnLeftLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, infos));
    }
}

/// <summary>For the slots of a <see cref="DailiesLayoutGenerator"/>.</summary>
public sealed class DailiesArtsOrderInLayoutProvider : IArtsOrderInLayoutProvider
{
    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, int columns, bool wasDownloadTileSpawned)
    {
        int[] places = [0, .. DailiesLayoutGenerator.ColumnsOfPairs(arts.Count / 2, columns, wasDownloadTileSpawned)];
        return [.. arts.Index().OrderBy(art => places[(art.Index + 1) / 2]).Select(art => art.Item)];
    }
}
