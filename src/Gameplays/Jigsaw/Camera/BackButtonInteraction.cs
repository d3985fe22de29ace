using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>While the camera is zoomed in, the back button zooms out in place of leaving the art.</summary>
public sealed class BackButtonInteraction : OrvaneObject
{
    [AutoDispose] private readonly ZoomOutOnBack zoomOutOnBack;

    public BackButtonInteraction(IBackButtonRegistrar backButtonRegistrar, Zoomer zoomer)
    {
        zoomOutOnBack = new ZoomOutOnBack(backButtonRegistrar, zoomer.ZoomOut);
        zoomer.OnZoomChanged += CreateHandler<float>(_ => Follow());
        Follow();

        void Follow() => zoomOutOnBack.Follow(!zoomer.IsMaxZoomOut);
    }
}
