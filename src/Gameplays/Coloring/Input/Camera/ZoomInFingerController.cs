namespace Orvane.Gameplays.Coloring;

/// <summary>Shows how to come nearer, until the player does.</summary>
public sealed class ZoomInFingerController : OrvaneSceneObject
{
    [Field] private float delay = 3;
    [Field] private Node finger = null!;
    private readonly HandlersReleaseTrigger onZoomed = new();

    public void Initialize(IngameArtProgress artProgress, CameraZoom cameraZoom)
    {
        if (artProgress.IsArtFinished) return;

        cameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged, onZoomed);
        // The developers' tools finish a picture from afar.
        artProgress.OnArtFinished += CreateHandler<string>(_ => Hide(), onZoomed);
        Async.RunAfterTime(() => finger.SetActive(true), delay);
    }

    private void OnZoomChanged(float zoom, float normalizedZoom) => Hide();

    private void Hide()
    {
        Async.CancelAll();
        onZoomed.Dispose();
        finger.SetActive(false);
    }
}
