using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>While the picture is seen from near, the back button first leads to the whole of it.</summary>
public sealed class ZoomOutHelper : OrvaneObject
{
    [AutoDispose] private readonly ZoomOutOnBack zoomOutOnBack;

    public ZoomOutHelper(InputController inputController, CameraZoom cameraZoom, BackButtonRegistrationRequestor backButtonRegistrationRequestor)
    {
        BackButtonRegistrationRequestor = backButtonRegistrationRequestor;
        zoomOutOnBack = new ZoomOutOnBack(backButtonRegistrationRequestor, () =>
        {
            inputController.ZoomOut();
            return Async.WaitFor(cameraZoom.OnZoomEnd);
        });
        cameraZoom.OnZoomChanged += CreateHandler<float, float>((_, normalizedZoom) => zoomOutOnBack.Follow(normalizedZoom < 0.9999f));
    }

    public BackButtonRegistrationRequestor BackButtonRegistrationRequestor { get; }
}
