using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Frames the whole picture.</summary>
public interface IFocusOnBoundsUseCase : IDisposable
{
    /// <summary>The lowest and the highest that the camera may be.</summary>
    Vector2 GetZoomBounds(Bounds bounds);

    Task SmoothFocusOnBounds(Bounds bounds, float duration);

    /// <summary>From where the whole picture is seen.</summary>
    BoardPosition GetOverview(Bounds bounds);
}

/// <inheritdoc cref="IFocusOnBoundsUseCase"/>
[AutoRegisterUseCase]
public sealed class FocusOnBoundsUseCase : OrvaneUseCase, IFocusOnBoundsUseCase
{
    private const float _defaultArtPercentageZoomOut = 1.1f;
    private const float _minArtPercentageZoomIn = 0.03f;
    private const float _centerBoundsOffset = 0.1f;

    // Header and palette lie over the view of a picture that is as tall as the screen.
    private const float RoomForBars = 1.3f;

    // Three hundredths of a small picture would put the eye inside a gem.
    private const float LowestHeight = 3;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;

    public Vector2 GetZoomBounds(Bounds bounds) => new(
        Math.Max(GetFocusedPosition(bounds, _minArtPercentageZoomIn).h, Math.Min(LowestHeight, bounds.Size.Z / 2)),
        GetFocusedPosition(bounds, _defaultArtPercentageZoomOut).h);

    public BoardPosition GetOverview(Bounds bounds) => GetFocusedPosition(bounds, _defaultArtPercentageZoomOut);

    public async Task SmoothFocusOnBounds(Bounds bounds, float duration)
    {
        var (start, end) = (_cameraManipulator.GetPosition(), GetFocusedPosition(bounds, _defaultArtPercentageZoomOut));
        var curve = ZoomCameraAnimation.Easing;
        for (var timer = GameTime.Delta; timer < duration; timer += GameTime.Delta)
        {
            _cameraManipulator.Move(BoardPosition.Lerp(start, end, curve.Evaluate(timer / duration)));
            await Async.DelayFrame();
        }
        _cameraManipulator.Move(end);
    }

    private BoardPosition GetFocusedPosition(Bounds bounds, float share)
    {
        var center = new BoardPosition(bounds.Center.X, bounds.Center.Y - bounds.Size.Z * (Screen.IsWide ? 0.06f : _centerBoundsOffset), bounds.Center.Z);
        return center - _cameraManipulator.GetForwardVector() * GetDistanceForFraming(bounds, share);
    }

    private float GetDistanceForFraming(Bounds bounds, float share)
    {
        var size = Math.Max(bounds.Size.X / _cameraManipulator.GetAspectRatio(), bounds.Size.Z * (Screen.IsWide ? 1.08f : RoomForBars));
        return size * 0.5f * share / MathF.Tan(float.DegreesToRadians(_cameraManipulator.GetFieldOfView() / 2));
    }
}
