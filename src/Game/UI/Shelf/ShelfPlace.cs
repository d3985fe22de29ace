using Orvane.Content;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>Where a picture lies. The picture itself is only there while the place is near the screen, so that a long shelf costs little.</summary>
public sealed class ShelfPlace : ViewportVisibilityNotificationReceiver
{
    private ShelfPicturePool pictures = null!;
    private Action<IPlayableContentItem> open = null!;
    private ShelfPicture? picture;

    public IPlayableContentItem Item { get; private set; } = null!;

    public void Initialize(IPlayableContentItem item, ShelfPicturePool pool, Action<IPlayableContentItem> onOpen) => (Item, pictures, open) = (item, pool, onOpen);

    public void Clear()
    {
        if (picture != null) picture!.ReturnToPool();
        picture = null;
    }

    protected override void AttachToCallbacks()
    {
        OnSemiVisible.Add(Fill);
        OnInvisible.Add(Clear);
    }

    private void Fill()
    {
        if (picture != null) return;

        picture = pictures.GetObject();
        picture.Show(this, open);
    }
}
