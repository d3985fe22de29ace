namespace Orvane.Gameplays.Jigsaw;

/// <summary>Zooms by two fingers or the wheel, and flies the camera in and out.</summary>
public sealed class Zoomer : IDisposable
{
    private const float ZOOM_OUT_DURATION = 1, GlideSeconds = 0.3f;

    // Who comes as near to the whole puzzle as a notch of the wheel sees all of it, with the tray. Only more than a notch beyond leads away from the tray.
    private const float WayToWhole = 1.21f, WayToLeave = 1.25f;

    private readonly CameraHandler _camera;
    private readonly CameraZoomCalculator _zoomCalculator;
    private readonly Func<bool> hasTray;
    private readonly Bounce _zoomInBounce, _zoomOutBounce;
    private bool _lastZoomWasZoomIn;
    private bool isGoingOut;

    /// <summary>Whether the fingers came down while the tray was away.</summary>
    private bool? beganWithoutTray;

    /// <summary>How many times farther the fingers would have led. What they have turned in vain at the nearest, they turn back in vain.</summary>
    private float heldBack = 1;

    /// <summary>The point of the board between the fingers. It stays below them, also while the nearest holds them back.</summary>
    private Vector3 pinched;

    private Tween? flight;

    /// <summary>The place that the player has come to, and the one next to it from which a screen of another shape shows more of the puzzle.</summary>
    private (Vector3 Chosen, Vector3 Shown)? refitted;

    /// <param name="hasTray">A finished puzzle has none.</param>
    public Zoomer(CameraHandler camera, CameraZoomCalculator zoomCalculator, IUpdater updater, Func<bool> hasTray)
    {
        (_camera, _zoomCalculator, this.hasTray) = (camera, zoomCalculator, hasTray);
        _zoomInBounce = new Bounce(BounceParameters.Load("ZoomInBounceParameters"), updater);
        _zoomOutBounce = new Bounce(BounceParameters.Load("ZoomOutBounceParameters"), updater);
        _zoomInBounce.OnUpdate += BounceUpdate;
    }

    public OrvaneEventSource OnMaxZoomOut { get; set; } = new();
    public OrvaneEventSource OnZoomIn { get; set; } = new();
    public OrvaneEventSource<float> OnZoomChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnPinched { get; set; } = new();
    public bool WasAnyZoomIn { get; private set; }
    public bool IsMaxZoomOut => _zoomCalculator.IsMaxZoomOut;

    private Vector3 WholeWithTray => _zoomCalculator.WholeWithTrayPosition;
    private bool IsWholeWithTray => hasTray() && !IsMaxZoomOut && _camera.GetPosition().Y > 0.999f * WholeWithTray.Y;

    public void TryZoom(ScreenFingerInfo first, ScreenFingerInfo second)
    {
        Stop();
        if (CalculateZoomPosition(first, second) is not { } candidate) return;

        var (zoom, wanted) = (_zoomCalculator.NormalizedZoom, _zoomCalculator.GetNormalizedZoom(candidate));
        if (wanted != zoom) isGoingOut = wanted > zoom;
        beganWithoutTray ??= IsMaxZoomOut;
        var allowed = (wanted > 1 ? _zoomOutBounce : _zoomInBounce).Calculate(zoom, wanted);
        if (hasTray() && !IsMaxZoomOut) allowed = Math.Min(allowed, Math.Max(zoom, _zoomCalculator.GetNormalizedZoom(WholeWithTray)));
        _camera.SetPosition(GetPlaceAtZoom(candidate, allowed));
        heldBack = (isGoingOut ? heldBack : Math.Min(heldBack, 1)) * candidate.Y / _camera.GetPosition().Y;
        OnPinched.Invoke(Ground((first.CurrentPosition + second.CurrentPosition) / 2));
        ZoomChanged();
        SetZoomInFlag();
    }

    public void ZoomEnd(bool mayLeaveTray)
    {
        var (place, zoom) = (_camera.GetPosition(), _zoomCalculator.NormalizedZoom);
        var isLeaving = heldBack > WayToLeave && mayLeaveTray;
        var comesToWhole = hasTray() && (isGoingOut || beganWithoutTray == true) && WayToWhole * place.Y > WholeWithTray.Y;
        (heldBack, beganWithoutTray) = (zoom <= 0 ? heldBack * place.Y / _zoomCalculator.ZoomInPosition.Y : 1, null);
        if (zoom < 0) _zoomInBounce.StartPull(zoom);
        // A board that fits on the screen belongs in its middle.
        else if (isLeaving || IsMaxZoomOut || (zoom > 0.95f && !hasTray())) _ = ZoomOut();
        else if (comesToWhole || IsWholeWithTray) GlideTo(() => WholeWithTray);
        // A wheel that turns in a corner leads far beside the board.
        else if (isGoingOut) GlideTo(() => _camera.GetPlaceOverPuzzle(place));
        isGoingOut = false;
    }

