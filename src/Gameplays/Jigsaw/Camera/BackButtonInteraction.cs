using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>While the camera is zoomed in, the back button zooms out in place of leaving the art.</summary>
public sealed class BackButtonInteraction : OrvaneObject
{
    private readonly IBackButtonRegistrar _backButtonRegistrar;
    private readonly Zoomer _zoomer;
    private bool _isRegistered;
    private bool isOnWayOut;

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
        if (!_zoomer.IsMaxZoomOut && !isOnWayOut) TryRegisterZoomOut();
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
        // The stack has let go of this action. On the way out a second press leaves the picture; whoever stops it gets the action back.
        (_isRegistered, isOnWayOut) = (false, true);
        Async.Run(async () =>
        {
            await Async.WaitFor(_zoomer.ZoomOut());
            isOnWayOut = false;
            HandleRegistration();
        });
    }
}
