using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>The designs for ten and for twelve arts.</summary>
public sealed class OpenedCollectionViewLayoutGenerator(bool isTablet, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(isTablet, slotsCount, prefabsProvider)
{
    protected override MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount) => slotsCount switch
    {
        10 => Design("SBSSBS"),
        12 => Design("SBSSSBS"),
        _ => WrongCount(),
    };

    protected override MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount) => slotsCount switch
    {
        10 => Design("SSB", "BSS"),
        12 => Design("SBSB", "BSBS"),
        _ => WrongCount(),
    };

    private static MainLayout<ArtSpawnInfo> WrongCount()
    {
        OVL.Error("Wrong arts count");
        return [];
    }

    /// <summary>A letter for each row of each column: S for two small slots, B for a big one.</summary>
    private MainLayout<ArtSpawnInfo> Design(params string[] columns)
    {
        var small = new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, 2, [new(isBig: false, isInCollectionView: true)]);
        var big = new OneBigLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, new ArtSpawnInfo(isBig: true, isInCollectionView: true));
        var builder = new MainLayoutBuilder<ArtSpawnInfo>();
        foreach (var rows in columns)
        {
            var column = builder.AddColumn();
            foreach (var row in rows) column.Add(row == 'B' ? big : small);
        }

        return builder.GetBuilded();
    }
}

/// <summary>For the slots of an <see cref="OpenedCollectionViewLayoutGenerator"/>.</summary>
public sealed class CollectionArtsOrderInLayoutProvider : IArtsOrderInLayoutProvider
{
    private static readonly int[] OrderOfTen = [0, 1, 3, 4, 5, 2, 6, 7, 8, 9];
    private static readonly int[] OrderOfTwelve = [0, 1, 3, 6, 7, 9, 2, 4, 5, 8, 10, 11];

    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> toSpawn, int slotsCount, bool isTablet, bool wasDownloadTileSpawned)
    {
        if (!isTablet) return toSpawn;
        if (slotsCount is 10 or 12) return [.. (slotsCount == 10 ? OrderOfTen : OrderOfTwelve).Select(index => toSpawn[index])];

        OVL.Error("Not defined order!");
        return toSpawn;
    }
}
