namespace Orvane.Gameplays.GridPainting;

public interface IPictureAfterFinishedPositionSetter
{
    void SetPicturePosition(Vector3 position);
}

/// <summary>Photographs the picture on its wall, once, with the camera of the board.</summary>
public sealed class ShareTextureProvider : OrvaneUseCase, IShareTextureProvider, IPictureAfterFinishedPositionSetter
{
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
        var photograph = new ShareTextureUtils().ConvertLinearToSrgb(Photograph(sharing.CreateRenderTexture(heighQuality: true)));
        return _shareArtTexture = await Async.WaitFor(sharing.AddFrameToTexture(photograph));
    }

    protected override void OnDispose()
    {
        EngineObject.Destroy(_shareArtTexture);
        base.OnDispose();
    }

    private RenderTarget Photograph(RenderTarget picture)
    {
        var (position, rotation) = (_camera.Position, _camera.Node.Rotation);
        _camera.Target = picture;
        var framing = new ShareCameraUtils(frameSize: 16 * BoardNodes.RoomUnit(_patternGrid.GetSize()));
        var above = Node.FindComponents<FinishWallView>().Sum(wall => wall.RoomAboveFrame);
        framing.PositionCameraForScreenshot(_camera, _patternGrid.Width, _patternGrid.Height, _pictureWorldPosition + Vector3.UnitZ * above / 2);
        _camera.Render();
        (_camera.Position, _camera.Node.Rotation, _camera.Target) = (position, rotation, null);
        return picture;
    }
}
