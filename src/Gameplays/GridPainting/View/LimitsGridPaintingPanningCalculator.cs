using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Keeps the camera over the picture and within its heights, and leads it to places.</summary>
public interface IGridPaintingPanningLimits
{
    /// <summary>Whether the camera is lower than where the whole picture is seen.</summary>
    bool IsNear { get; }

    /// <summary>The camera's own, or that to which it glides.</summary>
    float HeightAhead { get; }

    void SetCamera(Camera camera);

    void Initialize(Vector3 paintingSize, Vector2 heightBounds);

    /// <summary>
    /// Takes the view of the whole picture on a screen of another shape. Who saw all of it sees all of it again, and who was near stays there, but
    /// a wider screen shows more of the picture rather than of the bare desk beside it.
    /// </summary>
    void Refit(Vector2 heightBounds, Vector3 newOverview);

    /// <summary>What the player does on the way counts as if the camera had arrived.</summary>
    /// <returns>Over when it has, or when something else has taken it over.</returns>
    Task GlideTo(Vector3 place, float seconds);

    void PauseLimits();

    void ResumeLimits();

    /// <summary>The lowest and the highest.</summary>
    Vector2 GetCameraHeightLimits();

    /// <summary>From where, at that height, the picture is seen in the middle of the screen.</summary>
    BoardPosition GetPlaceAboveMiddle(float height);
}

