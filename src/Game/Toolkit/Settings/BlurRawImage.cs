/*
 * Captures the screen once, blurs it in small borrowed targets and shows the result in the raw
 * image. OnEnabled hides the image and subscribes through TakeAnew; the next Renderer.Drawn runs
 * CaptureAndBlur, which unsubscribes itself. Renderer.Renewed asks for another capture, and
 * OnDisabled drops both subscriptions and the texture.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Fills a raw image with the screen as it was when the image appeared, out of focus.</summary>
public sealed class BlurRawImage : OrvaneSceneObject
{
    [Field] private RawImage? blurBackground;
    [Field] private Material blurMaterial = null!;

    /// <summary>What lies above the image, and so has no place in it.</summary>
    [Field] private Group? above;

    [Field] private int iterations = 3;
    [Field] private float blurSpread = 1.5f;
    [Field] private int downsample = 4;
    private RenderTarget? finalTexture;

    /// <summary>Shows the screen as it is now. Until that is drawn, the last picture stays.</summary>
    public void TakeAnew()
    {
        // Removing first leaves a single subscription when this is called twice before a frame is
        // drawn.
        Renderer.Drawn -= CaptureAndBlur;
        Renderer.Drawn += CaptureAndBlur;
    }

    protected override void OnEnabled()
    {
        if (blurBackground == null) return;

        (blurBackground.Texture, blurBackground.Color, blurBackground.Enabled) = (null, Color.White, false);
        Renderer.Renewed += TakeAnew;
        TakeAnew();
    }

    protected override void OnDisabled()
    {
        Renderer.Drawn -= CaptureAndBlur;
        Renderer.Renewed -= TakeAnew;
        DestroyNow(finalTexture);
        finalTexture = null;
    }

    private void CaptureAndBlur()
    {
        Renderer.Drawn -= CaptureAndBlur;
        // Integer division gives 0 when the screen is smaller than the factor, hence the minimum
        // of 1; a width of 1080 with 4 gives 270.
        var width = Math.Max(1, Screen.Width / downsample);
        var height = Math.Max(1, Screen.Height / downsample);
        var (one, other) = (RenderTarget.Borrow(width, height, hasDepth: true), RenderTarget.Borrow(width, height));
        DrawWhatIsBelow(one);
        for (var i = 0; i < iterations; i++)
        {
            // The blur widens each round: a spread of 1.5 gives 1, 2.5 and 4. Each round goes
            // there and back, so the result ends in the first target.
            blurMaterial.SetFloat("_BlurSize", 1 + blurSpread * i);
            Passes.Copy(one, other, blurMaterial);
            Passes.Copy(other, one, blurMaterial);
        }

        DestroyNow(finalTexture);
        finalTexture = new RenderTarget(width, height, hasDepth: false) { Name = "FinalBlurredRT" };
        Passes.Copy(one, finalTexture);
        RenderTarget.GiveBack(one);
        RenderTarget.GiveBack(other);
        blurBackground!.Texture = finalTexture;
        blurBackground.Enabled = true;
    }

    private void DrawWhatIsBelow(RenderTarget target)
    {
        var alpha = above != null ? above.Alpha : 1;
        // Keeps the image out of its own capture; CaptureAndBlur enables it again at the end.
        blurBackground!.Enabled = false;
        try
        {
            if (above != null) above.Alpha = 0;
            Renderer.DrawInto(target);
        }
        finally
        {
            // Runs even if drawing throws, or the group would stay invisible.
            if (above != null) above.Alpha = alpha;
        }
    }
}
