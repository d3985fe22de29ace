namespace Orvane.Gameplays.Puzzles;

/// <summary>The materials of one puzzle. All its pieces share them, so what is set on one shows on every piece that wears it.</summary>
public sealed class MaterialsData(Texture picture, Color extrudeColor)
{
    public Material TopSurfaceMaterial { get; } = Top("piece_top_surface_material", picture);
    public Material ExtrudeMaterial { get; } = Side("piece_extrude_with_ao_material", extrudeColor);
    public Material TopSurfaceTransparencyMaterial { get; } = Top("piece_top_surface_transparency_material", picture);
    public Material TopSurfaceMaterialWithAnimation { get; } = Top("piece_top_surface_material_with_animation", picture);
    public Material TopSurfaceTransparentMaterial { get; } = Top("piece_top_surface_ghost", picture);
    public Material ExtrudeTransparentMaterial { get; } = Side("piece_extrude_with_ao_material_transparent", extrudeColor);

    public Material[] GetOpaqueMaterialSet() => [ExtrudeMaterial, TopSurfaceMaterial];

    public Material[] GetTransparencyMaterialSet() => [ExtrudeMaterial, TopSurfaceTransparencyMaterial];

    public Material[] GetOpaqueWithAnimationMaterialSet() => [ExtrudeMaterial, TopSurfaceMaterialWithAnimation];

    public Material[] GetTransparentMaterialSet() => [ExtrudeTransparentMaterial, TopSurfaceTransparentMaterial];

    private static Material Top(string name, Texture picture)
    {
        var material = Copy(name);
        material.SetTexture("_BaseMap", picture);
        return material;
    }

    private static Material Side(string name, Color color)
    {
        var material = Copy(name);
        material.Color = color with { A = material.Color.A };
        return material;
    }

    private static Material Copy(string name) => new(PuzzleAssets.Load<Material>("Materials/" + name));
}
