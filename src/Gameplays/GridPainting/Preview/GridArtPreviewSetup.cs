namespace Orvane.Gameplays.GridPainting;

/// <summary>By the numbers that the materials know.</summary>
public enum PreviewState { NotStarted = 0, InProgress = 1, Finished = 2 }

/// <param name="Picture">A pixel for each cell.</param>
/// <param name="State">Of the art.</param>
/// <param name="ProgressMask">Only in progress: red is 0 where a cell is done.</param>
/// <param name="Roundness">Of the corners, as a share of the width.</param>
/// <param name="Size">That was asked for.</param>
public sealed record GridPreview(Texture Picture, PreviewState State, Texture? ProgressMask, float Roundness, TextureSize Size);

public interface IArtPreviewSetupBuilder
{
    string FallbackImageExtension { get; }

    /// <summary>The setup takes the textures over.</summary>
    ArtPreviewSetup Create(GridPreview preview);
}

/// <summary>A picture of which each pixel is drawn as a gem or a stitch.</summary>
public abstract class GridArtPreviewSetup(GridPreview preview, MaterialCopyType materialType) : ArtPreviewSetup
{
    protected GridPreview Preview => preview;

    public override void Apply(RawImage image, bool skipTheme)
    {
        Clear();
        (Image, preview.Picture.Filter) = (image, Filter.Point);
        Material = Orl.Get<IMaterialsFactory>()!.GetNewMaterial(materialType)!;
        Material.SetTexture("_AO_Mask", preview.ProgressMask);
        Material.SetFloat("_Roundness", preview.Roundness);
        Material.SetFloat("_Progress_Mode", (int)preview.State);
        (image.Texture, image.SharedMaterial) = (preview.Picture, Material);
        SetLitMaterial(image.Node, Material);
    }

    public override void Clear()
    {
        if (Image != null && Image.SharedMaterial == Material) SetLitMaterial(Image.Node, null);
        (Material, Image) = (null, null);
    }

    public override void DestroyTextures()
    {
        EngineObject.Destroy(preview.Picture);
        EngineObject.Destroy(preview.ProgressMask);
    }

    /// <summary>Hands the material to the light that follows the device's tilt.</summary>
    protected abstract void SetLitMaterial(Node image, Material? material);
}
