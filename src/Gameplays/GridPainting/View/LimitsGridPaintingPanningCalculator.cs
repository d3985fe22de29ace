using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Keeps the camera over the picture and within its heights.</summary>
public interface IGridPaintingPanningLimits
{
    /// <summary>Whether the camera is lower than where the whole picture is seen.</summary>
    bool IsNear { get; }

    void SetCamera(Camera camera);

    void Initialize(Vector3 paintingSize, Vector2 heightBounds);

    /// <summary>Takes the view of the whole picture on a screen of another shape. Who saw all of it sees all of it again.</summary>
    void Refit(Vector2 heightBounds, Vector3 newOverview);

    void PauseLimits();

    void ResumeLimits();

    /// <summary>The lowest and the highest.</summary>
    Vector2 GetCameraHeightLimits();

    /// <summary>From where, at that height, the picture is seen in the middle of the screen.</summary>
    BoardPosition GetPlaceAboveMiddle(float height);
}

/// <summary>
/// Keeps the camera over the picture and within its heights. While a finger moves the board, the view follows it ever less
/// beyond the picture's surroundings. Afterwards springs pull it back into them, unless a glide leads it to where a picture
/// that fits on the screen lies in the middle. While this is paused, the camera goes where it is sent.
/// </summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class LimitsGridPaintingPanningCalculator : OrvaneObject, IGridPaintingPanningLimits
{
    private const float _scaleFactor = 1.2f;

    // The last step of a pinch that would lead above the highest is undone whole.
    private const float NearlyHighest = 0.9f;

    // From here up the screen is wider than the picture.
    private const float SeesAll = 0.75f;

    // Of the way from the middle of the screen to its edge; bars lie over a part of that.
    private const float LargestMargin = 0.25f;

    // In pixels: two fingers that only move the board, as the right button of a mouse does.
    private const float SteadyPinch = 1;

    private Camera _camera = null!;
    private Bounce[] horizontal = [];
    private Bounce[] vertical = [];
    private float _tangentCameraAngle;
    private Vector2 _heightBounds;
    private Vector3 lastAllowedPosition;
    private Vector3 overview;
    private Tween? glide;
    private float fingersApart;

    /// <summary>The present drag may only paint, but has begun while the picture was on its way to the middle.</summary>
    private bool hasStoppedGlide;

    private bool _isPaused;
    private bool _isDragging;
    private bool _isPinching;

    /// <summary>Where the camera would look if nothing resisted the present gesture.</summary>
    private Vector2? _gestureRawNormalized;

    private Vector3 ActiveWorldArea { get; set; }
    private bool IsInteracting => _isDragging || _isPinching;

    public bool IsNear => _camera.Position.Y < _heightBounds.Y * NearlyHighest;

    public void SetCamera(Camera camera) => _camera = camera;

    public void Initialize(Vector3 paintingSize, Vector2 heightBounds)
    {
        (ActiveWorldArea, _heightBounds) = (paintingSize * _scaleFactor, heightBounds);
        overview = lastAllowedPosition = _camera.Position;
        _tangentCameraAngle = _camera.Node.Forward.Z / -_camera.Node.Forward.Y;
        var positive = Assets.Need<BounceParametersSO>("PositiveBounceParametersDiamonds");
        var negative = Assets.Need<BounceParametersSO>("NegativeBounceParametersDiamonds");
        horizontal = [new Bounce(negative, LookAcross), new Bounce(positive, LookAcross)];
        vertical = [new Bounce(negative, LookAlong), new Bounce(positive, LookAlong)];

        var (drag, pinch) = (GetDependency<IGameplayDragEvents>(), GetDependency<IGameplayPinchEvents>());
        GetDependency<ICameraManipulator>().OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => CameraBounce());
        GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(SpringBack);
        drag.OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((_, _) =>
        {
            hasStoppedGlide = glide is { IsComplete: false, IsKilled: false };
            SetInteracting(ref _isDragging, true);
        });
        drag.OnDragEnded += CreateHandler<ScreenPosition>(_ =>
        {
            var hasMoved = hasStoppedGlide || _gestureRawNormalized is not null;
            SetInteracting(ref _isDragging, false);
            if (hasMoved) ReturnTo(OverviewAt(_camera.Position.Y), SeesAll);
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
            if (spread < -SteadyPinch) ReturnTo(IsNear ? PlaceOverPicture() : overview, lowest: 0);
            else if (spread < SteadyPinch) ReturnTo(OverviewAt(_camera.Position.Y), SeesAll);
        });
    }

    public void Refit(Vector2 heightBounds, Vector3 newOverview)
    {
        StopPulls();
        var sawAll = !IsNear;
        (_heightBounds, overview) = (heightBounds, newOverview);
        if (sawAll || _camera.Position.Y > heightBounds.Y) Place(newOverview);
        else if (_camera.Position.Y < heightBounds.X) Place(Over(_camera.Position, heightBounds.X));
    }

    public void PauseLimits()
    {
        _isPaused = true;
        StopPulls();
    }

    public void ResumeLimits()
    {
        _isPaused = false;
        CameraBounce();
    }

    public Vector2 GetCameraHeightLimits() => _heightBounds;

    public BoardPosition GetPlaceAboveMiddle(float height) => new(OverviewAt(height));

    protected override void OnDispose()
    {
        glide?.Kill();
        base.OnDispose();
    }

    /// <summary>A picture that fits on the screen belongs in its middle, or a stray drag would leave a player with an empty desk.</summary>
    /// <param name="place">Of the camera.</param>
    /// <param name="lowest">From where on it returns, as a share of the highest.</param>
    private void ReturnTo(Vector3 place, float lowest)
    {
        if (_isPaused || IsInteracting || _camera.Position.Y < _heightBounds.Y * lowest) return;
        StopPulls();
        glide = Tween.To(() => _camera.Position, Place, place, 0.3f).Ease(Easing.InOutQuad);
    }

    /// <summary>The further down, the more the picture alone counts, and not the chart beside it.</summary>
    private Vector3 OverviewAt(float height)
    {
        var share = Math.Max(0, (height / _heightBounds.Y - SeesAll) / (1 - SeesAll));
        return new Vector3(overview.X * share, height, overview.Z + (overview.Y - height) * _tangentCameraAngle);
    }

    /// <summary>
    /// The nearest one from which the desk does not take the picture's room, and above its middle once all of it is seen.
    /// A wheel that turns in a corner leads far beside it.
    /// </summary>
    private Vector3 PlaceOverPicture()
    {
        var (eye, centered) = (_camera.Position, OverviewAt(_camera.Position.Y));
        if (eye.Y > _heightBounds.Y * SeesAll) return centered;

        var (seen, middle) = (GetCameraPointingPosition(eye), GetCameraPointingPosition(centered));
        var halfView = eye.Y * MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2)) * new Vector3(_camera.Aspect, 0, 1);
        var room = Vector3.Max(Vector3.Zero, ActiveWorldArea / _scaleFactor / 2 - (1 - LargestMargin) * halfView);
        return eye + Vector3.Clamp(seen, middle - room, middle + room) - seen;
    }

    private void CameraBounce()
    {
        if (_isPaused) return;
        if (_camera.Position.Y < _heightBounds.X || _camera.Position.Y > _heightBounds.Y)
        {
            _camera.Position = lastAllowedPosition;
            return;
        }

        var pointing = GetLookedAt(_camera.Position);
        if (IsInteracting) ApplyDragFriction(pointing);
        else
        {
            StopPulls();
            foreach (var edge in horizontal) edge.StartPull(pointing.X);
            foreach (var edge in vertical) edge.StartPull(pointing.Y);
        }
        lastAllowedPosition = _camera.Position;
    }

    private void ApplyDragFriction(Vector2 pointing)
    {
        var raw = _gestureRawNormalized + (pointing - GetLookedAt(lastAllowedPosition)) ?? pointing;
        _gestureRawNormalized = raw;
        LookAcross(horizontal[1].RubberBand(horizontal[0].RubberBand(raw.X)));
        LookAlong(vertical[1].RubberBand(vertical[0].RubberBand(raw.Y)));
    }

    private void SetInteracting(ref bool gesture, bool isOn)
    {
        var wasInteracting = IsInteracting;
        gesture = isOn;
        if (wasInteracting == IsInteracting) return;
        _gestureRawNormalized = null;
        if (IsInteracting) StopPulls();
        else CameraBounce();
    }

    private void SpringBack()
    {
        foreach (var edge in horizontal) edge.Update(GameTime.Delta);
        foreach (var edge in vertical) edge.Update(GameTime.Delta);
    }

    private void StopPulls()
    {
        glide?.Kill();
        foreach (var edge in horizontal) edge.StopPull();
        foreach (var edge in vertical) edge.StopPull();
    }

    private void Place(Vector3 eye) => lastAllowedPosition = _camera.Position = eye;

    /// <summary>Looks at the same point from another height.</summary>
    private Vector3 Over(Vector3 eye, float height) => new(eye.X, height, eye.Z + (eye.Y - height) * _tangentCameraAngle);

    private Vector3 GetCameraPointingPosition(Vector3 eye) => new(eye.X, 0, eye.Z + eye.Y * _tangentCameraAngle);

    /// <summary>From 0 to 1 across the allowed area.</summary>
    private Vector2 GetLookedAt(Vector3 eye) => new(eye.X / ActiveWorldArea.X + 0.5f, GetCameraPointingPosition(eye).Z / ActiveWorldArea.Z + 0.5f);

    private void LookAcross(float share) => Place(_camera.Position with { X = (share - 0.5f) * ActiveWorldArea.X });

    private void LookAlong(float share) => Place(_camera.Position with { Z = (share - 0.5f) * ActiveWorldArea.Z - _camera.Position.Y * _tangentCameraAngle });
}
