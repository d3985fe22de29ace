namespace Orvane.Gameplays.Puzzles;

/// <summary>The materials of one puzzle. All its pieces share them, so what is set on one shows on every piece that wears it.</summary>
public sealed class MaterialsData(
    Material topSurfaceMaterial, Material extrudeMaterial, Material topSurfaceTransparencyMaterial, Material topSurfaceMaterialWithAnimation,
    Material extrudeMaterialTransparent, Material topSurfaceMaterialTransparent)
{
    public Material TopSurfaceMaterial { get; } = Require(topSurfaceMaterial);
    public Material ExtrudeMaterial { get; } = Require(extrudeMaterial);
    public Material TopSurfaceTransparencyMaterial { get; } = Require(topSurfaceTransparencyMaterial);
    public Material TopSurfaceMaterialWithAnimation { get; } = Require(topSurfaceMaterialWithAnimation);
    public Material TopSurfaceTransparentMaterial => topSurfaceMaterialTransparent;
    public Material ExtrudeTransparentMaterial => extrudeMaterialTransparent;

    private static Material Require(Material? material, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(material))] string name = "") =>
        material ?? throw new ArgumentNullException(name, "Material can't be null!");
}

/// <summary>The six materials, as the pieces ask for them.</summary>
public interface IPieceMaterialsProvider
{
    Material GetTopSurfaceMaterial();
    Material GetExtrudeMaterial();
    Material GetTopSurfaceTransparencyMaterial();
    Material GetTopSurfaceWithAnimationMaterial();
    Material GetTopSurfaceTransparentMaterial();
    Material GetExtrudeTransparentMaterial();
}
