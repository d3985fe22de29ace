namespace Orvane.Content;

/// <summary>The light on a stitched cover, which rests at the left.</summary>
public sealed class CrossStitchCoverGyroscopeEffect : ArtCoverDirectionalLightEffect
{
    public CrossStitchCoverGyroscopeEffect() => (_neutralAzimuthDeg, _neutralElevationDeg) = (-50, -10);
}
