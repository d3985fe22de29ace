using Orvane.Content;
using Orvane.Framework;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>A picture as the player has it: blank, begun or done. A tap opens it.</summary>
public sealed class ShelfPicture : PoolingObject<ShelfPicture>
{
    [Field] private ArtPreviewAsyncTextureVisuals visuals = null!;
    [Field] private Node tick = null!;

    private IPlayableContentItem item = null!;
    private Action<IPlayableContentItem> open = null!;

    public void Show(ShelfPlace place, Action<IPlayableContentItem> onOpen)
    {
        (item, open) = (place.Item, onOpen);
        Node.SetParent(place.Node, keepWorldPlacement: false);
        Rectangle.Inset(default);
        Node.SetActive(true);
        tick.SetActive(item.IsFinished());
        visuals.SetSize(TextureSize.Mini);
        visuals.Initialize(item, place, loaderFactory: null);
    }

    public void OnClick() => open(item);

    protected override void BeforeReturnToPool()
    {
        visuals.ClearState();
        base.BeforeReturnToPool();
    }
}

public sealed class ShelfPicturePool : Pool<ShelfPicture>;
