using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>The designs for ten and for twelve arts.</summary>
public sealed class OpenedCollectionViewLayoutGenerator(int columns, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(columns, slotsCount, prefabsProvider)
{
    protected override MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount) => slotsCount switch
    {
        10 => Design("SBSSBS"),
        12 => Design("SBSSSBS"),
        _ => WrongCount(),
    };

    protected override MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount) => Design(DesignFor(slotsCount, Columns));

    /// <summary>A letter for each row of each column: S for two small slots, B for a big one.</summary>
    public static string[] DesignFor(int slotsCount, int columns) => (slotsCount, columns) switch
    {
        (10, 2) => ["SSB", "BSS"],
        (12, 2) => ["SBSB", "BSBS"],
        (10, 3) => ["BS", "SB", "SS"],
        (12, 3) => ["BS", "SSS", "SB"],
        (10, 4) => ["B", "SS", "SS", "B"],
        (12, 4) => ["BS", "SB", "BS", "SB"],
        _ => throw new ArgumentOutOfRangeException(nameof(columns), $"There is no design for {slotsCount} arts in {columns} columns."),
    };

    private static MainLayout<ArtSpawnInfo> WrongCount()
    {
        OVL.Error("Wrong arts count");
        return [];
    }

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
    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> toSpawn, int slotsCount, int columns, bool wasDownloadTileSpawned)
    {
        if (columns == 1) return toSpawn;

        // The player reads from left to right, and the slots are counted column by column.
        List<(int Top, int Left)> slots = [];
        foreach (var (column, rows) in OpenedCollectionViewLayoutGenerator.DesignFor(slotsCount, columns).Index())
        {
            var top = 0;
            foreach (var row in rows)
            {
                slots.Add((top, 2 * column));
                if (row == 'S') slots.Add((top, 2 * column + 1));
                top += row == 'B' ? 2 : 1;
            }
        }

        var order = slots.Order().ToList();
        if (slots.Count == toSpawn.Count) return [.. slots.Select(slot => toSpawn[order.IndexOf(slot)])];

        OVL.Error("Not defined order!");
        return toSpawn;
    }
}
