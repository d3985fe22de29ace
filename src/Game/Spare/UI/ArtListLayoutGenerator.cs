/*
 * Splits the arts into pairs and makes a row generator for each chunk. A phone gets the rows in
 * one column. A tablet gets them in two, and if the first ends up taller, empty elements fill the
 * second. ArtTileCreator supplies what the rows need for their tiles.
 */
using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>Plans a list whose rows know their arts: pairs, and a last one alone.</summary>
public sealed class ArtListLayoutGenerator<T>(
    bool isTablet, List<IPlayableContentItem> artsToSpawn, LayoutElementPrefabProvider<T> prefabsProvider, ArtTileCreator<T> artTileCreator)
    : IGenerator<MainLayout<T>>
{
    public MainLayout<T> Generate() => isTablet ? GenerateLayoutForTablet() : GenerateLayoutForPhone();

    private MainLayout<T> GenerateLayoutForPhone()
    {
        var builder = new MainLayoutBuilder<T>();
        CreateDailyTileSpawnInfoPhone(builder.AddColumn());
        return builder.GetBuilded();
    }

    private void CreateDailyTileSpawnInfoPhone(LayoutColumn<T> column)
    {
        foreach (var arts in artsToSpawn.Chunk(2)) column.Add(CreateRow(arts));
    }

    private MainLayout<T> GenerateLayoutForTablet()
    {
        var builder = new MainLayoutBuilder<T>();
        var (first, second) = (builder.AddColumn(), builder.AddColumn());
        // Row 0 and the odd rows go to the second column, the other even rows to the first: of
        // five rows, the second takes 0, 1 and 3, the first 2 and 4.
        foreach (var (row, arts) in artsToSpawn.Chunk(2).Index()) (row == 0 || row % 2 == 1 ? second : first).Add(CreateRow(arts));
        while (first.Height > second.Height) second.Add(new EmptyLayoutElementGenerator<T>(prefabsProvider, [default!]));
        return builder.GetBuilded();
    }

    private LayoutElementGenerator<T> CreateRow(IPlayableContentItem[] arts)
    {
        // Select is lazy: the tiles are made when infos is enumerated, and made anew on a further
        // pass.
        var infos = arts.Select(art => artTileCreator.CreateArtTile(art, isBig: false));
        // Chunk(2) yields no empty array, so a length other than 2 is 1.
        return arts.Length == 2
            ? new FewSmallLayoutElementGenerator<T>(prefabsProvider, 2, infos)
            : new OneSmallOnLeftLayoutElementGenerator<T>(prefabsProvider, infos);
    }
}

public sealed class ArtTileCreator<T>
{
    /// <summary>
    /// The cast goes through object because C# has no direct conversion from a concrete type to T.
    /// </summary>
    public T CreateArtTile(IPlayableContentItem art, bool isBig) => typeof(T) == typeof(GenericArtTileSpawnInfo)
        ? (T)(object)new GenericArtTileSpawnInfo(art, isBig, isInCollectionView: false)
        : throw new NotSupportedException("Unsupported ArtTile type");
}
