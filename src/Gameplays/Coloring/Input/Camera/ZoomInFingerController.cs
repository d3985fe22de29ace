using System.Numerics;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows how to come nearer, until the player does. A click on it leads to the middle: at its own place lies the picture's edge.</summary>
public sealed class ZoomInFingerController : OrvaneSceneObject
{
    [Field] private float delay = 3;
    [Field] private Node finger = null!;
    private readonly HandlersReleaseTrigger onZoomed = new();
    private InputController input = null!;

    public void Initialize(IngameArtProgress artProgress, CameraZoom cameraZoom, InputController inputController)
    {
        input = inputController;
        if (artProgress.IsArtFinished) return;

        cameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged, onZoomed);
        // The developers' tools finish a picture from afar.
        artProgress.OnArtFinished += CreateHandler<string>(_ => Hide(), onZoomed);
        Async.RunAfterTime(() => finger.SetActive(true), delay);
    }

    public void OnHint() => input.ZoomIn(new Vector3(Screen.Width / 2, Screen.Height / 2, 0));

    private void OnZoomChanged(float zoom, float normalizedZoom) => Hide();

    private void Hide()
    {
        Async.CancelAll();
        onZoomed.Dispose();
        finger.SetActive(false);
    }
}
