namespace Orvane.Gameplays.Coloring;

/// <summary>Brings the picture back when the player has let go of it beyond its borders.</summary>
public sealed class CameraClamp : OrvaneSceneObject
{
    [Field] private ViewCamera cam = null!;
    [Field] private CameraMove cameraMove = null!;
    [Field] private CameraZoom cameraZoom = null!;
    [Field] private Curve clampCurve = Curve.EaseInOut();

    /// <summary>How far the edges may come into the screen, in per cent of it: left, right, top and bottom.</summary>
    [Field] private float[] screenBorderClampPercents = [5, 5, 12, 22];

    [Field] private float clampDuration = 0.2f;
    private Bounds _imageBounds;
    private float[] _clampWorldSpaceValues = [];

    public float[] ScreenBorderClampPercents => screenBorderClampPercents;
    public float[] ClampWorldSpaceValues => _clampWorldSpaceValues;

    private bool IsClampedLeft => LeftLine < _imageBounds.Min.X;
    private bool IsClampedRight => RightLine > _imageBounds.Max.X;
    private bool IsClampedTop => TopLine > _imageBounds.Max.Y;
    private bool IsClampedBottom => BottomLine < _imageBounds.Min.Y;

    private float LeftLine => cam.ScreenToWorld(new Vector3(screenBorderClampPercents[0] * Screen.Width / 100, 0, 0)).X;
    private float RightLine => cam.ScreenToWorld(new Vector3((100 - screenBorderClampPercents[1]) * Screen.Width / 100, 0, 0)).X;
    private float TopLine => cam.ScreenToWorld(new Vector3(0, (100 - screenBorderClampPercents[2]) * Screen.Height / 100, 0)).Y;
    private float BottomLine => cam.ScreenToWorld(new Vector3(0, screenBorderClampPercents[3] * Screen.Height / 100, 0)).Y;

    // A hair further than needed, so that the next look finds nothing to do.
    private float GetClampDistanceLeft => _imageBounds.Min.X - LeftLine + 0.15f;
    private float GetClampDistanceRight => _imageBounds.Max.X - RightLine + 0.05f;
    private float GetClampDistanceTop => _imageBounds.Max.Y - TopLine - 0.05f;
    private float GetClampDistanceBottom => _imageBounds.Min.Y - BottomLine - 0.15f;

    public void Initialize(Bounds imageBounds)
    {
        _imageBounds = imageBounds;
        Fingers.WentUp -= OnFingerUp;
        Fingers.WentUp += OnFingerUp;
        var seen = cam.WorldSize() / 100;
        _clampWorldSpaceValues = [seen.X * screenBorderClampPercents[0], seen.X * screenBorderClampPercents[1], seen.Y * screenBorderClampPercents[2], seen.Y * screenBorderClampPercents[3]];
    }

    /// <summary>Glides until the picture's edges are back at the border lines.</summary>
    /// <returns>Whether any edge was beyond its line.</returns>
    public bool ClampPosition()
    {
        StopClamp();
        if (!Fingers.AreAllUp) return false;

        var count = CountClamped();
        if (IsAllAround(count)) cameraMove.Center();
        else
        {
            var way = GetWayBack();
            if (way.X != 0) StartClamp(way.X, Vector2.UnitX);
            if (way.Y != 0) StartClamp(way.Y, Vector2.UnitY);
        }

        return count > 0;
    }

    /// <summary>Puts the picture's edges back at the border lines, as in a window that is being pulled at.</summary>
    public void ClampAtOnce()
    {
        StopClamp();
        cameraMove.SetPosition(IsAllAround(CountClamped()) ? cameraMove.CenteredPosition : cam.Node.Position + new Vector3(GetWayBack(), 0));
    }

    /// <summary>The point of the screen nearest to that one at which the view can look, with that zoom, without leaving the border lines.</summary>
    public Vector3 ClampPosition(Vector3 screenPosition, float cameraSize)
    {
        var (position, size) = (cam.Node.Position, cam.Size);
        cam.Node.Position = cam.ScreenToWorld(screenPosition) with { Z = position.Z };
        cam.Size = cameraSize;
        var clamped = cam.Node.Position + new Vector3(GetWayBack(), 0);
        (cam.Node.Position, cam.Size) = (position, size);
        return cam.WorldToScreen(clamped) with { Z = 0 };
    }

