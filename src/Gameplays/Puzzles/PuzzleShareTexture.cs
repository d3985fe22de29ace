namespace Orvane.Gameplays.Puzzles;

/// <summary>The framed picture of a finished puzzle, taken once with the game's own camera.</summary>
public sealed class PuzzleShareTexture(ShareCameraUtils placement, Func<IShareArtTextureProvider> createProvider) : IDisposable
{
    private const int Side = 1080;

    private Texture? picture;

    public async Task<Texture> Get(Camera camera, Vector2 puzzleSize)
    {
        if (picture != null) return picture;

        using var provider = createProvider();
        return picture = await provider.AddFrameToTexture(Photograph(camera, placement, puzzleSize));
    }

    public void Dispose() => EngineObject.Destroy(picture);

    /// <summary>The camera is back in its place before anybody sees a frame.</summary>
    public static Texture Photograph(Camera camera, ShareCameraUtils placement, Vector2 puzzleSize)
    {
        var target = new RenderTarget(Side, Side);
        var (position, rotation) = (camera.Node.Position, camera.Node.Rotation);
        try
        {
            (camera.Target, camera.Aspect) = (target, 1);
            placement.PositionCameraForScreenshot(camera, puzzleSize.X, puzzleSize.Y, Vector3.Zero);
            camera.Render();
            return target.ToTexture(PixelFormat.Rgb8);
        }
        finally
        {
            (camera.Target, camera.Node.Position, camera.Node.Rotation) = (null, position, rotation);
            camera.ResetAspect();
            EngineObject.Destroy(target);
        }
    }
}
