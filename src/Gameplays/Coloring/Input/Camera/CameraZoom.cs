namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The zoom is half the height of what the camera sees: large from afar, small from near. Two fingers or the wheel change it
/// within limits that come from the picture's size. Normalised, it is 1 for the whole picture and 0 for the nearest view.
/// </summary>
[UpdateOrder(10)]
public sealed class CameraZoom : OrvaneSceneObject
{
    private const int REQUIRED_FINGER_COUNT = 2;

    /// <summary>The height of a wide screen that shows all of a picture, for the height of the picture.</summary>
    private const float RoomBetweenSigns = 1.28f;

    /// <summary>On either side, in pixels: the signs in the corners of the header, and the tape that holds the picture.</summary>
    private const float RoomForSigns = 740;

    /// <summary>A hand that turns the wheel trembles.</summary>
    private const float RestInches = 0.1f;

    /// <summary>The share of the way back under the pointer that is gone in each sixtieth of a second.</summary>
    private const float AimPace = 0.3f;

    [Field] private ViewCamera mainCamera = null!;
    [Field] private CameraMove cameraMove = null!;
    [Field] private bool isClampingEnabled = true;

    /// <summary>Fingers may pull a little beyond the limits, from where the zoom springs back.</summary>
    [Field] private bool isSoftClamping = true;

    [Field] private float bounceDuration = 0.4f;
    [Field] private Curve bounceCurve = Curve.EaseInOut();
    [Field] private Curve zoomCorCurve = Curve.EaseInOut();
    [Field] private float zoomCorDuration = 0.2f;

    private float zoom = 50;
    private ZoomLimits limits = new(Near: 10, Far: 60, Coloring: 40);
    private Mover mover;

    /// <summary>Counts who has changed the zoom, so that a glide that was taken over knows it.</summary>
    private int takeovers;

    /// <summary>What the player has chosen to look at, and what a window of another shape has made of it. While they leave that as it is, the way back leads to their choice.</summary>
    private (View Chosen, View Fitted) pulled;

    /// <summary>
    /// What the pointer meant when the wheel began to lead nearer. While the picture is narrower than the screen it stays in the middle, and that
    /// place goes away from the pointer: it comes back as soon as the borders allow it.
    /// </summary>
    private (Vector3 Place, Vector2 Pointer)? aim;

    private bool _isMaxZoom = true;
    private bool _isColoringMode;
    private CameraZoomState _lastCameraState = CameraZoomState.PreviewMode;
    private Vector2 _screenPositionBetweenFingers;

    public enum CameraZoomState { PreviewMode = 0, ColoringMode = 1 }

    /// <summary>Who changes the zoom.</summary>
    private enum Mover
    {
        Nobody,

        /// <summary>Two fingers, the wheel or the mouse's right button. They may pull a little beyond the limits.</summary>
        Hand,

        /// <summary>The spring that leads back into the limits. A hand stops it.</summary>
        Spring,

        /// <summary>The way to a zoom that was asked for. No hand stops it.</summary>
        Glide,
    }

    private readonly record struct View(Vector3 Place, float Zoom);

    private static bool IsNothingPressed => Fingers.All.Count == 0 && !Input.IsOtherButtonHeld;

    private View Seen => new(mainCamera.Node.Position, zoom);

    // All of them tell the zoom, and the normalised one.
    public OrvaneEventSource<float, float> OnZoomChanged { get; set; } = new();
    public OrvaneEventSource<float, float> OnZoomStart { get; set; } = new();
    public OrvaneEventSource<float, float> OnZoomEnd { get; set; } = new();

    /// <summary>The fingers have let go.</summary>
    public OrvaneEventSource<float, float> OnEndManualZooming { get; set; } = new();

    public OrvaneEventSource OnZoomInFromMaxZoom { get; set; } = new();
    public OrvaneEventSource OnZoomOutFromColoringMode { get; set; } = new();
    public OrvaneEventSource OnGettingMaxZoom { get; set; } = new();

    public bool IsEnable { get; set; }
    public bool IsZooming => mover != Mover.Nobody;
    public float MeshActivationZoomPhase { get; private set; }
    public float Zoom => zoom;
    public float ZoomNormalized => limits.PhaseOf(zoom);

    /// <summary>Too far away to colour. Reckoned as for the palette: between the two a click would do nothing.</summary>
    public bool IsZoomedOut => ZoomNormalized > 1 - MeshActivationZoomPhase;

    public bool IsZoomBiggerThanMaxZoom => zoom > limits.Far;
    public bool IsCameraOnMaxZoom => AreApproximatelyEqual(mainCamera.Size, limits.Far);
    public bool IsBetweenPreviewAndColoringMode => IsZoomedOut && !IsCameraOnMaxZoom && zoom < limits.Far;

    /// <summary>Whether a picture on a wide screen can stand between the signs of the header, and need not stand below them.</summary>
    public static bool FitsBetweenSigns(Bounds imageBounds) =>
        Screen.Width - imageBounds.Size.X / imageBounds.Size.Y * Screen.Height / RoomBetweenSigns > 2 * RoomForSigns;

