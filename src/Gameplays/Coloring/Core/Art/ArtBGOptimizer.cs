namespace Orvane.Gameplays.Coloring;

/// <summary>Draws the paper only while it can be seen: not below the photograph of the whole picture.</summary>
public sealed class ArtBGOptimizer : OrvaneSceneObject
{
    private static readonly Shader Opaque = Shader.Find("ArtBGCanvas")!;
    private static readonly Shader Transparent = Shader.Find("ArtBGCanvasTransparent")!;

    [Field] private MeshRenderer meshR = null!;

    public MeshRenderer MeshR => meshR;

    public void SetVisible(bool isVisible) => meshR.Enabled = isVisible;

    public void OnInOutStartDisplay() => Use(Transparent);

    public void OnInOutStartHide()
    {
        SetVisible(true);
        Use(Transparent);
    }

    public void OnInOutEndHide() => Use(Opaque);

    private void Use(Shader shader)
    {
        if (meshR.SharedMaterial is { } material && material != null) material.Shader = shader;
    }
}
