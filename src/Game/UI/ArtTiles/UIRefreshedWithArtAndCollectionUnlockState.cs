using Orvane.Content;

namespace Orvane.UI;

/// <summary>A part of a tile that follows its art and the art's collection. However often they change, it is drawn once a frame.</summary>
public abstract class UIRefreshedWithArtAndCollectionUnlockState : OrvaneSceneObject
{
    private bool isRefreshScheduled;

    protected IPlayableContentItem Art { get; private set; } = null!;

    protected abstract void Refresh();

    protected void Register(IPlayableContentItem art)
    {
        Initialize();
        Unregister();
        Art = art;
        art.OnChanged.Join(CreateHandler<IPlayableContentItem>(_ => isRefreshScheduled = true));
        art.Collection.OnChanged.Join(CreateHandler(() => isRefreshScheduled = true));
        Refresh();
    }

    protected void Unregister()
    {
        ReleaseAllHandlers();
        isRefreshScheduled = false;
    }

    protected override void OnLateUpdate()
    {
        if (!isRefreshScheduled) return;

        isRefreshScheduled = false;
        Refresh();
    }
}
