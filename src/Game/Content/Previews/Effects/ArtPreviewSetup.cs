using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Content;

public enum TextureSize
{
    Mini = 0,
    Normal = 1,
}

public enum TexturePreviewType
{
    Finished = 0,
    NotStarted = 1,
}

/// <summary>How the preview of one picture is drawn. Every gameplay has its own kinds.</summary>
public abstract class ArtPreviewSetup
{
    protected Material? Material;
    protected HSBCData HSbcData = new();
    protected RawImage? Image;

    public Material? MaterialGetter => Material;

    /// <summary>Shows the preview on the image.</summary>
    /// <param name="skipTheme">Leaves the paper and lines as they are, for pictures that leave the application.</param>
    public abstract void Apply(RawImage image, bool skipTheme);

    public abstract void Clear();

    public virtual void DestroyTextures() { }

    /// <summary>Clears the preview and gives back its material and textures.</summary>
    public void DestroyOwnedResources()
    {
        var material = Material;
        Clear();
        EngineObject.DestroyNow(material);
        DestroyTextures();
    }

    public void SetHSBCEffect()
    {
        Material!.SetFloat("_Hue", HSbcData.hue);
        Material.SetFloat("_Brightness", HSbcData.brightness);
        Material.SetFloat("_Contrast", HSbcData.contrast);
        Material.SetFloat("_Saturation", HSbcData.saturation);
    }
}
