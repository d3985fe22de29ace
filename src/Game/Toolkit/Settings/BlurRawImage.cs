using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Fills a raw image with the screen as it was when the image appeared, out of focus.</summary>
public sealed class BlurRawImage : OrvaneSceneObject
{
    [Field] private RawImage? blurBackground;
    [Field] private Material blurMaterial = null!;
    [Field] private int iterations = 3;
    [Field] private float blurSpread = 1.5f;
    [Field] private int downsample = 4;
    private RenderTarget? finalTexture;

    protected override void OnEnabled()
    {
        if (blurBackground != null) (blurBackground.Texture, blurBackground.Color) = (null, Color.White);
        Async.Run(CaptureAndBlur);
    }

    protected override void OnDisabled()
    {
        Async.CancelAll();
        DestroyNow(finalTexture);
        finalTexture = null;
    }

    private async Task CaptureAndBlur()
    {
        if (blurBackground == null) return;

        // Out of its own picture, which is taken once this frame has been drawn.
        blurBackground.Enabled = false;
        var drawn = Async.CreateCompletionSource();
        GameLoop.Current.AtEndOfFrame(() => drawn.TrySetResult());
        await drawn.Task;

        var width = Math.Max(1, Screen.Width / downsample);
        var height = Math.Max(1, Screen.Height / downsample);
        var capture = Renderer.Capture(width, height);
        var (one, other) = (RenderTarget.Borrow(width, height), RenderTarget.Borrow(width, height));
        Passes.Copy(capture, one);
        DestroyNow(capture);
        for (var i = 0; i < iterations; i++)
        {
            blurMaterial.SetFloat("_BlurSize", 1 + blurSpread * i);
            Passes.Copy(one, other, blurMaterial);
            Passes.Copy(other, one, blurMaterial);
        }

        DestroyNow(finalTexture);
        finalTexture = new RenderTarget(width, height, hasDepth: false) { Name = "FinalBlurredRT" };
        Passes.Copy(one, finalTexture);
        RenderTarget.GiveBack(one);
        RenderTarget.GiveBack(other);
        blurBackground.Texture = finalTexture;
        blurBackground.Enabled = true;
    }
}
