namespace Orvane.Gameplays.Puzzles;

/// <summary>Takes the picture that a loose piece throws as its shadow. All pieces are taken at one scale. It owns its camera.</summary>
public sealed class SilhouetteRenderer(Camera camera, Vector2 maximumBoundingBox) : IDisposable
{
    /// <summary>Shadows are blurred by a fortieth of their width, so more pixels would only cost time.</summary>
    public const int TargetTextureSize = 256;

    private const float PADDING_FACTOR = 1.5f;

    private static readonly Vector3 RenderingSpot = new(-1000);

    private readonly CameraRendererOnSingleTexture _cameraRenderer = new(new CameraRenderer(camera));

    /// <summary>The piece is taken far away from all else for a moment.</summary>
    public RenderTextureWithScale Render(Node piece, int size)
    {
        var position = piece.LocalPosition;
        piece.Position = RenderingSpot;
        var picture = _cameraRenderer.Render(Bounds.Around(RenderingSpot, maximumBoundingBox.AtHeight(0)), size, PADDING_FACTOR);
        piece.LocalPosition = position;
        return picture;
    }

    public void Dispose()
    {
        _cameraRenderer.Dispose();
        if (camera != null) EngineObject.Destroy(camera.Node);
    }
}
