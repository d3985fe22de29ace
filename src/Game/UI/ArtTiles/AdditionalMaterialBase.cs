using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Lays the look of a game, such as gems or stitches, over a picture of the menu.</summary>
public abstract class AdditionalMaterialBase : OrvaneSceneObject
{
    [Field] public Material? AdditionalMaterial { get; set; }

    public abstract void AddMaterialToRawImage(RawImage rawImage, bool isCanvasMaterial, bool isGalleryCover);
}

/// <summary>Answered by the games whose pictures have a look of their own.</summary>
public interface IAdditionalObjectForUIItemDBProvider
{
    AdditionalObjectForUIItemDB? GetDB();
}

public sealed class AdditionalObjectForUIItemDB : DataAsset
{
    /// <summary>A template with an <see cref="AdditionalMaterialBase"/>.</summary>
    [Field] private Node? material;

    public AdditionalMaterialBase? GetAdditionalObject(Node parent)
    {
        if (material != null) return material.Copy(parent).Get<AdditionalMaterialBase>();

        OVL.Error((object)"AdditionalObjectForUIItemDB: material is not set.");
        return null;
    }
}

/// <summary>Answered by the games whose previews differ from the usual ones.</summary>
public interface IArtPreviewVisualOverride
{
    bool ShouldApplyCanvasMaterial(bool isCanvasVariant);

    /// <returns>The roundness to restore later.</returns>
    float ApplyPreviewRoundnessOverride(Material material, bool isDailyArt, bool isTablet);

    void RestorePreviewRoundness(Material material, float cachedRoundness);
}

/// <summary>For the games that give no answer of their own.</summary>
public sealed class NoOpArtPreviewVisualOverride : IArtPreviewVisualOverride
{
    public bool ShouldApplyCanvasMaterial(bool isCanvasVariant) => false;

    public float ApplyPreviewRoundnessOverride(Material material, bool isDailyArt, bool isTablet) => 0;

    public void RestorePreviewRoundness(Material material, float cachedRoundness) { }
}
