/*
 * Turns the camera's zoom into the radius that NumberButton uses for hits and NumberBounce for its
 * peak. Until the first OnZoomChanged the radius is 1.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Knows how large the numbers are at a zoom.</summary>
public sealed class NumberButtonsSizeAdjuster : OrvaneSceneObject
{
    [Field] private int minZoom = 0;
    [Field] private int maxZoom = 1000;
    [Field] private float radiusForMinZoom = 0;
    [Field] private float radiusForMaxZoom = 35;

    public float CurrentRadius { get; private set; } = 1;
    public float NumbersScale { get; set; } = 1;

    public new void Initialize() => CurrentRadius = 1;

    public void OnZoomChanged(float zoom, float normalizedZoom)
    {
        // Zoom 500 between 0 and 1000 gives 0.5, a radius of 17.5; equal limits give 0 instead of
        // a division by zero.
        var share = minZoom == maxZoom ? 0 : Math.Clamp((zoom - minZoom) / (maxZoom - minZoom), 0, 1);
        CurrentRadius = radiusForMinZoom + (radiusForMaxZoom - radiusForMinZoom) * share;
    }
}
