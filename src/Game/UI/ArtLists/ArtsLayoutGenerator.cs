using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>Plans a list of so many slots for arts. Several columns stand side by side where the screen is wide enough.</summary>
public abstract class ArtsLayoutGenerator(int columns, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : IGenerator<MainLayout<ArtSpawnInfo>>
{
    protected readonly LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider = prefabsProvider;

    protected int Columns => columns;
    protected static ArtSpawnInfo Placeholder => new(isBig: false, isInCollectionView: false);

    public virtual MainLayout<ArtSpawnInfo> Generate() => columns > 1 ? GetLayoutForTablet(slotsCount) : GetLayoutForPhone(slotsCount);

    protected abstract MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount);

    protected abstract MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount);
}

/// <summary>Small slots, two in each row of a column.</summary>
public sealed class SimpleViewLayoutGenerator(int columns, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(columns, slotsCount, prefabsProvider)
{
    protected override MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount)
    {
        var builder = new MainLayoutBuilder<ArtSpawnInfo>();
        var (column, pair) = (builder.AddColumn(), new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, 2, [Placeholder]));
        for (var slot = 0; slot < slotsCount; slot += 2) column.Add(pair);
        return builder.GetBuilded();
    }

    protected override MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount)
    {
        var builder = new MainLayoutBuilder<ArtSpawnInfo>();
        var columns = Enumerable.Range(0, Columns).Select(_ => builder.AddColumn()).ToArray();
        var pair = new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, 2, [Placeholder]);

        // A list of no slots still has one row.
        var count = slotsCount == 0 ? 2 * columns.Length : slotsCount;
        for (var slot = 0; slot < count; slot += 2)
            columns[slot / 2 % columns.Length].Add(slot + 1 < count ? pair : new OneSmallOnLeftLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, Placeholder));
        return builder.GetBuilded();
    }
}

/// <summary>One column of numbered rows, for a list of which only some rows exist at a time.</summary>
public sealed class SimpleFastViewLayoutGenerator(int columns, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(columns, slotsCount, prefabsProvider)
{
    public int TotalRows { get; private set; }
    public int ElementsInRowsCount => 2 * Columns;

    protected override MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount) => GetLayout(slotsCount);

    protected override MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount) => GetLayout(slotsCount);

    private MainLayout<ArtSpawnInfo> GetLayout(int slotsCount)
    {
        TotalRows = (slotsCount + ElementsInRowsCount - 1) / ElementsInRowsCount;
        var builder = new MainLayoutBuilder<ArtSpawnInfo>();
        var column = builder.AddColumn();
        for (var row = 0; row < TotalRows; row++)
            column.Add(new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, ElementsInRowsCount, [Placeholder], childID: row));
        return builder.GetBuilded();
    }
}

/// <summary>Slots are counted column by column; the player reads from left to right.</summary>
public interface IArtsOrderInLayoutProvider
{
    /// <summary>The arts in the order of their slots.</summary>
    List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, int columns, bool wasDownloadTileSpawned);
}

/// <summary>For the slots of a <see cref="SimpleViewLayoutGenerator"/>.</summary>
public sealed class SimpleOrderInLayoutProvider : IArtsOrderInLayoutProvider
{
    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, int columns, bool wasDownloadTileSpawned) =>
        [.. arts.Index().OrderBy(art => art.Index / 2 % columns).Select(art => art.Item)];
}
