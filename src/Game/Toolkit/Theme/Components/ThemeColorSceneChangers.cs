using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Colours what a camera shows where nothing stands.</summary>
public sealed class ThemeColorCameraChanger : ThemeColorChanger
{
    public override void SetColor(Color color) => Get<Camera>()!.Background = color;
}

/// <summary>Colours a mesh by a material of its own.</summary>
public sealed class ThemeColorShaderChanger : ThemeColorChanger
{
    private Material _material = null!;

    public override void SetColor(Color color) => _material.Color = color;

    protected override void OnWake()
    {
        base.OnWake();
        _material = Get<MeshRenderer>()!.Material!;
    }
}

public sealed class ThemeColorSpriteRendererChanger : ThemeColorChanger
{
    public override void SetColor(Color color) => Get<SpriteRenderer>()!.Color = color;
}

/// <summary>Colours a text that stands in the world.</summary>
public sealed class ThemeColorTextMeshChanger : ThemeColorChanger
{
    public override void SetColor(Color color) => Get<WorldText>()!.Color = color;
}
