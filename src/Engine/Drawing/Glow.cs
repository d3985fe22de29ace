namespace Orvane.Engine.Drawing;

/// <summary>Spreads the light of bright parts: they are taken out, blurred at ever smaller sizes and added again.</summary>
internal static class Glow
{
    private const int Steps = 5;

    private static readonly RenderTarget[] Sizes = new RenderTarget[Steps];

    public static void Add(RenderTarget picture, Bloom bloom)
    {
        for (var i = 0; i < Steps; i++)
            Sizes[i] = RenderTarget.Borrow(Math.Max(1, picture.Width >> i + 1), Math.Max(1, picture.Height >> i + 1), format: PixelFormat.RgbaHalf);

        var bright = Passes.Get("GlowBright");
        bright.SetFloat("_Threshold", bloom.Threshold);
        Passes.Copy(picture, Sizes[0], bright);
        var smaller = Passes.Get("GlowSmaller");
        for (var i = 1; i < Steps; i++) Passes.Copy(Sizes[i - 1], Sizes[i], smaller);

        var larger = Passes.Get("GlowLarger");
        larger.SetFloat("_Share", bloom.Spread);
        for (var i = Steps - 1; i > 0; i--) Passes.Copy(Sizes[i], Sizes[i - 1], larger);

        // Light cannot be blended with painted colours: the sum is worked out from a copy.
        var copy = RenderTarget.Borrow(picture.Width, picture.Height, format: PixelFormat.RgbaHalf);
        Passes.Copy(picture, copy);
        var result = Passes.Get("GlowAdd");
        result.SetTexture("_Glow", Sizes[0]);
        result.Color = bloom.Tint * bloom.Strength;
        Passes.Copy(copy, picture, result);
        RenderTarget.GiveBack(copy);
        foreach (var size in Sizes) RenderTarget.GiveBack(size);
    }
}
