using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>The finished picture.</summary>
public class DefaultArtPreviewSetup : ArtPreviewSetup
{
    private Texture? coloredTexture;

    public DefaultArtPreviewSetup(Texture coloredTexture, HSBCData hsbcData) => (this.coloredTexture, HSbcData) = (coloredTexture, hsbcData);

    public override void Apply(RawImage image, bool skipTheme)
    {
        Image = image;
        Material = Orl.Get<IMaterialsFactory>()!.GetNewMaterial(MaterialCopyType.FinishedPreviewMaterial);
        SetHSBCEffect();
        image.SharedMaterial = Material;
        image.Texture = coloredTexture;
    }

    public override void Clear() => (Material, Image) = (null, null);

    public override void DestroyTextures()
    {
        EngineObject.Destroy(coloredTexture);
        coloredTexture = null;
    }
}

/// <summary>A finished colour-by-number art.</summary>
public sealed class ColoredArtPreviewSetup(Texture coloredTexture, HSBCData hsbcData) : DefaultArtPreviewSetup(coloredTexture, hsbcData);

/// <summary>A jigsaw that nobody has begun: the picture shows through.</summary>
public sealed class JigsawNotStartedArtPreviewSetup(Texture coloredTexture, HSBCData hsbcData, float artVisibility) : DefaultArtPreviewSetup(coloredTexture, hsbcData)
{
    public override void Apply(RawImage image, bool skipTheme)
    {
        base.Apply(image, skipTheme: false);
        Material!.SetColor("_Color", new Color(1, 1, 1, artVisibility));
    }
}

/// <summary>A colour-by-number preview on the theme's paper. It follows the theme from when it is applied until it is cleared.</summary>
public abstract class ThemedArtPreviewSetup : ArtPreviewSetup
{
    protected readonly IThemesManager ThemesManager = Orl.Get<IThemesManager>()!;
    protected bool Registered;

    public void SetTintColor(Color color) => Change(material => material.SetColor("_TintColor", color));

    public void SetLineColor(Color color) => Change(material => material.SetColor("_LineColor", color));

    public void SetFloat(float value) => Change(material => material.SetFloat("_TintFactor", value));

    public override void Clear()
    {
        (Image, Material) = (null, null);
        if (Registered) Unregister();
        Registered = false;
    }

    protected void SetLightColors()
    {
        SetTintColor(ThemesManager.GetColorByColorPlacement(ColorPlacement.PreviewTint, ColorMode.Light));
        SetLineColor(ThemesManager.GetColorByColorPlacement(ColorPlacement.PreviewLine, ColorMode.Light));
    }

    protected virtual void Register()
    {
        Registered = true;
        ThemesManager.RegisterForColorChange(SetTintColor, ColorPlacement.PreviewTint);
        ThemesManager.RegisterForColorChange(SetLineColor, ColorPlacement.PreviewLine);
    }

    protected virtual void Unregister()
    {
        ThemesManager.RemoveFromColorChange(SetTintColor);
        ThemesManager.RemoveFromColorChange(SetLineColor);
    }

    private void Change(Action<Material> change)
    {
        if (Material is { } material) change(material);
        if (Image is not { } image || image == null) return;

        // The interface takes up a changed material when its image comes anew.
        image.Enabled = false;
        image.Enabled = true;
    }
}

/// <summary>An art that nobody has begun: its lines over a breath of its colours.</summary>
public sealed class EmptyArtPreviewSetup : ThemedArtPreviewSetup
{
    private readonly float tintFactor;
    private Texture? coloredTexture;
    private Texture? linesTexture;

    public EmptyArtPreviewSetup(Texture coloredTexture, Texture linesTexture, HSBCData hsbcData, float tintFactor)
    {
        (this.coloredTexture, this.linesTexture, this.tintFactor) = (coloredTexture, linesTexture, tintFactor);
        HSbcData = hsbcData;
    }

    public override void Apply(RawImage image, bool skipTheme)
    {
        Image = image;
        image.Texture = coloredTexture;
        Material = Orl.Get<IMaterialsFactory>()!.GetNewMaterial(MaterialCopyType.EmptyPreviewMaterial)!;
        Material.SetTexture("_MainTex", coloredTexture);
        Material.SetTexture("_LinesTex", linesTexture);
        SetHSBCEffect();
        image.SharedMaterial = Material;
        if (skipTheme) SetLightColors();
        else if (!Registered) Register();
        SetFloat(tintFactor);
    }

    public void Clear(bool unloadTextures)
    {
        if (unloadTextures)
        {
            DestroyTextures();
            EngineObject.Destroy(Material);
        }

        Clear();
    }

    public override void DestroyTextures()
    {
        EngineObject.Destroy(coloredTexture);
        EngineObject.Destroy(linesTexture);
        (coloredTexture, linesTexture) = (null, null);
    }
}

/// <summary>An art in progress: the colours that the player has laid, on paper.</summary>
public class NotFullyColoredArtPreviewSetup : ThemedArtPreviewSetup
{
    private Texture? coloredTexture;
    private Texture? progressTexture;

    public NotFullyColoredArtPreviewSetup(Texture coloredTexture, Texture progressTexture, HSBCData hsbcData)
    {
        (this.coloredTexture, this.progressTexture) = (coloredTexture, progressTexture);
        HSbcData = hsbcData;
    }

    public override void Apply(RawImage image, bool skipTheme)
    {
        Image = image;
        Material = Orl.Get<IMaterialsFactory>()!.GetNewMaterial(MaterialCopyType.NotFinishedPreviewMaterial)!;
        image.Texture = coloredTexture;
        Material.SetTexture("_MapTex", progressTexture);
        SetHSBCEffect();
        image.SharedMaterial = Material;
        if (skipTheme) return;

        if (!Registered)
        {
            Register();
            return;
        }

        SetLightColors();
        SetFloat(ThemesManager.GetFloatByPlacement(FloatType.PreviewTintMaterial, ColorMode.Light));
    }

    public override void DestroyTextures()
    {
        EngineObject.Destroy(coloredTexture);
        EngineObject.Destroy(progressTexture);
        (coloredTexture, progressTexture) = (null, null);
    }

    protected override void Register()
    {
        base.Register();
        ThemesManager.RegisterForFloatChange(SetFloat, FloatType.PreviewTintMaterial);
    }

    protected override void Unregister()
    {
        base.Unregister();
        ThemesManager.RemoveFromFloatChange(SetFloat);
    }
}

/// <summary>A jigsaw in progress. Its paper is light also in the dark theme: so is that of the untouched ones beside it, which are painted.</summary>
public sealed class JigsawBegunArtPreviewSetup(Texture picture, Texture laid, HSBCData hsbcData) : NotFullyColoredArtPreviewSetup(picture, laid, hsbcData)
{
    public override void Apply(RawImage image, bool skipTheme) => base.Apply(image, skipTheme: true);
}
