using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>
/// Casts a picture straight down onto the ground, as the shadow under something held. It is as large as the node's scale says.
/// A material of its own is given the picture as "_MainTex" and the opacity in "_Color".
/// </summary>
public sealed class Projector : Drawable
{
    // Just above the ground, and before the things that throw it.
    private const float Above = 0.02f;

    private Material? material;

    [Field] public Surface? Texture { get; set; }
    [Field] public float Opacity { get; set; } = 0.25f;

    /// <summary>How high the ground lies in the world.</summary>
    [Field] public float Ground { get; set; }

    public override Bounds WorldBounds => MeshShapes.Plane.Bounds.Transformed(Placement);

    private Matrix4x4 Placement
    {
        get
        {
            var (place, scale) = (Node.Position, Node.WorldScale);
            // The ready plane is ten units wide.
            return Matrix4x4.CreateScale(scale.X / 10, 1, scale.Z / 10) * Matrix4x4.CreateRotationY(float.DegreesToRadians(Node.Angles.Y))
                * Matrix4x4.CreateTranslation(place.X, Ground + Above, place.Z);
        }
    }

    internal override void Collect(DrawList list)
    {
        if (Opacity <= 0) return;

        material ??= SharedMaterial != null ? new Material(SharedMaterial) : new Material("Unlit");
        (material.MainTexture, material.Color) = (Texture, new Color(0, 0, 0, Opacity));
        list.Add(this, MeshShapes.Plane, 0, material, Placement);
    }
}
