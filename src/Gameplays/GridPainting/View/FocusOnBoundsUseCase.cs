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

    /// <summary>How much of the table is seen from there, from left to right.</summary>
    float GetSeenWidth(Bounds bounds);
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

    // What the signs of the header take of a wide screen on either side, in pixels.
    private const float WidthOfSigns = 640;

    // Three hundredths of a small picture would put the eye inside a gem.
    private const float LowestHeight = 3;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;

    public Vector2 GetZoomBounds(Bounds bounds) => new(
        Math.Max(GetFocusedPosition(bounds, _minArtPercentageZoomIn).h, Math.Min(LowestHeight, bounds.Size.Z / 2)),
        GetOverview(bounds).h);

    public BoardPosition GetOverview(Bounds bounds) => GetFocusedPosition(bounds, _defaultArtPercentageZoomOut);

    public float GetSeenWidth(Bounds bounds) => GetFramedHeight(bounds, FindPlace(bounds).Room) * _defaultArtPercentageZoomOut * _cameraManipulator.GetAspectRatio();

    public async Task SmoothFocusOnBounds(Bounds bounds, float duration)
    {
        var start = _cameraManipulator.GetPosition();
        var curve = ZoomCameraAnimation.Easing;
        for (var timer = GameTime.Delta; timer < duration; timer += GameTime.Delta)
        {
            _cameraManipulator.Move(BoardPosition.Lerp(start, GetOverview(bounds), curve.Evaluate(timer / duration)));
            await Async.DelayFrame();
        }
        _cameraManipulator.Move(GetOverview(bounds));
    }

    private BoardPosition GetFocusedPosition(Bounds bounds, float share)
    {
        var center = new BoardPosition(bounds.Center.X, bounds.Center.Y - bounds.Size.Z * FindPlace(bounds).Offset, bounds.Center.Z);
        return center - _cameraManipulator.GetForwardVector() * GetDistanceForFraming(bounds, share);
    }

    private float GetDistanceForFraming(Bounds bounds, float share) => GetDistance(GetFramedHeight(bounds, FindPlace(bounds).Room), share);

    private float GetDistance(float framedHeight, float share) =>
        framedHeight * 0.5f * share / MathF.Tan(float.DegreesToRadians(_cameraManipulator.GetFieldOfView() / 2));

    private float GetFramedHeight(Bounds bounds, float room) => Math.Max(bounds.Size.X / _cameraManipulator.GetAspectRatio(), bounds.Size.Z * room);

    /// <summary>A small picture, of which all is seen from so near that the palette stays.</summary>
    private bool IsSetAtOnce(Bounds bounds, float room) =>
        GetDistance(GetFramedHeight(bounds, room), _defaultArtPercentageZoomOut) <= _cameraLimits.GetCameraHeightColoringLimit();

    /// <summary>
    /// On a wide screen the header has signs in its corners only: the sheet stands between them, or below them if it is too wide for that.
    /// On others the tools lie below it, for which a phone has room by itself. The palette of a small picture wants room as well.
    /// </summary>
    private (float Room, float Offset) FindPlace(Bounds bounds)
    {
        if (!Screen.IsWide && Screen.Width > Screen.PhoneWidth) return (1.45f, 0.15f);
        if (!Screen.IsWide) return (RoomForBars, IsSetAtOnce(bounds, RoomForBars) ? 2 * _centerBoundsOffset : _centerBoundsOffset);

        var (room, offset) = (1.08f, 0.06f);
        var seenWidth = room * _defaultArtPercentageZoomOut * bounds.Size.Z * _cameraManipulator.GetAspectRatio();
        if ((1 - bounds.Size.X / seenWidth) * Screen.Width > 2 * WidthOfSigns) return (room, offset);
        return IsSetAtOnce(bounds, 1.18f) ? (1.18f, 0.04f) : (1.16f, 0.023f);
    }
}
