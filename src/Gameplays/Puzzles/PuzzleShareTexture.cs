namespace Orvane.Gameplays.Puzzles;

/// <summary>The framed picture of a finished puzzle, taken once with the game's own camera.</summary>
public sealed class PuzzleShareTexture(ShareCameraUtils placement, Func<IShareArtTextureProvider> createProvider) : IDisposable
{
    private Texture? picture;

    public async Task<Texture> Get(Camera camera, Vector2 puzzleSize)
    {
        if (picture != null) return picture;

        using var provider = createProvider();
        var (position, rotation) = (camera.Node.Position, camera.Node.Rotation);
        try
        {
            (camera.Target, camera.Aspect) = (provider.CreateRenderTexture(false), 1);
            placement.PositionCameraForScreenshot(camera, puzzleSize.X, puzzleSize.Y, Vector3.Zero);
            camera.Render();
            provider.CreateTexture(false);
        }
        finally
        {
            (camera.Target, camera.Node.Position, camera.Node.Rotation) = (null, position, rotation);
            camera.ResetAspect();
        }

        return picture = await provider.CreateTexture2DForShare(false);
    }

    public void Dispose() => EngineObject.Destroy(picture);
}
