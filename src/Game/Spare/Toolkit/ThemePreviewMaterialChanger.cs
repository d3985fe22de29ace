/*
 * Obtains a preview material from the factory and keeps its tint colour, line colour and tint
 * factor in step with the theme. OnWake must have fetched the material before OnEnabled registers
 * the three setters, which use it without a null check. OnDisabled removes them, so a disabled
 * node does not follow the theme.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Gives the preview of a picture the theme's paper, lines and tint.</summary>
public sealed class ThemePreviewMaterialChanger : OrvaneSceneObject
{
    [Field] private MaterialCopyType materialFactoryType;
    [Field] private FloatType floatType;
    /// <summary>
    /// Decides whether the colours are written to a new material or to the instance that the
    /// factory shares, where they also show on other users of it.
    /// </summary>
    [Field] private bool createMyCopy;
    [Inject] private readonly IThemesManager _themesManager = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    private Material? _myMaterial;

    /// <summary>To be shown by the raw image while the picture is not finished.</summary>
    public Material? MyMaterial => _myMaterial;

    protected override void OnWake()
    {
        base.OnWake();
        _myMaterial = createMyCopy
            ? _materialsFactory.GetNewMaterial(materialFactoryType)
            : _materialsFactory.GetMaterialInstance(materialFactoryType);
    }

    protected override void OnEnabled()
    {
        _themesManager.RegisterForColorChange(SetTintColor, ColorPlacement.PreviewTint);
        _themesManager.RegisterForColorChange(SetLineColor, ColorPlacement.PreviewLine);
        _themesManager.RegisterForFloatChange(SetTintFactor, floatType);
    }

    protected override void OnDisabled()
    {
        // Method groups of the same object and method compare equal, so this removes what
        // OnEnabled registered without a stored delegate.
        _themesManager.RemoveFromColorChange(SetTintColor);
        _themesManager.RemoveFromColorChange(SetLineColor);
        _themesManager.RemoveFromFloatChange(SetTintFactor);
    }

    private void SetTintColor(Color color) => _myMaterial!.SetColor("_TintColor", color);

    private void SetLineColor(Color color) => _myMaterial!.SetColor("_LineColor", color);

    private void SetTintFactor(float factor) => _myMaterial!.SetFloat("_TintFactor", factor);
}
