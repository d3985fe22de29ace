/*
 * Measures how far a screen's height to width ratio has gone from 16:9 towards 4:3 or 2:1, using
 * the inverse ratios in landscape.
 */
namespace Orvane.Toolkit;

public enum RatioType
{
    Squared = 0,
    Panoramic = 1,
}

/// <summary>How a screen differs from 16:9.</summary>
/// <param name="Factor">0 at 16:9, 1 at 4:3 or 2:1 and beyond.</param>
public sealed record RatioInfo(RatioType RatioType, float Factor)
{
    public static RatioInfo GetRatioInfo(float width, float height)
    {
        var isPortrait = IsPortrait(width, height);
        var ratio = height / width;
        var design = isPortrait ? 16f / 9 : 9f / 16;
        var isSquared = isPortrait ? ratio < design : ratio > design;
        var end = (isSquared, isPortrait) switch
        {
            (true, true) => 4f / 3,
            (true, false) => 0.75f,
            (false, true) => 2,
            (false, false) => 0.5f,
        };
        // On the side where both differences are negative, the quotient is still positive: 1000 by
        // 1500 gives (1.5 - 1.778) / (1.333 - 1.778) = 0.625.
        return new RatioInfo(isSquared ? RatioType.Squared : RatioType.Panoramic, Math.Clamp((ratio - design) / (end - design), 0, 1));
    }

    /// <summary>
    /// A square counts as landscape.
    /// </summary>
    public static bool IsPortrait(float width, float height) => height > width;
}
