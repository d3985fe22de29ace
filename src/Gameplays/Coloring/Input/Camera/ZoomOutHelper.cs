namespace Orvane.Gameplays.Coloring;

/// <summary>While the picture is seen from near, the back button first leads to the whole of it.</summary>
public sealed class ZoomOutHelper : OrvaneObject
{
    private readonly InputController _inputController;
    private readonly Action tryZoomOut;
    private bool isRegistered;
    private bool isOnWayOut;
    private float lastZoom;

    public ZoomOutHelper(InputController inputController, CameraZoom cameraZoom, BackButtonRegistrationRequestor backButtonRegistrationRequestor)
    {
        (_inputController, BackButtonRegistrationRequestor) = (inputController, backButtonRegistrationRequestor);
        tryZoomOut = TryZoomOut;
        cameraZoom.OnZoomChanged += CreateHandler<float, float>((_, normalizedZoom) => Follow(normalizedZoom));
    }

    public BackButtonRegistrationRequestor BackButtonRegistrationRequestor { get; }

    protected override void OnDispose()
    {
        Register(false);
        base.OnDispose();
    }

    private void Follow(float normalizedZoom)
    {
        // On the way out a second press leaves the picture; whoever turns back gets the way out again.
        if (normalizedZoom < lastZoom) isOnWayOut = false;
        lastZoom = normalizedZoom;
        Register(normalizedZoom < 0.9999f && !isOnWayOut);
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
        // The press has taken it from the stack.
        (isRegistered, isOnWayOut) = (false, true);
        _inputController.ZoomOut();
    }
}
