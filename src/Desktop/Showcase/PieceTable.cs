using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Desktop.Showcase;

/// <summary>A piece that lies in a glowing outline, one that is held above it with its shadow, and a tray that a second camera shows.</summary>
internal sealed class PieceTable : Behaviour
{
    [Field] private Camera eye = null!;
    [Field] private Camera trayEye = null!;
    [Field] private Camera shadowEye = null!;
    [Field] private MeshRenderer inTray = null!;
    [Field] private Projector shadow = null!;
    [Field] private Line glow = null!;

    protected override void OnStart()
    {
        eye.Stack.Add(trayEye);
        shadow.Texture = shadowEye.Target = new RenderTarget(128, 128) { Name = "Shadow" };
        shadowEye.Render();
        glow.SetPoints([.. ShowPieceMesh.Outline.Select(static point => new Vector3(point.X, ShowPieceMesh.Thickness + 0.01f, point.Y))]);
    }

    protected override void OnUpdate()
    {
        var swing = MathF.Sin((float)GameTime.Now * 1.5f);
        inTray.SetBlendWeight(0, 100 + 100 * swing);
        glow.WidthFactor = 1 + 0.3f * swing;
    }

    protected override void OnDestroyed() => DestroyNow(shadow.Texture);
}
