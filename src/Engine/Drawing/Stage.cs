namespace Orvane.Engine.Drawing;

/// <summary>
/// Brings the cameras' pictures to the screen. Flat ones are drawn there at once; if one needs smooth edges, light beyond
/// white or another resolution, all are drawn on a stage of their own first.
/// </summary>
internal static class Stage
{
    private static RenderTarget? stage;

    public static void Draw(IDrawingDriver driver, List<CameraPicture> pictures, int frame, int x, int y, int width, int height)
    {
        if (pictures.Count == 0) return;

        var (isHighRange, isSmooth) = (false, false);
        foreach (var picture in pictures)
        {
            isHighRange |= picture.Camera.IsHighRange;
            isSmooth |= picture.WantsSmoothEdges;
        }

        if (!isHighRange && !isSmooth && Quality.RenderScale == 1)
        {
            foreach (var picture in pictures) picture.Draw(driver, frame, x, y, width, height, isLinear: false);
            return;
        }

        var (w, h) = (Math.Max(1, (int)(width * Quality.RenderScale)), Math.Max(1, (int)(height * Quality.RenderScale)));
        var format = isHighRange ? PixelFormat.RgbaHalf : PixelFormat.Rgba8;
        var samples = isSmooth ? 4 : 1;
        if (stage == null || stage.Samples != samples || stage.Width != w || stage.Height != h || stage.Format != format)
        {
            EngineObject.DestroyNow(stage);
            stage = new RenderTarget(w, h, hasDepth: true, format) { Name = "Stage", Samples = samples };
        }

        foreach (var picture in pictures) picture.Draw(driver, stage);

        var copy = Passes.Get(isHighRange ? "CopyLight" : "Copy");
        copy.MainTexture = stage;
        Passes.Draw(driver, copy, frame, x, y, width, height);
    }
}
