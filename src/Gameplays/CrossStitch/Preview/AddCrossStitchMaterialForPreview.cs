namespace Orvane.Gameplays.CrossStitch;

/// <summary>Shows a picture of the menu as stitches.</summary>
public sealed class AddCrossStitchMaterialForPreview : GridMaterialForPreview
{
    protected override IArtPreviewSetupBuilder Builder { get; } = new CrossStitchArtPreviewSetupBuilder();
}

[AutoRegister]
public sealed class CrossStitchAdditionalObjectForUIItemDBProvider : OrvaneObject, IAdditionalObjectForUIItemDBProvider
{
    public AdditionalObjectForUIItemDB? GetDB() => Assets.Load<AdditionalObjectForUIItemDB>("CrossStitchUIItemDB");
}
