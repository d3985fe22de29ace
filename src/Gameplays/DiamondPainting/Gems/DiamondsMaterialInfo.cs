using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>What gems are drawn with. Maps that the asset does not name are baked when they are first needed.</summary>
public sealed class DiamondsMaterialInfo : DataAsset
{
    [Field] public GemModel? StraightDiamondTemplate { get; set; }
    [Field] public GemModel? DiagonalDiamondTemplate { get; set; }
    [Field] public Material BaseDiamondMaterial { get; set; } = null!;
    [Field] public Texture? NormalMapLOD0 { get; set; }
    [Field] public Texture? NormalMapLOD1 { get; set; }
    [Field] public Texture? NormalMapLOD2 { get; set; }
    [Field] public Texture? AoBaseLOD0 { get; set; }
    [Field] public Texture? AoBaseLOD1 { get; set; }
    [Field] public Texture? AoBaseLOD2 { get; set; }
    [Field] public Texture? AoDirectionalLOD0 { get; set; }
    [Field] public Texture? AoDirectionalLOD1 { get; set; }
    [Field] public Texture? AoDirectionalLOD2 { get; set; }

    /// <summary>Texels across the baked maps of each level.</summary>
    [Field] public List<int> BakedSides { get; set; } = [128, 128, 64];

    private readonly Dictionary<int, GemMaps> baked = [];

    public GemMaps GetMaps(int level)
    {
        var (normal, aoBase, aoDirectional) = level switch
        {
            0 => (NormalMapLOD0, AoBaseLOD0, AoDirectionalLOD0),
            1 => (NormalMapLOD1, AoBaseLOD1, AoDirectionalLOD1),
            _ => (NormalMapLOD2, AoBaseLOD2, AoDirectionalLOD2),
        };
        return new GemMaps(normal ?? Baked().Normal, aoBase ?? Baked().AoBase, aoDirectional ?? Baked().AoDirectional);

        GemMaps Baked()
        {
            var side = BakedSides[level];
            return baked.TryGetValue(side, out var maps) && maps.Normal != null ? maps : baked[side] = GemMaps.Bake(side);
        }
    }
}

/// <summary>One cut of gem with its levels of detail. Each is a flat square: the facets are in its material.</summary>
public sealed class GemModel : Behaviour
{
    // A gem's picture lies this close over the canvas, or it would slide off its shadow at the edge of the view.
    private const float HeightOverCanvas = 0.05f;

    [Field] private bool isDiagonal;

    [Field] public int LevelCount { get; set; } = 3;

    public Mesh MakeMesh(int level) =>
        BoardNodes.CellMesh(1 / DiamondViewManager.OBJECT_SCALE, HeightOverCanvas - BoardPositionProvider.SeatHeight, isDiagonal, level);
}

/// <summary>A material for each level of detail, which both cuts share.</summary>
public sealed class MaterialProvider(DiamondsMaterialInfo diamondsMaterialInfo) : IDisposable
{
    private readonly Material[] levels =
    [
        Copy(diamondsMaterialInfo, 0, "DiamondMaterialLOD0"),
        Copy(diamondsMaterialInfo, 1, "DiamondMaterialLOD1"),
        Copy(diamondsMaterialInfo, 2, "DiamondMaterialLOD2"),
    ];

    public Material? GetMaterial(int level) => levels.ElementAtOrDefault(level);

    public GemModel? GetDiamondTemplate(ElementType type) =>
        type == ElementType.ROTATED ? diamondsMaterialInfo.DiagonalDiamondTemplate : diamondsMaterialInfo.StraightDiamondTemplate;

    public void Dispose()
    {
        foreach (var material in levels) EngineObject.Destroy(material);
    }

    private static Material Copy(DiamondsMaterialInfo info, int level, string name)
    {
        var material = new Material(info.BaseDiamondMaterial) { Name = name };
        info.GetMaps(level).BindTo(material);
        if (level > 0) material.DisableKeyword("_CLOSE");
        return material;
    }
}
