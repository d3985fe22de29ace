namespace Orvane.Gameplays.Jigsaw;

/// <summary>Zooms by two fingers or the wheel, and flies the camera in and out.</summary>
public sealed class Zoomer : IDisposable
{
    private const float ZOOM_OUT_DURATION = 1;

    private readonly CameraHandler _camera;
    private readonly CameraZoomCalculator _zoomCalculator;
    private readonly Bounce _zoomInBounce, _zoomOutBounce;
    private bool _lastZoomWasZoomIn;
    private Tween? flight;

    public Zoomer(CameraHandler camera, CameraZoomCalculator zoomCalculator, IUpdater updater)
    {
        (_camera, _zoomCalculator) = (camera, zoomCalculator);
        _zoomInBounce = new Bounce(BounceParameters.Load("ZoomInBounceParameters"), updater);
        _zoomOutBounce = new Bounce(BounceParameters.Load("ZoomOutBounceParameters"), updater);
        _zoomInBounce.OnUpdate += BounceUpdate;
        _zoomOutBounce.OnUpdate += BounceUpdate;
    }

    public OrvaneEventSource OnMaxZoomOut { get; set; } = new();
    public OrvaneEventSource OnZoomIn { get; set; } = new();
    public OrvaneEventSource<float> OnZoomChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnPinched { get; set; } = new();
    public bool WasAnyZoomIn { get; private set; }
    public bool IsMaxZoomOut => _zoomCalculator.IsMaxZoomOut;

    public void TryZoom(ScreenFingerInfo first, ScreenFingerInfo second)
    {
        Stop();
        if (CalculateZoomPosition(first, second) is not { } candidate) return;

        var wanted = _zoomCalculator.GetNormalizedZoom(candidate);
        var allowed = (wanted > 1 ? _zoomOutBounce : _zoomInBounce).Calculate(_zoomCalculator.NormalizedZoom, wanted);
        _camera.SetPosition(candidate + _zoomCalculator.GetVectorForNormalize(allowed - wanted));
        OnPinched.Invoke(Ground((first.CurrentPosition + second.CurrentPosition) / 2));
        ZoomChanged();
        SetZoomInFlag();
    }

    public void ZoomEnd()
    {
        var zoom = _zoomCalculator.NormalizedZoom;
        if (zoom < 0) _zoomInBounce.StartPull(zoom);
        // A board that fits on the screen belongs in its middle.
        else if (zoom > 0.95f) _ = ZoomOut();
    }

    /// <summary>Over when the camera has arrived, or when the player has taken it over.</summary>
    public Task ZoomOut()
    {
        var arrival = new TaskCompletionSource();
        AnimateZoomToPosition(_zoomCalculator.ZoomOutPosition).OnKill(() => arrival.TrySetResult());
        return arrival.Task;
    }

    public void ZoomTo(Vector3 slotPosition, float zoom) =>
        AnimateZoomToPosition(_zoomCalculator.GetLookAtPointPosition(zoom, slotPosition)).OnEnd(SetZoomInFlag);

    public void Refit(CameraZoomOutCalculator zoomOut) => _zoomCalculator.Refit(zoomOut);

    public void Dispose() => flight?.Pause();

    private void Stop()
    {
        _zoomInBounce.StopPull();
        _zoomOutBounce.StopPull();
        flight?.Kill();
        flight = null;
    }

    private Tween AnimateZoomToPosition(Vector3 end)
    {
        Stop();
        return flight = Tween.To(_camera.GetPosition, MoveTo, end, ZOOM_OUT_DURATION).Ease(Easing.InOutCubic).For(_camera.Camera);
    }

    /// <summary>The place from which the points of the board that were under the fingers are under them again.</summary>
    private Vector3? CalculateZoomPosition(ScreenFingerInfo first, ScreenFingerInfo second)
    {
        if (first.LastPosition is not { } firstLast || second.LastPosition is not { } secondLast) return null;

        var (a0, b0, a1, b1) = (Ground(firstLast), Ground(secondLast), Ground(first.CurrentPosition), Ground(second.CurrentPosition));
        var spread = Vector3.Distance(a1, b1) / Vector3.Distance(a0, b0);
        return float.IsNormal(spread) ? (a0 + b0) / 2 + (_camera.GetPosition() - (a1 + b1) / 2) / spread : null;
    }

    private Vector3 Ground(Vector2 screenPosition) => _camera.ScreenPosToGroundPos(screenPosition, Vector3.Zero);

    private void BounceUpdate(float zoom) => MoveTo(_camera.GetPosition() + _zoomCalculator.GetVectorForNormalize(zoom - _zoomCalculator.NormalizedZoom));

    private void MoveTo(Vector3 position)
    {
        _camera.SetPosition(position);
        ZoomChanged();
    }

    private void ZoomChanged()
    {
        OnZoomChanged.Invoke(_zoomCalculator.NormalizedZoom);
        if (IsMaxZoomOut != _lastZoomWasZoomIn) return;

        _lastZoomWasZoomIn = !IsMaxZoomOut;
        (IsMaxZoomOut ? OnMaxZoomOut : OnZoomIn).Invoke();
    }

    private void SetZoomInFlag() => WasAnyZoomIn |= !IsMaxZoomOut;
}
