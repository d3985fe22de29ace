namespace Orvane.Gameplays.Coloring;

/// <summary>Brings what is open of a shape into the middle of the screen, as near as it fits.</summary>
public sealed class ShapeFocus(CurrentArtInfo currentArtInfo, ViewCamera mainCamera, InputController inputController) : OrvaneObject
{
    private const float NearestPhase = 0.04f;
    private const float FarthestPhase = 0.38f;

    public void FocusShape(SVGObject shape)
    {
        var target = GetOpenPart(shape);
        var zoom = inputController.CameraZoom;
        var (nearest, farthest) = (zoom.GetCameraMinWorldSize(), zoom.GetCameraWorldSizeOnPhase(FarthestPhase));
        var share = Math.Max(
            GetShare(1.7f * (1.3f * target.Height - nearest.Y), nearest.Y, farthest.Y),
            GetShare(1.3f * target.Width - nearest.X, nearest.X, farthest.X));
        var phase = NearestPhase + (FarthestPhase - NearestPhase) * share;

        var world = currentArtInfo.artTransform.ToWorld(new Vector3(target.Center, 0));
        var screenPoint = mainCamera.WorldToScreen(new Vector3(world.X, -world.Y, 0));
        var clamped = inputController.CameraMove.CameraClampController.ClampPosition(screenPoint, zoom.GetCameraSizeOnPhase(phase));
        inputController.ZoomIn(clamped, null, phase);
    }

    private Rect GetOpenPart(SVGObject shape)
    {
        var (spots, progress) = (shape.SpotsInside, shape.Progress!.spotProgresses);
        if (spots.Count != progress.Length)
            OVL.Fatal($"ShapeFocus: For art: {currentArtInfo.artName}, SpotsInside.Count ({spots.Count}) != SpotProgresses.Length ({progress.Length}) for ShapeID {shape.ShapeID}");

        var open = new FoldingRect();
        for (var i = 0; i < Math.Min(spots.Count, progress.Length); i++)
            if (progress[i] is null) open.CombineWith(spots[i].Rect);
        return open.IsEmpty ? shape.Rect : open.Rect;
    }

    private static float GetShare(float value, float from, float to) => from == to ? 0 : Math.Clamp((Math.Clamp(value, from, to) - from) / (to - from), 0, 1);
}
