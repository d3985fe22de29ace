using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Washes a material of a gameplay towards its tint, as far as the theme says.</summary>
public sealed class ThemeGamePlayMaterialTintChanger : OrvaneSceneObject
{
    /// <summary>Its tint is a colour, whose strength belongs to the gameplay.</summary>
    private const string ShaderWithoutTint = "ArtTintedShapesMaterial";

    [Field] private MaterialCopyType materialFactoryType;
    [Field] private FloatType floatType;
    [Field] private bool createMyCopy;
    [Inject] private readonly IThemesManager _themesManager = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    private bool initialized;

    public Material? material { get; private set; }

    public new void Initialize()
    {
        material = GetMaterial();
        _themesManager.RegisterForFloatChange(SetTint, floatType);
        initialized = true;
    }

    /// <summary>To be called when the material lost its value.</summary>
    public void RefreshMaterialToActualValue()
    {
        _themesManager.RemoveFromFloatChange(SetTint);
        _themesManager.RegisterForFloatChange(SetTint, floatType);
    }

    protected override void OnEnabled()
    {
        if (initialized) _themesManager.RegisterForFloatChange(SetTint, floatType);
    }

    protected override void OnDisabled() => _themesManager.RemoveFromFloatChange(SetTint);

    private void SetTint(float tint)
    {
        // Taken anew: the factory may have renewed its shared materials.
        material = GetMaterial();
        if (material != null && material.Shader.Name != ShaderWithoutTint) material.SetFloat("_TintFactor", tint);
    }

    private Material? GetMaterial() =>
        createMyCopy ? _materialsFactory.GetNewMaterial(materialFactoryType) : _materialsFactory.GetMaterialInstance(materialFactoryType);
}
