/*
 * Frames the spots of a shape that have no progress yet, or the whole shape when none is left. The
 * size of that target against the camera's nearest and farthest views gives a share from 0 to 1,
 * which sets the zoom phase passed to the InputController.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Brings what is open of a shape into the middle of the screen, as near as it fits.</summary>
public sealed class ShapeFocus(CurrentArtInfo currentArtInfo, ViewCamera mainCamera, InputController inputController) : OrvaneObject
{
    private const float NearestPhase = 0.04f;
    private const float FarthestPhase = 0.38f;

    public void FocusShape(SVGObject shape)
    {
        var open = GetOpenSpots(shape);
        var target = open.Count == 0 ? shape.Rect : open.Aggregate(static (all, spot) => all.MergedWith(spot));
        var zoom = inputController.CameraZoom;
        var (nearest, farthest) = (zoom.GetCameraMinWorldSize(), zoom.GetCameraWorldSizeOnPhase(FarthestPhase));
        // The larger share wins, so that neither side is cut short. With nearest.Y 10 and
        // farthest.Y 30, a height of 20 gives 1.7 * (26 - 10) = 27.2, a share of 0.86.
        var share = Math.Max(
            GetShare(1.7f * (1.3f * target.Height - nearest.Y), nearest.Y, farthest.Y),
            GetShare(1.3f * target.Width - nearest.X, nearest.X, farthest.X));

        // What is larger than the screen may be open at its ends only, and the player would look at paint.
        var center = share < 1 || open.Count == 0 ? target.Center : open.MinBy(spot => Vector2.DistanceSquared(spot.Center, target.Center)).Center;
        var world = currentArtInfo.artTransform.ToWorld(new Vector3(center, 0));
        // Share 0 gives phase 0.04, 0.5 gives 0.21 and 1 gives 0.38.
        inputController.ZoomIn(mainCamera.WorldToScreen(new Vector3(world.X, -world.Y, 0)), null, NearestPhase + (FarthestPhase - NearestPhase) * share);
    }

    private List<Rect> GetOpenSpots(SVGObject shape)
    {
        var (spots, progress) = (shape.SpotsInside, shape.Progress!.spotProgresses);
        if (spots.Count != progress.Length)
            OVL.Fatal($"ShapeFocus: For art: {currentArtInfo.artName}, SpotsInside.Count ({spots.Count}) != SpotProgresses.Length ({progress.Length}) for ShapeID {shape.ShapeID}");

        // A null entry marks an open spot; the smaller count keeps both indexes in range.
        return [.. from spot in Enumerable.Range(0, Math.Min(spots.Count, progress.Length)) where progress[spot] is null select spots[spot].Rect];
    }

    private static float GetShare(float value, float from, float to) => from == to ? 0 : Math.Clamp((Math.Clamp(value, from, to) - from) / (to - from), 0, 1);
}
