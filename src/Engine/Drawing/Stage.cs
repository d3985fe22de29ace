namespace Orvane.Engine.Drawing;

/// <summary>
/// Brings the cameras' pictures to the screen. Flat ones are drawn there at once; if one needs smooth edges, light beyond
/// white or another resolution, all are drawn on a stage of their own first.
/// </summary>
internal static class Stage
{
    private static RenderTarget? stage;
    private static (IDrawingDriver? Driver, Fingerprint Pictures) drawn;

    public static bool IsNeededFor(List<CameraPicture> pictures) =>
        pictures.Count > 0 && (Quality.RenderScale != 1 || pictures.Exists(static picture => picture.Camera.IsHighRange || picture.WantsSmoothEdges));

    /// <param name="isForced">Draw also what looks as before.</param>
    public static void Draw(IDrawingDriver driver, List<CameraPicture> pictures, int frame, int x, int y, int width, int height, bool isForced)
    {
        if (!IsNeededFor(pictures))
        {
            foreach (var picture in pictures) picture.Draw(driver, frame, x, y, width, height);
            return;
        }

        var isHighRange = pictures.Exists(static picture => picture.Camera.IsHighRange);
        var isSmooth = pictures.Exists(static picture => picture.WantsSmoothEdges);
        var (w, h) = (Math.Max(1, (int)(width * Quality.RenderScale)), Math.Max(1, (int)(height * Quality.RenderScale)));
        var format = isHighRange ? PixelFormat.RgbaHalf : PixelFormat.Rgba8;
        var samples = isSmooth ? 4 : 1;
        if (stage == null || stage.Samples != samples || stage.Width != w || stage.Height != h || stage.Format != format)
        {
            EngineObject.DestroyNow(stage);
            stage = new RenderTarget(w, h, hasDepth: true, format) { Name = "Stage", Samples = samples };
            drawn = default;
        }

        Fingerprint print = default;
        foreach (var picture in pictures) picture.AddTo(ref print);
        // While only the interface above them moves, they stand there already.
        if (isForced || drawn != (driver, print))
        {
            drawn = default;
            foreach (var picture in pictures) picture.Draw(driver, stage);
            drawn = (driver, print);
        }

        var copy = Passes.Get("Copy");
        copy.MainTexture = stage;
        Passes.Draw(driver, copy, frame, x, y, width, height);
    }
}
