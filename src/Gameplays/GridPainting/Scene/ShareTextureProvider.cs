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
        return _shareArtTexture = await Async.WaitFor(sharing.AddFrameToTexture(Photograph()));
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
        var framing = new ShareCameraUtils(frameSize: 8 + 8 * BoardNodes.RoomUnit(_patternGrid.GetSize()));
        framing.PositionCameraForScreenshot(_camera, _patternGrid.Width, _patternGrid.Height, _pictureWorldPosition);
        _camera.Render();
        (_camera.Position, _camera.Node.Rotation, _camera.Target) = (position, rotation, null);

        Passes.Copy(light, painted, new Material("CopyLight"));
        var photograph = painted.ToTexture();
        EngineObject.DestroyNow(light);
        EngineObject.DestroyNow(painted);
        return photograph;
    }
}
