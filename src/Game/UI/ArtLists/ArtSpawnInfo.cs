using Orvane.Content;

namespace Orvane.UI;

/// <summary>The kind of list in which a tile is shown.</summary>
public enum ArtViewType
{
    OpenedCollection = 0,
    DailyMix = 1,
    Vezoder = 2,
    Home = 3,
}

/// <summary>What a plan says about the slot of an art. The art itself comes later.</summary>
public class ArtSpawnInfo(bool isBig, bool isInCollectionView)
{
    public bool IsBig { get; set; } = isBig;
    public bool IsInCollectionView { get; set; } = isInCollectionView;
}

public sealed class GenericArtTileSpawnInfo(IPlayableContentItem art, bool isBig, bool isInCollectionView) : ArtSpawnInfo(isBig, isInCollectionView)
{
    public IPlayableContentItem AsArt => art;
}

public static class ArtSpawnInfoExtensions
{
    public static UIDailyTileSpawnInfo? AsDaily(this ArtSpawnInfo info) => info as UIDailyTileSpawnInfo;
}
