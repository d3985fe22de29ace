/*
 * Prepares the inherited spawner with padding and a click action, and displays whatever list it is
 * given.
 */
using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>A long list of any arts, for whichever screen wants one.</summary>
public sealed class UIGenericContentSpawner : LongArtListHost
{
    protected override LayoutMargin ViewPadding => ListPadding.Around();

    public void Initialize(
        IOpenable openedCollectionStateProvider, IArtPreviewComponent previewManager, IContentItemClickAction? contentItemClickAction, float upPadding)
    {
        // An upPadding of 0 gives no margin there, not even the usual one. Any other value is
        // added to it: with a Side of 10, 20 gives 30.
        var padding = new LayoutMargin(ListPadding.Side, upPadding == 0 ? 0 : ListPadding.Side + upPadding, ListPadding.Side, 0);
        spawner.Initialize(openedCollectionStateProvider, previewManager, padding, this, scrollRect, contentItemClickAction);
    }

    public void Spawn(List<IPlayableContentItem> arts) => Display(() => arts, ArtViewType.Vezoder);

    public FastDynamicArtsInViewSpawner GetSpawner() => spawner;
}
