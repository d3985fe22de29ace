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
