using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Places a board's camera so that its picture fits within the frame for sharing. Margins are shares of the view.</summary>
/// <param name="frameSize">Is added to the picture's width and height.</param>
public sealed class ShareCameraUtils(float frameSize = 5, float marginSide = 0.1f, float marginTop = 0.25f, float marginBottom = 0.1f)
{
    private const float Tolerance = 0.001f;
    private const float DistanceWithoutFit = 200;
    private static readonly Vector3 AlmostStraightDown = new(87, 0, 0);

    public void PositionCameraForScreenshot(Camera camera, float pictureWidth, float pictureHeight, Vector3 centerPosition)
    {
        var node = camera.Node;
        node.Angles = AlmostStraightDown;
        var (width, height) = (pictureWidth + frameSize, pictureHeight + frameSize);
        var halfHeight = float.DegreesToRadians(camera.FieldOfView) / 2;
        var halfWidth = MathF.Atan(MathF.Tan(halfHeight) * camera.Aspect);
        var distance = Fit(node.Forward, node.Right, halfWidth, marginSide, marginSide, Vector3.UnitX * width / 2);
        if (width <= height) distance = Math.Max(distance, Fit(node.Forward, node.Up, halfHeight, marginTop, marginBottom, Vector3.UnitZ * height / 2));

        var visibleHeight = 2 * distance * MathF.Tan(halfHeight);
        node.Position = centerPosition - node.Forward * distance + node.Up * (marginBottom - marginTop) / 2 * visibleHeight;
    }

    /// <summary>How far away the camera is when its rays along two margins go through the opposite edges of the picture.</summary>
    private static float Fit(Vector3 forward, Vector3 across, float halfAngle, float firstMargin, float secondMargin, Vector3 toFirstEdge)
    {
        var first = Vector3.Normalize(forward + across * MathF.Tan((1 - 2 * firstMargin) * halfAngle));
        var second = Vector3.Normalize(forward + across * MathF.Tan((2 * secondMargin - 1) * halfAngle));
        return Intersect(toFirstEdge, -first, -toFirstEdge, -second) is { } place ? -Vector3.Dot(forward, place) : DistanceWithoutFit;
    }

    private static Vector3? Intersect(Vector3 firstPoint, Vector3 firstDirection, Vector3 secondPoint, Vector3 secondDirection)
    {
        var between = secondPoint - firstPoint;
        var normal = Vector3.Cross(firstDirection, secondDirection);
        if (Math.Abs(Vector3.Dot(between, normal)) > Tolerance || normal.LengthSquared() < Tolerance) return null;

        return firstPoint + firstDirection * Vector3.Dot(Vector3.Cross(between, secondDirection), normal) / normal.LengthSquared();
    }
}
