using Orvane.Content;
using Orvane.UI.LayoutSystem;
using Column = Orvane.UI.LayoutSystem.LayoutColumn<Orvane.UI.UIDailyTileSpawnInfo>;

namespace Orvane.UI;

/// <summary>The first art large, the others in pairs, and then the collections. A tablet has two columns.</summary>
public sealed class DailiesLayoutGenerator(
    bool isTablet, List<IPlayableContentItem> artsToSpawn, List<IPlayableContentCollection> collectionsToSpawn, bool spawnDownloadTile,
    LayoutElementPrefabProvider<UIDailyTileSpawnInfo> prefabsProvider) : IGenerator<MainLayout<UIDailyTileSpawnInfo>>
{
    /// <summary>On a tablet. The first pairs fill what is free beside the large art; then left and right take turns.</summary>
    public static bool IsPairOnLeft(int pair, bool hasDownloadTile) => hasDownloadTile ? pair % 2 == 1 : pair > 0 && pair % 2 == 0;

    public MainLayout<UIDailyTileSpawnInfo> Generate()
    {
        var builder = new MainLayoutBuilder<UIDailyTileSpawnInfo>();
        var left = builder.AddColumn();
        var right = isTablet ? builder.AddColumn() : left;
        if (spawnDownloadTile)
            right.Add(new OneBigWidthStretchedLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(DailyTileSpawnType.DownloadTile)]));
        if (artsToSpawn.Count > 0) AddArts(left, right);
        foreach (var (index, collection) in collectionsToSpawn.Index())
            (index % 2 == 0 ? left : right).Add(new WideLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(collection)]));
        return builder.GetBuilded();
    }

    private void AddArts(Column left, Column right)
    {
        left.Add(new OneBigLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(artsToSpawn[0], isBig: true)]));
        foreach (var (pair, infos) in artsToSpawn.Skip(1).Select(art => new UIDailyTileSpawnInfo(art, isBig: false)).Chunk(2).Index())
            (IsPairOnLeft(pair, spawnDownloadTile) ? left : right).Add(infos.Length == 2
                ? new FewSmallLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, 2, infos)
                : new OneSmallOnLeftLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, infos));
        while (right.Height < left.Height) right.Add(new EmptyLayoutElementGenerator<UIDailyTileSpawnInfo>(prefabsProvider, [new(DailyTileSpawnType.Art)]));
    }
}

/// <summary>For the slots of a <see cref="DailiesLayoutGenerator"/>.</summary>
public sealed class DailiesArtsOrderInLayoutProvider : IArtsOrderInLayoutProvider
{
    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, bool isTablet, bool wasDownloadTileSpawned)
    {
        return isTablet ? [.. arts.Index().OrderByDescending(art => IsOnLeft(art.Index)).Select(art => art.Item)] : arts;

        bool IsOnLeft(int index) => index == 0 || DailiesLayoutGenerator.IsPairOnLeft((index - 1) / 2, wasDownloadTileSpawned);
    }
}
