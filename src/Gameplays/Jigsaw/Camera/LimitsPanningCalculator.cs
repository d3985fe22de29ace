namespace Orvane.Gameplays.Jigsaw;

public interface IPanningLimits : IDisposable
{
    /// <summary>Where the camera gets when it is dragged that far. The height is never limited.</summary>
    Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 worldDrag);

    /// <summary>Pulls the camera back if it is beyond the limits.</summary>
    void CameraBounce();

    /// <summary>The nearest one at that height from which the table does not take the puzzle's room.</summary>
    Vector3 GetPlaceOverPuzzle(Vector3 cameraPosition);

    /// <summary>Is told of every zoom, for limits that depend on it.</summary>
    void ScaleLimits(float zoomValue);
}

public sealed class DisabledLimits : IPanningLimits
{
    public Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 worldDrag) => cameraPosition + worldDrag;
    public void CameraBounce() { }
    public Vector3 GetPlaceOverPuzzle(Vector3 cameraPosition) => cameraPosition;
    public void ScaleLimits(float zoomValue) { }
    public void Dispose() { }
}

/// <summary>Keeps the point that the camera looks at near the puzzle, at every zoom alike.</summary>
public sealed class LimitsPanningCalculator : IPanningLimits
{
    private const float ScaleFactor = 1.2f;

    // Of the way from the middle of the screen to its edges. Over the lower one lies the tray.
    private const float LargestMargin = 0.25f, MarginWithTray = 0.65f;

    private readonly Camera _camera;
    private readonly float _tangentCameraAngle;
    private readonly Bounce _rightBounce, _leftBounce, _topBounce, _bottomBounce;

    public LimitsPanningCalculator(Camera camera, Vector3 puzzleSize, IUpdater updater)
    {
        (_camera, ActiveWorldArea) = (camera ?? throw new ArgumentNullException(nameof(camera)), puzzleSize * ScaleFactor);
        _tangentCameraAngle = camera.Node.Forward.Z / -camera.Node.Forward.Y;
        var (positive, negative) = (BounceParameters.Load("PositiveBounceParameters"), BounceParameters.Load("NegativeBounceParameters"));
        (_rightBounce, _leftBounce) = (Make(positive, PullAcross), Make(negative, PullAcross));
        (_topBounce, _bottomBounce) = (Make(positive, PullAlong), Make(negative, PullAlong));

        Bounce Make(BounceParameters parameters, Action<float> pull)
        {
            var bounce = new ScalableBounce(parameters, updater);
            bounce.OnUpdate += pull;
            return bounce;
        }
    }

    /// <summary>The size of the box around the origin within which the point looked at stays.</summary>
    public Vector3 ActiveWorldArea { get; }

    public Vector3 GetCameraPointingPosition(Vector3 position) => position with { Z = position.Z + position.Y * _tangentCameraAngle };

    /// <summary>From 0 to 1 within the limits.</summary>
    public Vector2 GetNormalizedPosition(Vector3 point) => point.OnBoard() / ActiveWorldArea.OnBoard() + new Vector2(0.5f);

    public float GetWorldPositionX(float normalized) => ActiveWorldArea.X * normalized;
    public float GetWorldPositionZ(float normalized) => ActiveWorldArea.Z * normalized;

    public void ScaleLimits(float zoomValue) { }

    public void Dispose() => StopPulls();

    public Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 worldDrag)
    {
        StopPulls();
        var target = cameraPosition + worldDrag;
        var (before, wanted) = (LookedAt(cameraPosition), LookedAt(target));
        var allowed = new Vector2(
            Beyond(wanted.X, _leftBounce, _rightBounce)?.Calculate(before.X, wanted.X) ?? wanted.X,
            Beyond(wanted.Y, _bottomBounce, _topBounce)?.Calculate(before.Y, wanted.Y) ?? wanted.Y);
        return target + new Vector3(GetWorldPositionX(allowed.X - wanted.X), 0, GetWorldPositionZ(allowed.Y - wanted.Y));
    }

    public void CameraBounce()
    {
        var at = LookedAt(_camera.Position);
        Beyond(at.X, _leftBounce, _rightBounce)?.StartPull(at.X);
        Beyond(at.Y, _bottomBounce, _topBounce)?.StartPull(at.Y);
    }

    public Vector3 GetPlaceOverPuzzle(Vector3 cameraPosition)
    {
        var halfHeight = cameraPosition.Y * MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2));
        var (seen, reach) = (GetCameraPointingPosition(cameraPosition), ActiveWorldArea / ScaleFactor / 2);
        var aside = Math.Max(0, reach.X - (1 - LargestMargin) * halfHeight * _camera.Aspect);
        var (up, down) = (Math.Max(0, reach.Z - (1 - LargestMargin) * halfHeight), Math.Max(0, reach.Z - (1 - MarginWithTray) * halfHeight));
        return cameraPosition + new Vector3(Math.Clamp(seen.X, -aside, aside) - seen.X, 0, Math.Clamp(seen.Z, -down, up) - seen.Z);
    }

    private static Bounce? Beyond(float value, Bounce low, Bounce high) => value < 0 ? low : value.IsBiggerThanApproximately(1) ? high : null;

    private Vector2 LookedAt(Vector3 cameraPosition) => GetNormalizedPosition(GetCameraPointingPosition(cameraPosition));

    private void StopPulls()
    {
        foreach (var bounce in (ReadOnlySpan<Bounce>)[_rightBounce, _leftBounce, _topBounce, _bottomBounce]) bounce.StopPull();
    }

    private void PullAcross(float value) => _camera.Position += Vector3.UnitX * GetWorldPositionX(value - LookedAt(_camera.Position).X);

    private void PullAlong(float value) => _camera.Position += Vector3.UnitZ * GetWorldPositionZ(value - LookedAt(_camera.Position).Y);
}