/// <inheritdoc cref="IGridPaintingPanningLimits"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class LimitsGridPaintingPanningCalculator : OrvaneObject, IGridPaintingPanningLimits
{
    // In pixels: two fingers that only move the board, as the right button of a mouse does.
    private const float SteadyPinch = 1;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IInteractableAreaAdjust _interactableArea = null!;
    private Camera _camera = null!;
    private Bounce[] horizontal = [];
    private Bounce[] vertical = [];
    private CameraRoom room = null!;
    private Vector3 lastAllowedPosition;
    private float fingersApart;
    private bool _isDragging;
    private bool _isPinching;
    private Mover mover;

    /// <summary>Counts who has moved the camera, so that a way that was taken over knows it.</summary>
    private int takeovers;

    /// <summary>Where a glide leads.</summary>
    private Vector3 goal;

    /// <summary>The present drag may only paint, but holds up the picture on its way to the middle.</summary>
    private bool hasHeldUpReturn;

    /// <summary>Where the camera would look if nothing resisted the present gesture.</summary>
    private Vector2? _gestureRawNormalized;

    /// <summary>What the player looked at before the window was pulled at. Until the camera is moved again, the way back leads there.</summary>
    private (Vector3 Eye, bool IsNear, Vector3 HalfView)? chosen;

    /// <summary>On the screen's shape before the present pull at the window.</summary>
    private Vector3 lastHalfView;

    /// <summary>Who moves the camera.</summary>
    private enum Mover
    {
        /// <summary>The scene, on its first flight and at the finish. It goes wherever it likes, and nobody else does.</summary>
        Scene,

        /// <summary>Nobody. If the view is beyond the picture's surroundings, springs pull it back into them.</summary>
        Springs,

        /// <summary>Fingers or a mouse. The view follows them ever less beyond the picture's surroundings.</summary>
        Hand,

        /// <summary>The way to where a picture that fits on the screen lies in the middle. A hand stops it.</summary>
        Return,

        /// <summary>The way to a place that was asked for. A hand moves that place.</summary>
        Glide,
    }

    /// <summary>Not while the camera first flies onto the picture.</summary>
    public bool IsNear => room is not null && room.IsNear(_camera.Position);

    public float HeightAhead => mover == Mover.Glide ? goal.Y : _camera.Position.Y;

    private bool IsInteracting => _isDragging || _isPinching;

    /// <summary>What is seen of the table from a height of 1, from the middle of the screen to its edges.</summary>
    private Vector3 HalfView => MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2)) * new Vector3(_camera.Aspect, 0, 1);

    public void SetCamera(Camera camera) => _camera = camera;

    public void Initialize(Vector3 paintingSize, Vector2 heightBounds)
    {
        (lastAllowedPosition, lastHalfView) = (_camera.Position, HalfView);
        room = new CameraRoom(paintingSize, heightBounds, _camera.Position, _camera.Node.Forward.Z / -_camera.Node.Forward.Y);
        var positive = Assets.Need<BounceParametersSO>("PositiveBounceParametersDiamonds");
        var negative = Assets.Need<BounceParametersSO>("NegativeBounceParametersDiamonds");
        horizontal = [new Bounce(negative, LookAcross), new Bounce(positive, LookAcross)];
        vertical = [new Bounce(negative, LookAlong), new Bounce(positive, LookAlong)];

        var (drag, pinch) = (GetDependency<IGameplayDragEvents>(), GetDependency<IGameplayPinchEvents>());
        _cameraManipulator.OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => CameraBounce());
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(SpringBack);
        drag.OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((_, _) =>
        {
            hasHeldUpReturn = mover == Mover.Return;
            SetInteracting(ref _isDragging, true);
        });
        drag.OnDragEnded += CreateHandler<ScreenPosition>(_ =>
        {
            var hasMoved = hasHeldUpReturn || _gestureRawNormalized is not null;
            SetInteracting(ref _isDragging, false);
            if (hasMoved) ReturnToMiddle();
        });
        pinch.OnPinchStarted += CreateHandler<GameplayPinchInfo>(start =>
        {
            fingersApart = start.PinchDistance;
            SetInteracting(ref _isPinching, true);
        });
        pinch.OnPinchEnded += CreateHandler<GameplayPinchInfo>(end =>
        {
            SetInteracting(ref _isPinching, false);
            var spread = end.PinchDistance - fingersApart;
            if (spread < -SteadyPinch) ReturnTo(IsNear ? room.AbovePicture(_camera.Position, HalfView) : room.Overview);
            else if (spread < SteadyPinch) ReturnToMiddle();
        });
        Release();
    }

    public void Refit(Vector2 heightBounds, Vector3 newOverview)
    {
        // What moves by itself arrives at the new place.
        var eye = mover is Mover.Glide or Mover.Return ? goal : _camera.Position;
        var kept = chosen ?? (eye, room.IsNear(eye), lastHalfView);
        room = room with { Heights = heightBounds, Overview = newOverview };
        var place = kept.IsNear && room.IsNear(kept.Eye) ? room.ForWiderView(room.WithinHeights(kept.Eye), kept.HalfView, HalfView) : newOverview;
        if (mover == Mover.Glide) goal = place;
        else
        {
            Move(place);
            Release();
        }
        (chosen, lastHalfView) = (kept, HalfView);
    }

    public Task GlideTo(Vector3 place, float seconds)
    {
        if (mover == Mover.Scene) return Task.CompletedTask;
        chosen = null;
        return Lead(Mover.Glide, room.WithinHeights(place), seconds);
    }

    public void PauseLimits() => TakeOver(Mover.Scene);

    public void ResumeLimits()
    {
        Release();
        CameraBounce();
    }

    public Vector2 GetCameraHeightLimits() => room.Heights;

    public BoardPosition GetPlaceAboveMiddle(float height) => new(room.AboveMiddle(height));

    /// <summary>Ends what moved the camera until now.</summary>
    private void TakeOver(Mover next)
    {
        foreach (var edge in horizontal) edge.StopPull();
        foreach (var edge in vertical) edge.StopPull();
        (mover, _gestureRawNormalized) = (next, null);
        takeovers++;
    }

    /// <summary>To the hand that still holds it, or to nobody.</summary>
    private void Release()
    {
        TakeOver(IsInteracting ? Mover.Hand : Mover.Springs);
        if (IsInteracting) return;
        var pointing = room.GetNormalizedPointing(_camera.Position);
        foreach (var edge in horizontal) edge.StartPull(pointing.X);
        foreach (var edge in vertical) edge.StartPull(pointing.Y);
    }

    private Task Lead(Mover next, Vector3 place, float seconds)
    {
        TakeOver(next);
        goal = place;
        var (curve, own, done) = (ZoomCameraAnimation.Easing, takeovers, 0f);
        return Async.Run(async () =>
        {
            for (var time = 0f; time < seconds; time += GameTime.Delta)
            {
                var now = curve.Evaluate(time / seconds);
                // Of what is left, for the goal may have moved.
                Move(Vector3.Lerp(_camera.Position, goal, done >= 1 ? 1 : (now - done) / (1 - done)));
                done = now;
                do
                {
                    await Async.DelayFrame();
                    if (own != takeovers) return;
                }
                // A press stops it, and so meets what the player saw there.
                while (Fingers.All.Count > 0);
            }
            Move(goal);
            Release();
            // What a hand has moved aside meanwhile, it would have moved aside here.
            hasHeldUpReturn = goal != place;
            if (hasHeldUpReturn) ReturnToMiddle();
        });
    }

    /// <summary>
    /// A picture that fits on the screen belongs in its middle, or a stray drag would leave a player with an empty desk. What header or palette
    /// would hide there can only be reached if the picture stays where it was drawn.
    /// </summary>
    private void ReturnToMiddle()
    {
        var middle = room.AboveMiddle(_camera.Position.Y);
        if (!IsNear || IsAllFree(middle)) ReturnTo(middle);
    }

    /// <summary>Whether header and palette leave all of the picture free.</summary>
    /// <param name="eye">From there, at the camera's height.</param>
    private bool IsAllFree(Vector3 eye)
    {
        var (corner, way) = (room.PaintingSize / 2, _camera.Position - eye);
        Vector3[] corners = [corner, -corner, corner with { X = -corner.X }, corner with { Z = -corner.Z }];
        return _interactableArea.GetSafeArea() is { } free && Array.TrueForAll(corners, place => free.Contains(_camera.WorldToScreen(place + way).AsVector2()));
    }

    private void ReturnTo(Vector3 place)
    {
        if (mover == Mover.Springs) Lead(Mover.Return, place, 0.3f);
    }

    /// <summary>Somebody else has moved the camera.</summary>
    private void CameraBounce()
    {
        var (from, to) = (lastAllowedPosition, _camera.Position);
        if (mover == Mover.Scene || to == from) return;
        if (!room.HasHeightOf(to))
        {
            // As far as it goes: in a slow frame all notches of a wheel are one step. That place is told here in turn.
            _cameraManipulator.Move(new BoardPosition(room.OnWay(from, to)));
            return;
        }

        (lastAllowedPosition, chosen) = (to, null);
        if (mover == Mover.Hand) ApplyDragFriction(from);
        else if (mover == Mover.Glide) MoveGoal(from, to);
        else Release();
    }

    private void ApplyDragFriction(Vector3 from)
    {
        var pointing = room.GetNormalizedPointing(_camera.Position);
        var raw = _gestureRawNormalized + (pointing - room.GetNormalizedPointing(from)) ?? pointing;
        _gestureRawNormalized = raw;
        LookAcross(horizontal[1].RubberBand(horizontal[0].RubberBand(raw.X)));
        LookAlong(vertical[1].RubberBand(vertical[0].RubberBand(raw.Y)));
    }

    /// <summary>As far as the same gesture would lead from there: higher up it goes further.</summary>
    private void MoveGoal(Vector3 from, Vector3 to)
    {
        var moved = goal + (to - from) * (goal.Y / from.Y);
        if (room.HasHeightOf(moved)) goal = moved;
    }

    private void SetInteracting(ref bool gesture, bool isOn)
    {
        gesture = isOn;
        if (mover is not (Mover.Scene or Mover.Glide) && IsInteracting != (mover == Mover.Hand)) Release();
    }

    private void SpringBack()
    {
        foreach (var edge in horizontal) edge.Update(GameTime.Delta);
        foreach (var edge in vertical) edge.Update(GameTime.Delta);
    }

    private void Place(Vector3 eye) => lastAllowedPosition = _camera.Position = eye;

    /// <summary>Tells it to all who draw by the camera's height.</summary>
    private void Move(Vector3 eye)
    {
        lastAllowedPosition = eye;
        _cameraManipulator.Move(new BoardPosition(eye));
    }

    private void LookAcross(float share) => Place(_camera.Position with { X = room.GetWorldPositionX(share) });

    private void LookAlong(float share) => Place(_camera.Position with { Z = room.GetWorldPositionZ(share, _camera.Position.Y) });
}
