namespace Orvane.Gameplays.Puzzles;

/// <summary>The framed picture of a finished puzzle, taken once with the game's own camera.</summary>
public sealed class PuzzleShareTexture(Func<IShareArtTextureProvider> createProvider) : IDisposable
{
    /// <summary>The whole board and a little of the table, in the middle of the frame's window. Below that stands the name.</summary>
    private static readonly ShareCameraUtils Placement = new(frameSize: 0.01f, marginSide: 0.1f, marginTop: 0.19f, marginBottom: 0.09f);

    private Texture? picture;

    public async Task<Texture> Get(Camera camera, Vector2 puzzleSize)
    {
        if (picture != null) return picture;

        using var provider = createProvider();
        Photograph(camera, puzzleSize, provider.CreateRenderTexture(heighQuality: false));
        provider.CreateTexture(heighQuality: false);
        return picture = await provider.CreateTexture2DForShare(useLinearColorForFrame: false);
    }

    public void Dispose() => EngineObject.Destroy(picture);

    /// <summary>The camera is back in its place before anybody sees a frame.</summary>
    private void Photograph(Camera camera, Vector2 puzzleSize, RenderTarget target)
    {
        var (position, rotation) = (camera.Node.Position, camera.Node.Rotation);
        try
        {
            (camera.Target, camera.Aspect) = (target, 1);
            Placement.PositionCameraForScreenshot(camera, puzzleSize.X, puzzleSize.Y, Vector3.Zero);
            camera.Render();
        }
        finally
        {
            (camera.Target, camera.Node.Position, camera.Node.Rotation) = (null, position, rotation);
            camera.ResetAspect();
        }
    }
}
