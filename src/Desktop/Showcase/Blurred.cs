using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Shows a sprite softened by the blur that lies behind popups: a quarter of the size, in three rounds.</summary>
internal sealed class Blurred : Behaviour
{
    [Field] private Sprite? source;

    private RenderTarget? target;

    protected override void OnStart()
    {
        var texture = source!.Texture;
        target = new RenderTarget(texture.Width / 4, texture.Height / 4, hasDepth: false);
        Passes.Blur(texture, target, 1.5f);
        Get<RawImage>()!.Texture = target;
    }

    protected override void OnDestroyed() => DestroyNow(target);
}
