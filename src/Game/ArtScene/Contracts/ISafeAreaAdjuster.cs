using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Fits the play field into what the bars around it leave free.</summary>
public interface ISafeAreaAdjuster
{
    void AdjustToRect(SafeAreaInfo safeAreaInfo);
}

/// <param name="Rect">In pixels of the screen.</param>
/// <param name="HasAdditionalBottomLimitations">Whether a banner lies at the bottom.</param>
public readonly record struct SafeAreaInfo(Rect Rect, bool HasAdditionalBottomLimitations);
