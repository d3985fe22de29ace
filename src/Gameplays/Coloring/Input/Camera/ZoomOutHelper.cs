namespace Orvane.Gameplays.Coloring;

/// <summary>Lets the back button first lead from the details to the whole picture.</summary>
public sealed class ZoomOutHelper : OrvaneObject
{
    private readonly CameraZoom _cameraZoom;
    private readonly InputController _inputController;
    private readonly Action tryZoomOut;

    public ZoomOutHelper(InputController inputController, CameraZoom cameraZoom, BackButtonRegistrationRequestor backButtonRegistrationRequestor)
    {
        (_inputController, _cameraZoom, BackButtonRegistrationRequestor) = (inputController, cameraZoom, backButtonRegistrationRequestor);
        tryZoomOut = TryZoomOut;
        cameraZoom.OnZoomInFromMaxZoom += CreateHandler(RegisterToBackButton);
        cameraZoom.OnZoomOutFromColoringMode += CreateHandler(UnregisterZoomOutBackButton);
    }

    public BackButtonRegistrationRequestor BackButtonRegistrationRequestor { get; }

    protected override void OnDispose()
    {
        UnregisterZoomOutBackButton();
        base.OnDispose();
    }

    private void RegisterToBackButton() => BackButtonRegistrationRequestor.CallOnRegistrationRequested(tryZoomOut);

    private void UnregisterZoomOutBackButton() => BackButtonRegistrationRequestor.CallUnregistrationRequested(tryZoomOut);

    private void TryZoomOut()
    {
        if (_cameraZoom.GetLastCameraZoomState() == CameraZoom.CameraZoomState.ColoringMode && !_cameraZoom.IsBetweenPreviewAndColoringMode) _inputController.ZoomOut();
    }
}
