using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Framework;

/// <summary>Places a board's camera so that its picture fits within the frame for sharing. Margins are shares of the view.</summary>
/// <param name="frameSize">Is added to the picture's width and height.</param>
public sealed class ShareCameraUtils(float frameSize = 5, float marginSide = 0.1f, float marginTop = 0.25f, float marginBottom = 0.1f)
{
    private static readonly Vector3 AlmostStraightDown = new(87, 0, 0);

    public void PositionCameraForScreenshot(Camera camera, float pictureWidth, float pictureHeight, Vector3 centerPosition)
    {
        var (width, height) = (pictureWidth + frameSize, pictureHeight + frameSize);
        var heightAtOneUnit = 2 * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        var fitsWidth = width / (2 * Spread(heightAtOneUnit * camera.Aspect, marginSide));
        var fitsHeight = height / (Spread(heightAtOneUnit, marginTop) + Spread(heightAtOneUnit, marginBottom));
        var distance = width > height ? fitsWidth : Math.Max(fitsWidth, fitsHeight);

        var node = camera.Node;
        node.Angles = AlmostStraightDown;
        node.Position = centerPosition - node.Forward * distance + node.Up * (marginBottom - marginTop) / 2 * distance * heightAtOneUnit;
    }

    /// <summary>How far from the middle of the view its margin begins, one unit before the camera.</summary>
    private static float Spread(float sizeAtOneUnit, float margin) => MathF.Tan((1 - 2 * margin) * MathF.Atan(sizeAtOneUnit / 2));
}