    public Vector2 GetScreenPositionBetweenFingers() => _screenPositionBetweenFingers;
    public CameraZoomState GetLastCameraZoomState() => _lastCameraState;

    public float GetZoomPhaseBetweenPreviewAndColoringMode() =>
        limits.Coloring == limits.Far ? 0 : Math.Clamp((zoom - limits.Far) / (limits.Coloring - limits.Far), 0, 1);

    public float GetCameraSizeOnPhase(float phase) => limits.SizeAt(phase);

    public Vector2 GetCameraWorldSizeOnPhase(float phase) => 2 * GetCameraSizeOnPhase(phase) * new Vector2(mainCamera.Aspect, 1);

    public Vector2 GetCameraMinWorldSize() => GetCameraWorldSizeOnPhase(0);

    /// <summary>Starts with the whole picture in view.</summary>
    /// <param name="meshActivationZoomNormalized">How near the player must come to colour: 0 at once, 1 as near as possible.</param>
    public void Initialize(Bounds imageBounds, float meshActivationZoomNormalized)
    {
        MeshActivationZoomPhase = meshActivationZoomNormalized;
        limits = LimitsFor(imageBounds);
        SetZoom(limits.Far, withEvents: false);
    }

    /// <summary>For a screen of another shape. Who saw the whole picture sees it whole again, and who was near stays there.</summary>
    public void Refit(Bounds imageBounds)
    {
        var isWhole = _isMaxZoom;
        aim = null;
        limits = LimitsFor(imageBounds);
        cameraMove.Refit(limits.Far);
        // What moves by itself arrives at the new place.
        if (mover == Mover.Spring) StopZooming();
        if (mover == Mover.Glide) return;

        if (isWhole)
        {
            // The player has not zoomed, and is still told how to.
            SetZoom(limits.Far, withEvents: false);
            cameraMove.SetPosition(cameraMove.CenteredPosition);
            if (IsZooming) StopZooming();
            return;
        }

        if (Seen != pulled.Fitted) pulled.Chosen = Seen;
        // Also where the zoom stays: what was too far away to colour may be near enough on this screen.
        ApplyZoom(Math.Min(pulled.Chosen.Zoom, limits.Coloring), withEvents: true);
        cameraMove.SetPosition(pulled.Chosen.Place);
        cameraMove.CameraClampController.ClampAtOnce();
        StopZooming();
        pulled.Fitted = Seen;
    }

    public void SetZoom(float size, bool withEvents)
    {
        if (size != zoom) ApplyZoom(size, withEvents);
    }

    /// <summary>Glides to a zoom from 0, the nearest, to 1.</summary>
    /// <param name="phase">The zoom.</param>
    /// <param name="onEnd">Called on arrival, unless another glide has come in between.</param>
    public void ZoomTo(float phase, Action? onEnd)
    {
        aim = null;
        Lead(Mover.Glide, () => GetCameraSizeOnPhase(phase), zoomCorCurve, zoomCorDuration, onEnd);
    }

    protected override void OnLateUpdate()
    {
        if (!IsNothingPressed) aim = null;
        var fingers = Fingers.List(exactly: REQUIRED_FINGER_COUNT);
        if (fingers.Count == 0) fingers = Fingers.WheelBesideFinger;
        if (IsEnable && mover != Mover.Glide && fingers.Count == REQUIRED_FINGER_COUNT) Follow(fingers);
        else if (mover == Mover.Hand) LetGo();
    }

    private void Follow(IReadOnlyList<Finger> fingers)
    {
        if (mover != Mover.Hand) StartZooming(Mover.Hand, zoom);
        _screenPositionBetweenFingers = Fingers.Center(fingers);
        var (before, ratio) = (zoom, Fingers.PinchRatio(fingers));
        // The right button moves the two together, but for a rounding.
        if (MathF.Abs(ratio - 1) < 1e-5f) return;

        aim = ratio < 1 && IsNothingPressed ? FindAim() : null;
        SetZoom(Clamp(zoom * ratio), withEvents: true);
        PanToFingersCenter(before);
    }

    private (Vector3 Place, Vector2 Pointer) FindAim()
    {
        var pointer = _screenPositionBetweenFingers;
        return aim is { } last && Vector2.Distance(last.Pointer, pointer) < RestInches * Screen.Dpi
            ? last
            : (mainCamera.ScreenToWorld(new Vector3(pointer, 0)), pointer);
    }

    private void LetGo()
    {
        if (isSoftClamping) OnEndManualZooming.Invoke(zoom, ZoomNormalized);
        var beyond = zoom;
        if (isSoftClamping && beyond != limits.Hard(beyond)) Lead(Mover.Spring, () => limits.Hard(beyond), bounceCurve, bounceDuration, onEnd: null);
        else
        {
            StopZooming();
            // After the wheel and the right button no finger goes up, which would do this.
            if (mover != Mover.Glide) cameraMove.CameraClampController.ClampPosition();
        }
    }

