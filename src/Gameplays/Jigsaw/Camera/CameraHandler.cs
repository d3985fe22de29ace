namespace Orvane.Gameplays.Jigsaw;

public interface ICameraPositionSetter
{
    void SetPosition(Vector3 target);
}

public interface ICameraProjectFunctions
{
    Vector2 WorldToScreenPoint(Vector3 point);

    /// <summary>Where the ray meets the board, even behind the camera.</summary>
    Vector3 ScreenToWorldPosition(Vector2 screenPosition);

    /// <summary>Where the ray meets the level plane through a point; the board below the camera if it never does.</summary>
    Vector3 ScreenPosToGroundPos(Vector2 screenPosition, Vector3 planePosition);

    /// <summary>Where the camera stands to look at a point from that distance.</summary>
    Vector3 GetLookAtPointPosition(float zoomOffset, Vector3 positionToLookAt);

    Ray ScreenPointToRay(Vector2 screenPosition);
}

public interface ICameraViewport
{
    /// <summary>The points of the board, as x and z, in two corners of the view.</summary>
    (Vector2 BottomLeft, Vector2 TopRight) GetViewport();

    void SetPositionLookingAtViewport(Vector3 topRightCorner, Vector3 bottomLeftCorner);
}

/// <summary>The only one who touches the board's camera. It never turns, and moves only within its limits.</summary>
public sealed class CameraHandler(Camera camera, IPanningLimits limits) : ICameraPositionSetter, ICameraProjectFunctions, ICameraViewport, IDisposable
{
    public Camera Camera => camera;

    public Vector3 GetPosition() => camera.Position;

    public void SetPosition(Vector3 target) => camera.Position = limits.CalculateLimitedPosition(camera.Position, target - camera.Position);

    public void AlignLimits() => limits.CameraBounce();

    /// <inheritdoc cref="IPanningLimits.GetPlaceOverPuzzle"/>
    public Vector3 GetPlaceOverPuzzle(Vector3 place) => limits.GetPlaceOverPuzzle(place);

    public void ScaleLimits(float zoomValue) => limits.ScaleLimits(zoomValue);

    public void SetAsObjectAsChild(Node child) => child.SetParent(camera.Node, keepWorldPlacement: false);

    public Vector2 WorldToScreenPoint(Vector3 point) => camera.WorldToScreen(point).AsVector2();

    public Ray ScreenPointToRay(Vector2 screenPosition) => camera.ScreenRay(screenPosition);

    public Vector3 ScreenToWorldPosition(Vector2 screenPosition) =>
        ScreenPointToRay(screenPosition) is { Direction.Y: not 0 } ray ? ray.At(ray.Origin.Y / -ray.Direction.Y) : Vector3.Zero;

    public Vector3 ScreenPosToGroundPos(Vector2 screenPosition, Vector3 planePosition)
    {
        var ray = ScreenPointToRay(screenPosition);
        var distance = (planePosition.Y - ray.Origin.Y) / ray.Direction.Y;
        return float.IsFinite(distance) && distance > 0 ? ray.At(distance) : camera.Position with { Y = 0 };
    }

    public Vector3 GetLookAtPointPosition(float zoomOffset, Vector3 positionToLookAt) => positionToLookAt - camera.Node.Forward * zoomOffset;

    public (Vector2 BottomLeft, Vector2 TopRight) GetViewport() => CameraViewport.Get(camera);

    public void SetPositionLookingAtViewport(Vector3 topRightCorner, Vector3 bottomLeftCorner)
    {
        var (fromTop, fromBottom) = (-camera.ViewportRay(Vector2.One).Direction, -camera.ViewportRay(Vector2.Zero).Direction);
        var distance = Vector3.Cross(bottomLeftCorner - topRightCorner, fromBottom).Length() / Vector3.Cross(fromTop, fromBottom).Length();
        camera.Position = topRightCorner + fromTop * distance;
    }

    public void Dispose()
    {
        limits.Dispose();
        EngineObject.Destroy(camera.Node);
    }
}

public static class CameraViewport
{
    public static (Vector2 BottomLeft, Vector2 TopRight) Get(Camera camera) =>
        (ToVector2D(GetWorldPointFromViewport(camera, Vector2.Zero)), ToVector2D(GetWorldPointFromViewport(camera, Vector2.One)));

    private static Vector3 GetWorldPointFromViewport(Camera camera, Vector2 point) =>
        Rays.Cast(camera.ViewportRay(point), Layers.MaskOf("UnderBoard"))?.Point ?? Vector3.Zero;

    private static Vector2 ToVector2D(Vector3 point) => point.OnBoard();
}

public static class CameraHandlerFactory
{
    public static CameraHandler Create(Vector3 puzzleSize, IUpdater updater)
    {
        var camera = CameraFactory.Create();
        return new CameraHandler(camera, new LimitsPanningCalculator(camera, puzzleSize, updater));
    }

    public static CameraHandler CreateWithoutLimits() => new(CameraFactory.Create(), new DisabledLimits());
}

public static class CameraFactory
{
    private const string CAMERA_NAME = "PerspectiveCameraRig";

    public static Camera Create() => PuzzleAssets.Instantiate<Camera>(CAMERA_NAME);
}
