using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Gives the image of its node a shared material.</summary>
public sealed class FactoryMaterialApplier : OrvaneSceneObject
{
    [Field] private MaterialCopyType type;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;

    protected override void OnWake()
    {
        base.OnWake();
        Get<Image>()!.SharedMaterial = _materialsFactory.GetMaterialInstance(type);
    }
}
