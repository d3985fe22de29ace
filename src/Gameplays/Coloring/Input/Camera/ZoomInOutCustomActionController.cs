namespace Orvane.Gameplays.Coloring;

/// <summary>A double tap of the pen's barrel leads to the whole picture, and back to where the player was.</summary>
public sealed class ZoomInOutCustomActionController(InputController inputController, ViewCamera mainCamera)
{
    private const float FarthestReturn = 0.25f;

    private Vector3? worldPositionInLastZoomOut;
    private float? normalizedZoomInLastZoomOut;

    public void OnZoomOut(Vector3 worldPosition, float zoomPhase) =>
        (worldPositionInLastZoomOut, normalizedZoomInLastZoomOut) = (worldPosition, Math.Min(zoomPhase, FarthestReturn));

    public void OnDoubleTap()
    {
        if (!inputController.CameraZoom.IsZoomedOut) inputController.ZoomOut();
        else if (worldPositionInLastZoomOut is { } place) inputController.ZoomIn(mainCamera.WorldToScreen(place) with { Z = 0 }, null, normalizedZoomInLastZoomOut ?? FarthestReturn);
        else inputController.ZoomIn(new Vector3(Screen.Width / 2, Screen.Height / 2, 0));
    }
}
