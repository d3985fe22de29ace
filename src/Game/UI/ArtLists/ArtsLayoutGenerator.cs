using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>Plans a list of so many slots for arts.</summary>
public abstract class ArtsLayoutGenerator(bool isTablet, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : IGenerator<MainLayout<ArtSpawnInfo>>
{
    protected readonly LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider = prefabsProvider;

    protected static ArtSpawnInfo Placeholder => new(isBig: false, isInCollectionView: false);

    public virtual MainLayout<ArtSpawnInfo> Generate() => isTablet ? GetLayoutForTablet(slotsCount) : GetLayoutForPhone(slotsCount);

    protected abstract MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount);

    protected abstract MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount);
}

/// <summary>Small slots: two in a row, and on a tablet two such columns.</summary>
public sealed class SimpleViewLayoutGenerator(bool isTablet, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(isTablet, slotsCount, prefabsProvider)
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
        var columns = Enumerable.Range(0, ListPadding.ColumnsFor(slotsCount)).Select(_ => builder.AddColumn()).ToArray();
        var pair = new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, 2, [Placeholder]);

        // A list of no slots still has one row.
        var count = slotsCount == 0 ? 2 * columns.Length : slotsCount;
        for (var slot = 0; slot < count; slot += 2)
            columns[slot / 2 % columns.Length].Add(slot + 1 < count ? pair : new OneSmallOnLeftLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, Placeholder));
        return builder.GetBuilded();
    }
}

/// <summary>One column of numbered rows, for a list of which only some rows exist at a time.</summary>
public sealed class SimpleFastViewLayoutGenerator(bool isTablet, int slotsCount, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    : ArtsLayoutGenerator(isTablet, slotsCount, prefabsProvider)
{
    private const int ELEMENTS_COUNT_IN_PHONE = 2;

    public int TotalRows { get; private set; }
    public int ElementsInRowsCount { get; private set; }

    protected override MainLayout<ArtSpawnInfo> GetLayoutForPhone(int slotsCount) => GetLayout(slotsCount, ELEMENTS_COUNT_IN_PHONE);

    protected override MainLayout<ArtSpawnInfo> GetLayoutForTablet(int slotsCount) => GetLayout(slotsCount, 2 * ListPadding.PictureColumns);

    private MainLayout<ArtSpawnInfo> GetLayout(int slotsCount, int slotsInRow)
    {
        (ElementsInRowsCount, TotalRows) = (slotsInRow, (slotsCount + slotsInRow - 1) / slotsInRow);
        var builder = new MainLayoutBuilder<ArtSpawnInfo>();
        var column = builder.AddColumn();
        for (var row = 0; row < TotalRows; row++)
            column.Add(new FewSmallLayoutElementGenerator<ArtSpawnInfo>(prefabsProvider, slotsInRow, [Placeholder], childID: row));
        return builder.GetBuilded();
    }
}

/// <summary>Slots are counted column by column; the player reads from left to right.</summary>
public interface IArtsOrderInLayoutProvider
{
    /// <summary>The arts in the order of their slots.</summary>
    List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, bool isTablet, bool wasDownloadTileSpawned);
}

/// <summary>For the slots of a <see cref="SimpleViewLayoutGenerator"/>.</summary>
public sealed class SimpleOrderInLayoutProvider : IArtsOrderInLayoutProvider
{
    public List<IPlayableContentItem> GetNewOrder(List<IPlayableContentItem> arts, int slotsCount, bool isTablet, bool wasDownloadTileSpawned) =>
        isTablet ? [.. arts.Index().OrderBy(art => art.Index / 2 % ListPadding.ColumnsFor(slotsCount)).Select(art => art.Item)] : arts;
}
