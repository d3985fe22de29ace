namespace Orvane.Engine.Drawing;

public enum LightKind { Directional, Spot }

/// <summary>Lights what stands before its node. The first directional light with shadows throws them.</summary>
public sealed class Light : Behaviour
{
    [Field] public LightKind Kind { get; set; }
    [Field] public Color Color { get; set; } = Color.White;
    [Field] public float Strength { get; set; } = 1;

    /// <summary>How far a spot light reaches, in world units.</summary>
    [Field] public float Range { get; set; } = 10;

    /// <summary>The angle of a spot light's cone in degrees.</summary>
    [Field] public float Angle { get; set; } = 30;

    [Field] public bool CastsShadows { get; set; }

    protected override void OnEnabled() => Renderer.Lights.Add(this);
    protected override void OnDisabled() => Renderer.Lights.Remove(this);
}

/// <summary>Lets bright parts glow, for each camera with high range that sees the layer of its node.</summary>
public sealed class Bloom : Behaviour
{
    /// <summary>The light from which on something glows; 1 is white.</summary>
    [Field] public float Threshold { get; set; } = 1;

    [Field] public float Strength { get; set; } = 0.6f;

    /// <summary>How far the glow spreads, from 0 to 1.</summary>
    [Field] public float Spread { get; set; } = 0.7f;

    [Field] public Color Tint { get; set; } = Color.White;

    protected override void OnEnabled() => Renderer.Blooms.Add(this);

    protected override void OnDisabled() => Renderer.Blooms.Remove(this);

    internal static Bloom? Of(Camera camera)
    {
        if (!camera.IsHighRange) return null;
        foreach (var bloom in Renderer.Blooms)
            if (bloom.Node == camera.Node || (camera.Mask & 1 << bloom.Node.Layer) != 0)
                return bloom;
        return null;
    }
}
