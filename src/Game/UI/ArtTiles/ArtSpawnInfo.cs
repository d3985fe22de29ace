namespace Orvane.UI;

/// <summary>The kind of place in which the tile of an art lies.</summary>
public class ArtSpawnInfo(bool isBig, bool isInCollectionView)
{
    public bool IsBig { get; set; } = isBig;
    public bool IsInCollectionView { get; set; } = isInCollectionView;
}
