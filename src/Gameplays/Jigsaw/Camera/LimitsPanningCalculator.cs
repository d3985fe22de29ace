namespace Orvane.Gameplays.Jigsaw;

public interface IPanningLimits
{
    /// <summary>How far the camera gets on its way to a target. The height is never limited.</summary>
    Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 target);

    /// <summary>Pulls the camera back if it is beyond the limits.</summary>
    void CameraBounce();
}

public sealed class DisabledLimits : IPanningLimits
{
    public Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 target) => target;
    public void CameraBounce() { }
}

/// <summary>Keeps the point that the camera looks at near the puzzle, at every zoom alike.</summary>
public sealed class LimitsPanningCalculator : IPanningLimits
{
    private const float ScaleFactor = 1.2f;

    private readonly Camera _camera;
    private readonly Vector2 area;
    private readonly float _tangentCameraAngle;
    private readonly Bounce _rightBounce, _leftBounce, _topBounce, _bottomBounce;

    public LimitsPanningCalculator(Camera camera, Vector3 puzzleSize, IUpdater updater)
    {
        (_camera, area) = (camera, puzzleSize.OnBoard() * ScaleFactor);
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

    public Vector3 CalculateLimitedPosition(Vector3 cameraPosition, Vector3 target)
    {
        foreach (var bounce in (ReadOnlySpan<Bounce>)[_rightBounce, _leftBounce, _topBounce, _bottomBounce]) bounce.StopPull();
        var (before, wanted) = (GetNormalizedPosition(cameraPosition), GetNormalizedPosition(target));
        var allowed = new Vector2(
            Beyond(wanted.X, _leftBounce, _rightBounce)?.Calculate(before.X, wanted.X) ?? wanted.X,
            Beyond(wanted.Y, _bottomBounce, _topBounce)?.Calculate(before.Y, wanted.Y) ?? wanted.Y);
        return target + ((allowed - wanted) * area).AtHeight(0);
    }

    public void CameraBounce()
    {
        var at = GetNormalizedPosition(_camera.Position);
        Beyond(at.X, _leftBounce, _rightBounce)?.StartPull(at.X);
        Beyond(at.Y, _bottomBounce, _topBounce)?.StartPull(at.Y);
    }

    private static Bounce? Beyond(float value, Bounce low, Bounce high) => value < 0 ? low : value.IsBiggerThanApproximately(1) ? high : null;

    /// <summary>The point looked at, from 0 to 1 within the limits.</summary>
    private Vector2 GetNormalizedPosition(Vector3 position) =>
        new Vector2(position.X, position.Z + position.Y * _tangentCameraAngle) / area + new Vector2(0.5f);

    private void PullAcross(float value) => _camera.Position += Vector3.UnitX * area.X * (value - GetNormalizedPosition(_camera.Position).X);

    private void PullAlong(float value) => _camera.Position += Vector3.UnitZ * area.Y * (value - GetNormalizedPosition(_camera.Position).Y);
}
