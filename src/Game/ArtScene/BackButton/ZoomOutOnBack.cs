using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>
/// While a board is seen from near, the back button first leads out to the whole of it. A second press on the way there
/// leaves the picture; whoever stops on the way is offered it again.
/// </summary>
/// <param name="zoomOut">Over when the camera has arrived, or when something else has taken it over.</param>
public sealed class ZoomOutOnBack(IBackButtonRegistrar backButton, Func<Task> zoomOut) : OrvaneObject
{
    private bool isNear;
    private bool isOnWayOut;

    /// <summary>Whether the next press leads out.</summary>
    public bool IsOffered { get; private set; }

    /// <summary>To be told whenever the camera has come nearer or gone away.</summary>
    public void Follow(bool isNear)
    {
        this.isNear = isNear;
        Offer(isNear && !isOnWayOut);
    }

    protected override void OnDispose()
    {
        Offer(false);
        base.OnDispose();
    }

    private void Offer(bool isOffered)
    {
        if (isOffered == IsOffered) return;

        IsOffered = isOffered;
        if (isOffered) backButton.Register(OnBack);
        else backButton.Unregister(OnBack);
    }

    private void OnBack()
    {
        // The press has taken this from the stack.
        (IsOffered, isOnWayOut) = (false, true);
        Fingers.StopWheel();
        Async.Run(async () =>
        {
            await Async.WaitFor(zoomOut());
            isOnWayOut = false;
            Follow(isNear);
        });
    }
}
