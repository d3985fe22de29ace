using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>Makes a plain picture look like one of the game's.</summary>
public abstract class AdditionalMaterialBase : OrvaneSceneObject
{
    public Material? AdditionalMaterial { get; protected set; }

    public abstract void AddMaterialToRawImage(RawImage image, bool isCanvasMaterial, bool isGalleryCover);
}

/// <summary>Only the games of grids have one.</summary>
public interface IAdditionalObjectForUIItemDBProvider
{
    AdditionalObjectForUIItemDB? GetDB();
}

public sealed class AdditionalObjectForUIItemDB : DataAsset
{
    [Field] private AdditionalMaterialBase? material;

    public AdditionalMaterialBase? GetAdditionalObject(Node parent)
    {
        if (material != null) return material.Node.Copy(parent).Get<AdditionalMaterialBase>();

        OVL.Error("AdditionalObjectForUIItemDB: material is not set.");
        return null;
    }
}
