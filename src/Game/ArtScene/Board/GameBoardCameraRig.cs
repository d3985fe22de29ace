/*
 * Moves the one camera of a board and turns pixels into board points or board objects. Initialize
 * stores the camera, and the movement, view and ray methods then work on it directly, keeping no
 * copy of its state. ScreenToBoard and both raycasts start from the camera's screen ray, so the
 * same pixel can give another answer after the camera has moved or turned. Board values wrap world
 * values, so the BoardToWorld and WorldToBoard methods only wrap or unwrap and need no camera.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

public interface IGameBoardCameraRigSetup
{
    /// <summary>Comes before every other use of the rig.</summary>
    void Initialize(Camera camera);
}

/// <summary>Finds what lies under a point of the screen, by its <see cref="OrvaneBoardSceneComponent"/>.</summary>
public interface ICameraRigRayCast
{
    /// <summary>Only the nearest collider counts: one of another kind hides what lies behind it.</summary>
    bool Raycast<T>(ScreenPosition screenPosition, [NotNullWhen(true)] out T? hit, int layerMask = Layers.RayMask) where T : class;

    T[] RaycastAll<T>(ScreenPosition screenPosition, int maxHits) where T : class;
}

public interface ICameraRigCoordinatesTranslator
{
    /// <summary>The point at that height which is seen at that pixel.</summary>
    BoardPosition ScreenToBoard(ScreenPosition screenPosition, float desiredHeight = 0);

    ScreenPosition BoardToScreen(BoardPosition boardPosition);
    Vector3 BoardToWorld(BoardPosition boardPosition);
    BoardPosition WorldToBoard(Vector3 worldPosition);
}

/// <summary>The one perspective camera of a board, in the board's terms.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class GameBoardCameraRig : OrvaneObject, IGameBoardCameraRigSetup, ICameraRigRayCast, ICameraRigCoordinatesTranslator, ICameraManipulator
{
    private Camera _camera = null!;

    public OrvaneEventSource<BoardPosition> OnCameraPositionChanged { get; set; } = new();

    public void Initialize(Camera camera) => _camera = camera;
    public Camera GetCamera() => _camera;

    public void Move(BoardPosition moveTo)
    {
        // The node moves before the event is raised, so a handler that calls GetPosition already
        // gets the new place.
        _camera.Node.Position = moveTo;
        OnCameraPositionChanged.Invoke(moveTo);
    }

    public void Rotate(BoardQuaternion rotateTo) => _camera.Node.Rotation = rotateTo.Quaternion;
    public BoardPosition GetPosition() => new(_camera.Node.Position);
    public BoardQuaternion GetRotation() => new(_camera.Node.Rotation);

    public void RotateAround(BoardVector pivot, BoardVector axis, float angle)
    {
        var (node, turn) = (_camera.Node, Quaternion.CreateFromAxisAngle(axis.normalized, float.DegreesToRadians(angle)));
        // Only the offset from the pivot is turned, then the pivot is added back. With the pivot
        // at the origin, a camera at world (0, 10, 0) turned 90 degrees about world x ends at (0,
        // 0, 10).
        node.Position = pivot.Vector + Vector3.Transform(node.Position - pivot.Vector, turn);
        // With the turn on the left, it applies about the world's axes after the rotation the
        // camera already has. Normalizing keeps rounding errors from piling up over many small
        // turns.
        node.Rotation = Quaternion.Normalize(turn * node.Rotation);
    }

    public float GetFieldOfView() => _camera.FieldOfView;
    public void SetFieldOfView(float fieldOfView) => _camera.FieldOfView = fieldOfView;
    public float GetAspectRatio() => _camera.Aspect;
    public BoardVector GetForwardVector() => new(_camera.Node.Forward);
    /// <summary>
    /// The shift binds tighter than the bar: layer 3 gives the bit 8, which is set to show the
    /// layer and cleared to hide it. The other layers keep their bits.
    /// </summary>
    public void SetLayerVisible(int layer, bool visible) => _camera.Mask = visible ? _camera.Mask | 1 << layer : _camera.Mask & ~(1 << layer);

    public List<ScreenPosition> GetCorners(Rect safeArea)
    {
        var width = _camera.PixelSize.X;
        return [new(0, safeArea.YMin), new(0, safeArea.YMax), new(width, safeArea.YMax), new(width, safeArea.YMin)];
    }

    public BoardPosition ScreenToBoard(ScreenPosition screenPosition, float desiredHeight = 0)
    {
        var ray = _camera.ScreenRay(screenPosition.Position);
        // A level ray never reaches another height, and dividing by its Y would give infinity or
        // NaN, so the ray's origin is returned instead.
        var isLevel = MathMethods.Approximately(ray.Direction.Y, 0);
        // The quotient is the distance along the ray: from height 10 with a direction Y of -0.5,
        // height 0 lies (0 - 10) / -0.5 = 20 along it.
        return new BoardPosition(isLevel ? ray.Origin : ray.At((desiredHeight - ray.Origin.Y) / ray.Direction.Y));
    }

    public ScreenPosition BoardToScreen(BoardPosition boardPosition) => new(_camera.WorldToScreen(boardPosition).AsVector2());
    public Vector3 BoardToWorld(BoardPosition boardPosition) => boardPosition.Position;
    public Vector3 BoardToWorld(BoardVector boardVector) => boardVector.Vector;
    public Quaternion BoardToWorld(BoardQuaternion boardQuaternion) => boardQuaternion.Quaternion;
    public BoardPosition WorldToBoard(Vector3 worldPosition) => new(worldPosition);

    public bool Raycast<T>(ScreenPosition screenPosition, [NotNullWhen(true)] out T? hit, int layerMask = Layers.RayMask) where T : class
    {
        // The hit becomes null, and the result false, when the ray meets nothing, when the node
        // has no owner, or when the owner is not a T.
        hit = Rays.Cast(_camera.ScreenRay(screenPosition.Position), layerMask) is { } nearest ? OwnerOf(nearest) as T : null;
        return hit is not null;
    }

    public T[] RaycastAll<T>(ScreenPosition screenPosition, int maxHits) where T : class
    {
        // The limit counts colliders before their kind is checked, so fewer than maxHits objects
        // may come back even when more of type T lie along the ray.
        var hits = new RayHit[maxHits];
        var count = Rays.Cast(_camera.ScreenRay(screenPosition.Position), hits);
        // Entries past the count are unfilled and must be cut off before their nodes are read.
        // OfType then drops missing owners as well as those of another kind.
        return [.. hits.Take(count).Select(OwnerOf).OfType<T>()];
    }

    private static OrvaneComponent? OwnerOf(RayHit hit) => hit.Node.Get<OrvaneBoardSceneComponent>()?.TargetComponent;
}
