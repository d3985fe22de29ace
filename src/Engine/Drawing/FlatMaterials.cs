using System.Runtime.CompilerServices;

namespace Orvane.Engine.Drawing;

/// <summary>The plain material of each surface that is shown in the world without one of its own.</summary>
internal static class FlatMaterials
{
    private static readonly ConditionalWeakTable<Surface, Material> Known = new();

    public static Material Get(Surface surface)
    {
        if (!Known.TryGetValue(surface, out var material))
        {
            material = new Material("Unlit") { MainTexture = surface };
            Known.Add(surface, material);
        }

        return material;
    }
}
