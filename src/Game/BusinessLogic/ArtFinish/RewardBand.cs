/*
 * Tints a reward's head by writing two gradient colours into a material of its own and a third
 * into the lotus image.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

/// <summary>The coloured head of a reward: a gradient with a lotus in its corner.</summary>
public sealed class RewardBand : OrvaneSceneObject
{
    [Field] private Image gradient = null!;
    [Field] private Image lotus = null!;
    private Material? material;

    public void SetColors(Color left, Color right, Color lotusColor)
    {
        // The right side runs only on the first call, so later calls recolour the same material.
        gradient.SharedMaterial = material ??= new Material(gradient.SharedMaterial!);
        material.SetColor("_Color", left);
        material.SetColor("_Color2", right);
        lotus.Color = lotusColor;
    }

    protected override void OnDispose()
    {
        // A band that was never coloured has none.
        if (material != null) Destroy(material);
        base.OnDispose();
    }
}
