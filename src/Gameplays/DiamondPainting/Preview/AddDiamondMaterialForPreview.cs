/*
 * Connects the gem look to the menu's previews: it names the builder for the preview material,
 * loads the additional UI objects and adjusts the corners of enlarged previews on tablets.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Shows a picture of the menu as gems.</summary>
public sealed class AddDiamondMaterialForPreview : GridMaterialForPreview
{
    protected override IArtPreviewSetupBuilder Builder { get; } = new DiamondArtPreviewSetupBuilder();
}

[AutoRegister]
public sealed class DiamondAdditionalObjectForUIItemDBProvider : OrvaneObject, IAdditionalObjectForUIItemDBProvider
{
    public AdditionalObjectForUIItemDB? GetDB() => Assets.Load<AdditionalObjectForUIItemDB>("DiamondPaintingUIItemDB");
}

/// <summary>On a tablet an enlarged preview gets smaller corners than its tile has.</summary>
[AutoRegister]
public sealed class DiamondArtPreviewVisualOverride : OrvaneObject, IArtPreviewVisualOverride
{
    private const float DiamondPreviewRoundnessOnTablet = 0.017f;

    public bool ShouldApplyCanvasMaterial(bool isCanvasVariant) => isCanvasVariant;

    public float ApplyPreviewRoundnessOverride(Material? material, bool isDailyArt, bool isTablet)
    {
        // The flag _IsNormal is set by DiamondArtPreviewSetup.Apply, and is 1 only for the normal
        // texture size. A result of 0 also stands for a material left as it was.
        if (!isTablet || isDailyArt || material == null || material.GetFloat("_IsNormal") != 1) return 0;
        var before = material.GetFloat("_Roundness");
        material.SetFloat("_Roundness", DiamondPreviewRoundnessOnTablet);
        return before;
    }

    public void RestorePreviewRoundness(Material? material, float cachedRoundness)
    {
        // Writes whatever it is given, so it should get the value returned by an override that
        // took place; the 0 of a skipped one would set the roundness to 0.
        if (material != null) material.SetFloat("_Roundness", cachedRoundness);
    }
}
