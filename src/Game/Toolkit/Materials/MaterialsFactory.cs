using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>The application's materials by kind: one shared by all, or copies of one's own.</summary>
public interface IMaterialsFactory
{
    /// <summary>None when the kind is unknown. Holders take it anew after an art was left.</summary>
    Material? GetMaterialInstance(MaterialCopyType type);

    /// <summary>Belongs to the caller, who destroys it.</summary>
    Material? GetNewMaterial(MaterialCopyType type);

    /// <summary>Renews the shared materials, so that nothing of one gameplay shows in the next.</summary>
    void ResetMaterials();
}

public sealed class MaterialRecord
{
    [Field] public MaterialCopyType type;
    [Field] public Material original = null!;
    public Material? instance;
}

/// <inheritdoc cref="IMaterialsFactory"/>
public sealed class MaterialsFactory : OrvaneSceneObject, IMaterialsFactory
{
    [Field] private List<MaterialRecord> materials = [];

    public Material? GetMaterialInstance(MaterialCopyType type) => Find(type)?.instance;

    public Material? GetNewMaterial(MaterialCopyType type) => Find(type) is { } record ? new Material(record.original) : null;

    public void ResetMaterials()
    {
        foreach (var record in materials)
        {
            // Previews of the menu hold on to theirs.
            if (record.type is MaterialCopyType.EmptyPreviewMaterial or MaterialCopyType.ColoredPreviewMaterial or MaterialCopyType.NotFinishedPreviewMaterial)
                continue;

            DestroyNow(record.instance);
            record.instance = new Material(record.original);
        }
    }

    public new void Initialize()
    {
        base.Initialize();
        foreach (var record in materials) record.instance = new Material(record.original);
    }

    // Asked for by every shape of a picture whenever a spot is coloured.
    private MaterialRecord? Find(MaterialCopyType type)
    {
        foreach (var record in materials)
            if (record.type == type) return record;
        return null;
    }
}

[AutoRegister]
public sealed class MaterialsFactoryService(Node parent) : GenericOrvaneService<MaterialsFactory>(parent, "DBs/MaterialsFactory")
{
    public override Type[] Interfaces { get; } = [typeof(IMaterialsFactory)];

    protected override void Initialize()
    {
        base.Initialize();
        Service!.Initialize();
    }
}
