namespace Orvane.Gameplays.GridPainting;

public interface IPictureAfterFinishedPositionSetter
{
    void SetPicturePosition(Vector3 position);
}

/// <summary>Photographs the picture on its wall, once, with the camera of the board.</summary>
public sealed class ShareTextureProvider : OrvaneUseCase, IShareTextureProvider, IPictureAfterFinishedPositionSetter
{
    private const int Side = 1080;

    [Inject] private readonly IPatternGrid _patternGrid = null!;
    private Camera _camera = null!;
    private Texture? _shareArtTexture;
    private Vector3 _pictureWorldPosition;

    public void SetupGameplayCamera(Camera gameplayCamera, float renderTextureWidth, float renderTextureHeight) => _camera = gameplayCamera;

    public void SetPicturePosition(Vector3 position) => _pictureWorldPosition = position;

    public async Task<Texture> GetTextureToShare()
    {
        if (_shareArtTexture is not null) return _shareArtTexture;
        using var sharing = CreateUseCase<IShareArtTextureProvider>();
        var photograph = Photograph();
        var framed = await Async.WaitFor(sharing.AddFrameToTexture(photograph));
        if (framed != photograph) EngineObject.Destroy(photograph);
        return _shareArtTexture ??= framed;
    }

    protected override void OnDispose()
    {
        EngineObject.Destroy(_shareArtTexture);
        base.OnDispose();
    }

    private Texture Photograph()
    {
        var (light, painted) = (new RenderTarget(Side, Side, format: PixelFormat.RgbaHalf), new RenderTarget(Side, Side, hasDepth: false));
        var (position, rotation) = (_camera.Position, _camera.Node.Rotation);
        _camera.Target = light;
        PositionCameraForScreenshot();
        _camera.Render();
        (_camera.Position, _camera.Node.Rotation, _camera.Target) = (position, rotation, null);

        Passes.Copy(light, painted, new Material("CopyLight"));
        var photograph = painted.ToTexture();
        EngineObject.DestroyNow(light);
        EngineObject.DestroyNow(painted);
        return photograph;
    }

    /// <summary>A tenth of the square stays free at the sides and below, and a quarter above.</summary>
    private void PositionCameraForScreenshot()
    {
        var framed = _patternGrid.GetSize().ToVector() + new Vector2(12 * BoardNodes.RoomUnit(_patternGrid.GetSize()));
        var side = Math.Max(framed.X / 0.8f, framed.Y / 0.65f);
        var distance = side / 2 / MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2));
        _camera.Node.Rotation = Turns.FromAngles(new Vector3(87, 0, 0));
        _camera.Position = _pictureWorldPosition + Vector3.UnitZ * (side * 0.075f) - _camera.Node.Forward * distance;
    }
}