    private void ApplyZoom(float size, bool withEvents)
    {
        if (!IsZooming) StartZooming(Mover.Hand, size);
        if (withEvents) OnZoomChanged.Invoke(size, limits.PhaseOf(size));
        mainCamera.Size = zoom = size;

        var (wasMaxZoom, wasColoringMode) = (_isMaxZoom, _isColoringMode);
        _isMaxZoom = size >= limits.Far || AreApproximatelyEqual(size, limits.Far);
        _isColoringMode = size <= limits.Coloring;
        if (wasMaxZoom && !_isMaxZoom) OnZoomInFromMaxZoom.Invoke();
        if (wasColoringMode && !_isColoringMode) OnZoomOutFromColoringMode.Invoke();
        // In one step with the last, after a flick of the wheel or in a slow frame.
        if (!wasMaxZoom && _isMaxZoom) OnGettingMaxZoom.Invoke();
    }

    /// <summary>Ends what changed the zoom until now.</summary>
    private void StartZooming(Mover next, float size)
    {
        mover = next;
        takeovers++;
        OnZoomStart.Invoke(size, limits.PhaseOf(size));
    }

    private void StopZooming()
    {
        mover = Mover.Nobody;
        takeovers++;
        // Whoever hears this may begin the next glide at once.
        OnZoomEnd.Invoke(zoom, ZoomNormalized);
        _lastCameraState = _isMaxZoom ? CameraZoomState.PreviewMode : CameraZoomState.ColoringMode;
    }

    /// <summary>What lies between the fingers stays there, also where the limits hold them back. What the wheel leads to comes back there.</summary>
    /// <param name="before">The zoom until now.</param>
    private void PanToFingersCenter(float before)
    {
        if (zoom == before) return;

        var (eye, center) = (mainCamera.Node.Position, mainCamera.ScreenToWorld(new Vector3(_screenPositionBetweenFingers, 0)));
        var way = (center - eye) * (before / zoom - 1);
        // Beyond the nearest the view only dips, and comes back as it went.
        var isAimed = aim is not null && Math.Min(before, zoom) >= limits.Near;
        if (isAimed && aim is { } wheel)
        {
            var borders = cameraMove.CameraClampController;
            borders.StopClamp();
            var share = 1 - MathF.Pow(1 - AimPace, GameTime.Delta * 60);
            way = Vector3.Lerp(borders.KeepBorders(eye + way), borders.KeepBorders(eye + wheel.Place - center), share) - eye;
        }

        cameraMove.MoveBy(way.AsVector2(), ignoreFilter: isAimed);
    }

    private float Clamp(float size) => !isClampingEnabled ? size : isSoftClamping ? limits.Soft(size) : limits.Hard(size);

    /// <param name="target">Is asked all the way: the screen may get another shape meanwhile.</param>
    private void Lead(Mover next, Func<float> target, Curve curve, float seconds, Action? onEnd)
    {
        StartZooming(next, zoom);
        var (start, own) = (zoom, takeovers);
        Async.Run(async () =>
        {
            for (var share = 0f; share < 1;)
            {
                share += GameTime.Delta / seconds;
                var before = zoom;
                SetZoom(start + (target() - start) * Math.Clamp(curve.Evaluate(share), 0, 1), withEvents: true);
                if (next == Mover.Spring) PanToFingersCenter(before);
                await Async.DelayFrame();
                if (own != takeovers) return;
            }

            SetZoom(target(), withEvents: true);
            StopZooming();
            onEnd?.Invoke();
        });
    }

    private ZoomLimits LimitsFor(Bounds imageBounds)
    {
        // On a wide screen the palette comes only when the player is near.
        var room = !Screen.IsWide ? 1.9f : FitsBetweenSigns(imageBounds) ? RoomBetweenSigns : 1.42f;
        var far = Math.Max(1.2f * imageBounds.Extents.X / mainCamera.Aspect, room * imageBounds.Extents.Y);
        var near = 0.05f * imageBounds.Size.X;
        return new ZoomLimits(near, far, far + Math.Clamp(MeshActivationZoomPhase, 0, 1) * (near - far));
    }

    private static bool AreApproximatelyEqual(float one, float other) =>
        MathF.Abs(one - other) < Math.Max(1e-6f * Math.Max(MathF.Abs(one), MathF.Abs(other)), 8 * float.Epsilon);
}

/// <summary>The nearest and the farthest view, and the one from which on the player can colour.</summary>
internal readonly record struct ZoomLimits(float Near, float Far, float Coloring)
{
    public float SizeAt(float phase) => Near + Math.Clamp(phase, 0, 1) * (Far - Near);
    public float PhaseOf(float size) => Far == Near ? 0 : Math.Clamp((size - Near) / (Far - Near), 0, 1);
    public float Hard(float size) => Math.Clamp(size, Near, Far);

    /// <summary>As far as fingers may pull.</summary>
    public float Soft(float size) => Math.Clamp(size, 0.8f * Near, 1.2f * Far);
}
