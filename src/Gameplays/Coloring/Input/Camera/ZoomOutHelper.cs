namespace Orvane.Gameplays.Coloring;

/// <summary>While the picture is seen from near, the back button first leads to the whole of it.</summary>
public sealed class ZoomOutHelper : OrvaneObject
{
    private readonly InputController _inputController;
    private readonly Action tryZoomOut;
    private bool isRegistered;

    public ZoomOutHelper(InputController inputController, CameraZoom cameraZoom, BackButtonRegistrationRequestor backButtonRegistrationRequestor)
    {
        (_inputController, BackButtonRegistrationRequestor) = (inputController, backButtonRegistrationRequestor);
        tryZoomOut = TryZoomOut;
        cameraZoom.OnZoomChanged += CreateHandler<float, float>((_, normalizedZoom) => Register(normalizedZoom < 0.9999f));
    }

    public BackButtonRegistrationRequestor BackButtonRegistrationRequestor { get; }

    protected override void OnDispose()
    {
        Register(false);
        base.OnDispose();
    }

    private void Register(bool isNear)
    {
        if (isNear == isRegistered) return;

        isRegistered = isNear;
        if (isNear) BackButtonRegistrationRequestor.CallOnRegistrationRequested(tryZoomOut);
        else BackButtonRegistrationRequestor.CallUnregistrationRequested(tryZoomOut);
    }

    private void TryZoomOut()
    {
        // The press has taken it from the stack. It is back with the next change, should something hold up the way out.
        isRegistered = false;
        _inputController.ZoomOut();
    }
}
