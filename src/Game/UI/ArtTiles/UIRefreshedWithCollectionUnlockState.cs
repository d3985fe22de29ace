using Orvane.Content;

namespace Orvane.UI;

/// <summary>A part of a tile that follows a collection. However often that changes, it is drawn once a frame.</summary>
public abstract class UIRefreshedWithCollectionUnlockState : OrvaneSceneObject
{
    /// <summary>To be set before <see cref="Register"/>.</summary>
    protected IPlayableContentCollection _collectionInfo = null!;

    private IPlayableContentCollection? _collectionUnlockState;
    private bool isRefreshScheduled;

    public abstract void Refresh();

    public virtual bool CanRefresh() => _collectionUnlockState is not null;

    public virtual void Register(bool invokeRefreshImmediate)
    {
        if (_collectionInfo is null)
        {
            OVL.Error("Registering error!");
            return;
        }

        Unregister();
        _collectionInfo.OnChanged.Join(CreateHandler(() => OnCollectionUnlockStateChanged(_collectionInfo)));
        OnCollectionUnlockStateChanged(_collectionInfo);
        if (invokeRefreshImmediate) TryInvokeScheduledRefresh();
    }

    /// <summary>Ends all subscriptions: a tile shows many collections in its life.</summary>
    public virtual void Unregister()
    {
        ReleaseAllHandlers();
        _collectionUnlockState = null;
    }

    public void ScheduleRefresh() => isRefreshScheduled = true;

    public void TryRefresh()
    {
        if (CanRefresh()) Refresh();
    }

    public void TryInvokeScheduledRefresh()
    {
        if (!isRefreshScheduled) return;

        isRefreshScheduled = false;
        TryRefresh();
    }

    public void OnCollectionUnlockStateChanged(IPlayableContentCollection collection)
    {
        _collectionUnlockState = collection;
        ScheduleRefresh();
    }

    protected override void OnLateUpdate() => TryInvokeScheduledRefresh();
}

/// <summary>The same for an art and its collection.</summary>
public abstract class UIRefreshedWithArtAndCollectionUnlockState : UIRefreshedWithCollectionUnlockState
{
    protected IPlayableContentItem _playableContentItem = null!;

    public override bool CanRefresh() => base.CanRefresh() && _playableContentItem is not null;

    public override void Register(bool invokeRefreshImmediate)
    {
        if (_playableContentItem is null) OVL.Error("Registering error!");
        if (_playableContentItem is null || _collectionInfo is null) return;

        base.Register(invokeRefreshImmediate: false);
        _playableContentItem.OnChanged.Join(CreateHandler<IPlayableContentItem>(OnArtUnlockStateChanged));
        if (invokeRefreshImmediate) TryInvokeScheduledRefresh();
    }

    public void OnArtUnlockStateChanged(IPlayableContentItem art)
    {
        _playableContentItem = art;
        ScheduleRefresh();
    }
}
