using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Moves, turns and tells about the camera over the board.</summary>
public interface ICameraManipulator
{
    /// <summary>Raised by <see cref="Move"/> alone.</summary>
    OrvaneEventSource<BoardPosition> OnCameraPositionChanged { get; set; }

    void Move(BoardPosition moveTo);
    void Rotate(BoardQuaternion rotateTo);
    BoardPosition GetPosition();
    BoardQuaternion GetRotation();
    void RotateAround(BoardVector pivot, BoardVector axis, float angle);

    /// <summary>From bottom to top, in degrees.</summary>
    float GetFieldOfView();

    float GetAspectRatio();
    BoardVector GetForwardVector();

    /// <summary>Lower left, upper left, upper right, lower right: as wide as the view and as high as the safe area.</summary>
    List<ScreenPosition> GetCorners(Rect safeArea);

    void SetFieldOfView(float fieldOfView);
    void SetLayerVisible(int layer, bool visible);
}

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
