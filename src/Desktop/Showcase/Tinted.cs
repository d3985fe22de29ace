using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Gives the graphic of its node the colour of a role, and follows the change between light and dark.</summary>
internal sealed class Tinted : Behaviour
{
    [Field] private string role = "";

    /// <summary>Multiplies the role's own alpha.</summary>
    [Field] private float alpha = 1;

    /// <summary>Lets the node's shadow glow in the colour.</summary>
    [Field] private bool glows;

    protected override void OnEnabled()
    {
        SystemEvents.DarkModeChanged += Show;
        Show(SystemEvents.IsDark);
    }

    protected override void OnDisabled() => SystemEvents.DarkModeChanged -= Show;

    private void Show(bool isDark)
    {
        var color = Theme.Get(role);
        color = color with { A = color.A * alpha };
        if (Get<Graphic>() is { } graphic) graphic.Color = color;
        if (Get<Camera>() is { } camera) camera.Background = color;
        if (Get<MeshRenderer>() is { } mesh) mesh.Material!.Color = color;
        if (Get<Shadow>() is { } shadow) shadow.Color = glows && !isDark ? color with { A = 0.3f } : isDark ? new Color(0, 0, 0, 0.35f) : new Rgba(44, 35, 41, 31);
    }
}
