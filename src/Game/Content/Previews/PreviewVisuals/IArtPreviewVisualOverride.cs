using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>What a game does differently when it shows the previews of its arts.</summary>
public interface IArtPreviewVisualOverride
{
    bool ShouldApplyCanvasMaterial(bool isCanvasVariant);

    /// <returns>The roundness to restore later; 0 for none.</returns>
    float ApplyPreviewRoundnessOverride(Material? rawImageMaterial, bool isDailyArt, bool isTablet);

    void RestorePreviewRoundness(Material? rawImageMaterial, float cachedRoundness);
}

public static class ArtPreviewVisualOverride
{
    /// <summary>That of the game, if it has one.</summary>
    public static IArtPreviewVisualOverride Current => Orl.Get<IArtPreviewVisualOverride>() ?? new NoOpArtPreviewVisualOverride();
}

public sealed class NoOpArtPreviewVisualOverride : IArtPreviewVisualOverride
{
    public bool ShouldApplyCanvasMaterial(bool isCanvasVariant) => false;

    public float ApplyPreviewRoundnessOverride(Material? rawImageMaterial, bool isDailyArt, bool isTablet) => 0;

    public void RestorePreviewRoundness(Material? rawImageMaterial, float cachedRoundness) { }
}
