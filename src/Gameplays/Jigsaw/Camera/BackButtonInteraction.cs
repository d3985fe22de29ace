using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>While the camera is zoomed in, the back button zooms out in place of leaving the art.</summary>
public sealed class BackButtonInteraction : OrvaneObject
{
    private readonly IBackButtonRegistrar _backButtonRegistrar;
    private readonly Zoomer _zoomer;
    private bool _isRegistered;
    private bool? _lastShouldZoomOutOnBack;

    public BackButtonInteraction(IBackButtonRegistrar backButtonRegistrar, Zoomer zoomer)
    {
        (_backButtonRegistrar, _zoomer) = (backButtonRegistrar, zoomer);
        zoomer.OnZoomChanged += CreateHandler<float>(_ => HandleRegistration());
        HandleRegistration();
    }

    protected override void OnDispose()
    {
        TryUnregisterZoomOut();
        base.OnDispose();
    }

    private void HandleRegistration()
    {
        var shouldZoomOut = !_zoomer.IsMaxZoomOut;
        if (_lastShouldZoomOutOnBack == shouldZoomOut) return;

        _lastShouldZoomOutOnBack = shouldZoomOut;
        if (shouldZoomOut) TryRegisterZoomOut();
        else TryUnregisterZoomOut();
    }

    private void TryRegisterZoomOut()
    {
        if (!_isRegistered) _backButtonRegistrar.Register(OnBack);
        _isRegistered = true;
    }

    private void TryUnregisterZoomOut()
    {
        if (_isRegistered) _backButtonRegistrar.Unregister(OnBack);
        _isRegistered = false;
    }

    private void OnBack()
    {
        // The stack has let go of this action.
        _isRegistered = false;
        _zoomer.ZoomOut();
    }
}
