using System.Runtime.CompilerServices;

namespace Orvane.Gameplays.Puzzles;

public sealed class MaterialsDataProvider(
    IMaterialProvider puzzleMaterialProvider, IMaterialProvider extrudeMaterialProvider, IMaterialProvider puzzleFadeMaterialProvider,
    IMaterialProvider puzzleMaterialWithAnimationProvider, IMaterialProvider extrudeMaterialTransparent, IMaterialProvider topSurfaceMaterialTransparent)
{
    private readonly IMaterialProvider ghostTop = Require(topSurfaceMaterialTransparent), ghostSide = Require(extrudeMaterialTransparent);
    private readonly IMaterialProvider top = Require(puzzleMaterialProvider), side = Require(extrudeMaterialProvider);
    private readonly IMaterialProvider fadingTop = Require(puzzleFadeMaterialProvider), wavingTop = Require(puzzleMaterialWithAnimationProvider);

    public MaterialsData GetData() =>
        new(top.GetMaterial(), side.GetMaterial(), fadingTop.GetMaterial(), wavingTop.GetMaterial(), ghostSide.GetMaterial(), ghostTop.GetMaterial());

    private static IMaterialProvider Require(IMaterialProvider? provider, [CallerArgumentExpression(nameof(provider))] string name = "") =>
        provider ?? throw new ArgumentNullException(name, "Provider can't be null!");
}

public interface IMaterialProvider
{
    /// <summary>A new copy: the asset itself is never changed.</summary>
    Material GetMaterial();
}

public class TopSurfaceMaterialProvider(Texture picture, string name) : IMaterialProvider
{
    public Material GetMaterial()
    {
        var material = new Material(PuzzleAssets.Load<Material>("Materials/" + name));
        material.SetTexture("_BaseMap", picture);
        return material;
    }
}

public sealed class TopSurfaceTransparencyMaterialProvider(Texture picture, string name) : TopSurfaceMaterialProvider(picture, name);

public sealed class ExtrudeMaterialProvider(Color color, string name) : IMaterialProvider
{
    public Material GetMaterial()
    {
        var material = new Material(PuzzleAssets.Load<Material>("Materials/" + name));
        material.Color = color.ChangeAlpha(material.Color.A);
        return material;
    }
}
