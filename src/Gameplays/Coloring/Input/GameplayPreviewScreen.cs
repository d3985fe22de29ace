namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Fingers lead either to the whole picture, which stays in its place, or near enough to colour; never to something between.
/// The wheel goes step by step, and each is as long as the others.
/// </summary>
public sealed class GameplayPreviewScreen : OrvaneSceneObject
{
    private CameraZoom cameraZoom = null!;
    private InputController inputController = null!;
    private float startZoom;

    public void Initialize(CameraZoom cameraZoom, InputController inputController)
    {
        (this.cameraZoom, this.inputController) = (cameraZoom, inputController);
        cameraZoom.OnZoomInFromMaxZoom += CreateHandler(OnZoomInFromMaxZoom);
        cameraZoom.OnGettingMaxZoom += CreateHandler(OnGettingMaxZoom);
        cameraZoom.OnZoomStart += CreateHandler<float, float>((zoom, _) => startZoom = zoom);
        cameraZoom.OnZoomEnd += CreateHandler<float, float>(OnEndZooming);
        cameraZoom.OnEndManualZooming += CreateHandler<float, float>(OnEndManualZooming);
        OnGettingMaxZoom();
    }

    private void OnGettingMaxZoom() => inputController.LockMove();

    private void OnZoomInFromMaxZoom() => inputController.UnlockMove();

    private void OnEndZooming(float zoom, float normalizedZoom)
    {
        if (normalizedZoom == 1) inputController.CameraMove.EnsureCentered();
        if (!cameraZoom.IsBetweenPreviewAndColoringMode) return;

        var isWheel = Fingers.All.Count == 0;
        if (isWheel)
        {
            // Less than a notch is left, and a picture that nearly fits would lie askew.
            if (zoom > startZoom && zoom * Fingers.ZoomOfNotch > cameraZoom.GetCameraSizeOnPhase(1)) inputController.ZoomOut();
            return;
        }

        if (cameraZoom.GetLastCameraZoomState() == CameraZoom.CameraZoomState.ColoringMode) inputController.ZoomOut();
        else inputController.ZoomIn(new Vector3(cameraZoom.GetScreenPositionBetweenFingers(), 0));
    }

    private void OnEndManualZooming(float zoom, float normalizedZoom)
    {
        if (cameraZoom.IsZoomBiggerThanMaxZoom && cameraZoom.GetLastCameraZoomState() == CameraZoom.CameraZoomState.ColoringMode) inputController.CenterCamera();
    }
}