    /// <summary>A puzzle that is wholly in sight goes back to its place, and a larger one only if it was pulled away.</summary>
    public void DragEnd()
    {
        if (IsWholeWithTray) GlideTo(() => WholeWithTray);
        else _camera.AlignLimits();
    }

    /// <summary>Over when the camera has arrived, or when the player has taken it over.</summary>
    public Task ZoomOut()
    {
        var arrival = new TaskCompletionSource();
        AnimateZoomToPosition(() => _zoomCalculator.ZoomOutPosition, ZOOM_OUT_DURATION).OnKill(() => arrival.TrySetResult());
        return arrival.Task;
    }

    /// <summary>Brings a slot into the middle, or as near to it as the puzzle's edges allow: who goes to a corner wants to see pieces, not the table.</summary>
    public void ZoomTo(Vector3 slotPosition, float zoom) =>
        AnimateZoomToPosition(
            () => _zoomCalculator.SparePiecesAtEdge(_camera.GetPlaceOverPuzzle(_zoomCalculator.GetLookAtPointPosition(zoom, slotPosition))), ZOOM_OUT_DURATION).OnEnd(SetZoomInFlag);

    public void ZoomToWholeWithTray() => AnimateZoomToPosition(() => WholeWithTray, ZOOM_OUT_DURATION).OnEnd(SetZoomInFlag);

    /// <summary>
    /// For a screen of another shape. Who saw all of the puzzle sees all of it again, with the tray or without. Who was near stays there, but for
    /// a view of the bare table beside the puzzle.
    /// </summary>
    public void Refit(CameraZoomOutCalculator zoomOut)
    {
        var (place, isNear, wasWholeWithTray) = (_camera.GetPosition(), !IsMaxZoomOut, IsWholeWithTray);
        if (refitted is { } last && last.Shown == place) place = last.Chosen;
        _zoomCalculator.Fit(zoomOut);
        if (wasWholeWithTray || (isNear && hasTray() && place.Y > WholeWithTray.Y)) _camera.SetPosition(WholeWithTray);
        else if (isNear && place.Y < _zoomCalculator.ZoomOutPosition.Y)
        {
            _camera.SetPosition(_camera.GetPlaceOverPuzzle(place));
            refitted = (place, _camera.GetPosition());
        }

        ZoomChanged();
    }

    public void Dispose() => flight?.Pause();

    private void GlideTo(Func<Vector3> end) => AnimateZoomToPosition(end, GlideSeconds);

    private void Stop()
    {
        _zoomInBounce.StopPull();
        _zoomOutBounce.StopPull();
        flight?.Kill();
        flight = null;
    }

    /// <param name="end">Is asked all the way: the screen may get another shape meanwhile.</param>
    private Tween AnimateZoomToPosition(Func<Vector3> end, float seconds)
    {
        Stop();
        var (start, way) = (_camera.GetPosition(), 0f);
        return flight = Tween.To(() => way, share => MoveTo(Vector3.Lerp(start, end(), way = share)), 1, seconds).Ease(Easing.InOutCubic).For(_camera.Camera);
    }

    /// <summary>The place from which the points of the board that were under the fingers are under them again.</summary>
    private Vector3? CalculateZoomPosition(ScreenFingerInfo first, ScreenFingerInfo second)
    {
        if (first.LastPosition is not { } firstLast || second.LastPosition is not { } secondLast) return null;

        var (a0, b0, a1, b1) = (Ground(firstLast), Ground(secondLast), Ground(first.CurrentPosition), Ground(second.CurrentPosition));
        var (place, spread) = (_camera.GetPosition(), Vector3.Distance(a1, b1) / Vector3.Distance(a0, b0));
        pinched = (a0 + b0) / 2;
        var wayApart = Vector2.Distance(first.CurrentPosition, second.CurrentPosition) - Vector2.Distance(firstLast, secondLast);
        // The mouse's other button only draws the board along. What is drawn up the screen gets farther away, which is no wish to zoom.
        if (Math.Abs(wayApart) < 0.01f) return (place + pinched - (a1 + b1) / 2) with { Y = place.Y };
        return float.IsNormal(spread) ? pinched + (place - (a1 + b1) / 2) / spread : null;
    }

    /// <summary>Where the pinched point is seen in the same place of the screen, from nearer or farther away.</summary>
    private Vector3 GetPlaceAtZoom(Vector3 place, float zoom)
    {
        var higher = _zoomCalculator.GetVectorForNormalize(zoom - _zoomCalculator.GetNormalizedZoom(place)).Y;
        return place + (place - pinched) * (higher / place.Y);
    }

    private Vector3 Ground(Vector2 screenPosition) => _camera.ScreenPosToGroundPos(screenPosition, Vector3.Zero);

    private void BounceUpdate(float zoom) => MoveTo(GetPlaceAtZoom(_camera.GetPosition(), zoom));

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
