namespace Orvane.Gameplays.Coloring;

/// <summary>The player either sees the whole picture, which stays in its place, or is near enough to colour; never something between.</summary>
public sealed class GameplayPreviewScreen : OrvaneSceneObject
{
    private CameraZoom cameraZoom = null!;
    private InputController inputController = null!;

    public void Initialize(CameraZoom cameraZoom, InputController inputController)
    {
        (this.cameraZoom, this.inputController) = (cameraZoom, inputController);
        cameraZoom.OnZoomInFromMaxZoom += CreateHandler(OnZoomInFromMaxZoom);
        cameraZoom.OnGettingMaxZoom += CreateHandler(OnGettingMaxZoom);
        cameraZoom.OnZoomEnd += CreateHandler<float, float>(OnEndZooming);
        cameraZoom.OnEndManualZooming += CreateHandler<float, float>(OnEndManualZooming);
        OnGettingMaxZoom();
    }

    private void OnGettingMaxZoom() => inputController.LockMove();

    private void OnZoomInFromMaxZoom() => inputController.UnlockMove();

    private void OnEndZooming(float zoom, float normalizedZoom)
    {
        if (!cameraZoom.IsBetweenPreviewAndColoringMode) return;

        if (cameraZoom.GetLastCameraZoomState() == CameraZoom.CameraZoomState.ColoringMode) inputController.ZoomOut();
        else inputController.ZoomIn(new Vector3(cameraZoom.GetScreenPositionBetweenFingers(), 0));
    }

    private void OnEndManualZooming(float zoom, float normalizedZoom)
    {
        if (cameraZoom.IsZoomBiggerThanMaxZoom && cameraZoom.GetLastCameraZoomState() == CameraZoom.CameraZoomState.ColoringMode) inputController.CenterCamera();
    }
}
