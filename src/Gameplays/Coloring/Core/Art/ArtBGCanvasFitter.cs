/*
 * Centres the paper on the picture and ties the colour of its own material to the theme while the
 * object is enabled.
 */
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>The paper behind the picture, in a colour of the theme.</summary>
public sealed class ArtBGCanvasFitter : OrvaneSceneObject
{
    [Field] private MeshRenderer meshRenderer = null!;
    [Field] private ColorPlacement colorPlacement = ColorPlacement.BasicBackground;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Material? material;

    /// <summary>
    /// Only X and Y follow the picture; the paper keeps its depth.
    /// </summary>
    public void Initialize(Bounds artBounds) => Node.Position = artBounds.Center with { Z = Node.Position.Z };

    public void SetColor(Color color) => material!.Color = color;

    protected override void OnEnabled()
    {
        // Made once and kept while disabled. It comes before the registration because SetColor
        // needs a material as soon as the theme calls it.
        if (material == null) meshRenderer.SharedMaterial = material = _materialsFactory.GetNewMaterial(MaterialCopyType.ArtBGCanvasMaterial);
        _themesManager.RegisterForColorChange(SetColor, colorPlacement);
    }

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetColor);

    protected override void OnDestroyed()
    {
        // The material was created here, so it is destroyed here.
        DestroyNow(material);
        base.OnDestroyed();
    }
}