    /// <summary>The place nearest to that one from where the picture's edges keep to the border lines, or are no further beyond them than now.</summary>
    public Vector3 KeepBorders(Vector3 place)
    {
        var eye = cam.Node.Position;
        return new Vector3(
            Keep(place.X, eye.X, _imageBounds.Min.X - LeftLine, _imageBounds.Max.X - RightLine),
            Keep(place.Y, eye.Y, _imageBounds.Min.Y - BottomLine, _imageBounds.Max.Y - TopLine), eye.Z);

        static float Keep(float place, float now, float least, float most) => Math.Clamp(place, now + Math.Min(least, 0), now + Math.Max(most, 0));
    }

    public void StopClamp() => Async.CancelAll();

    /// <summary>How far the screen reaches beyond the picture on each side, in per cent: left, right, top and bottom as x, y, z and w.</summary>
    public Vector4 GetMarginPercent()
    {
        var seen = cam.WorldSize();
        var way = cam.Node.Position - _imageBounds.Center;
        var reach = _imageBounds.Extents;
        return new Vector4(
            Margin(way.X - seen.X / 2, reach.X, seen.X, -1), Margin(way.X + seen.X / 2, reach.X, seen.X, 1),
            Margin(way.Y + seen.Y / 2, reach.Y, seen.Y, 1), Margin(way.Y - seen.Y / 2, reach.Y, seen.Y, -1));

        static float Margin(float edge, float reach, float seen, int side) => MathF.Abs(edge) > reach ? (edge - side * reach) / seen * 100 : 0;
    }

    protected override void OnDisabled()
    {
        Fingers.WentUp -= OnFingerUp;
        StopClamp();
    }

    private int CountClamped() => (IsClampedLeft ? 1 : 0) + (IsClampedRight ? 1 : 0) + (IsClampedTop ? 1 : 0) + (IsClampedBottom ? 1 : 0);

    private static bool IsAllAround(int clamped) => clamped > 2 && !Screen.IsWide;

    private void OnFingerUp(Finger finger)
    {
        if (!finger.BeganOverInterface && !cameraZoom.IsZooming) ClampPosition();
    }

    /// <summary>Nothing along an axis on which both edges are beyond their lines; but a wide screen that has room for all of the picture's width shows it in its middle.</summary>
    private Vector2 GetWayBack()
    {
        var (left, right, top) = (IsClampedLeft, IsClampedRight, IsClampedTop);
        return new Vector2(
            Screen.IsWide && RightLine - LeftLine > _imageBounds.Size.X ? _imageBounds.Center.X - cam.Node.Position.X : left == right ? 0 : left ? GetClampDistanceLeft : GetClampDistanceRight,
            top == IsClampedBottom ? 0 : top ? GetClampDistanceTop : GetClampDistanceBottom);
    }

    private void StartClamp(float distance, Vector2 axis)
    {
        cameraMove.ResetVelocity(x: true, y: false);
        Async.Run(() => Clamp(distance, axis));
    }

    private async Task Clamp(float distance, Vector2 axis)
    {
        var start = AlongAxis();
        try
        {
            while (cameraZoom.IsZooming) await Async.DelayFrame();
            for (var step = 0f; step < 1;)
            {
                step += GameTime.Delta / clampDuration;
                var target = start + distance * Math.Clamp(clampCurve.Evaluate(step), 0, 1);
                cameraMove.MoveBy((target - AlongAxis()) * axis, ignoreFilter: true);
                await Async.DelayFrame();
            }
        }
        catch (OperationCanceledException)
        {
            // The player has taken hold of the picture again.
        }

        float AlongAxis() => Vector2.Dot(new Vector2(cam.Node.Position.X, cam.Node.Position.Y), axis);
    }
}
