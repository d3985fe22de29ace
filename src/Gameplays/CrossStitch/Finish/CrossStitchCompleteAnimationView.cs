using Orvane.ArtScene;

namespace Orvane.Gameplays.CrossStitch;

public interface ICrossStitchCompleteAnimationView : ICrossStitchCompleteAnimationController
{
    void Init();
}

/// <summary>The wall on which a stitched picture hangs between others of its collection. Lengths are in units of the room.</summary>
public sealed class CrossStitchCompleteAnimationView : FinishWallView, ICrossStitchCompleteAnimationView
{
    [Field] private Group _fadeGroup = null!;
    [Field] private float _fadeDuration = 0.3f;
    [Field] private List<Texture?> _backgroundPictures = [];
    [Field] private float _bgInnerXGap = 17.5f;
    [Field] private float _bgVerticalGap = 35;
    [Field] private Material _backgroundPictureMaterial = null!;
    [Field] private Material? _backgroundCanvasMaterial;
    [Field] private Color _backgroundTransparentColor = new(1, 0, 0);
    [Field] private float _backgroundTransparentTolerance = 0.04f;
    [Field] private Vector2 _clothWeaveNudgeTiles;
    [Field] private Curve _shadowAlphaCurve = new(new(0, 0), new(0.2f, 0), new(1, 1));
    [Field] private string _directionalLightName = "Directional Light (1)";
    [Field] private float _lightStartIntensity = 0.5f;
    [Field] private float _lightEndIntensity = 3;
    [Field] private Curve _lightIntensityCurve = new(new(0, 0), new(0.2f, 0), new(1, 1));
    [Field] private Vector3 _introCameraPosition = new(0, 115, -17);
    [Field] private Vector3 _introCameraEuler = new(82, 0, 0);
    [Field] private Curve _pullbackCurve = Curve.EaseInOut();
    [Field] private Vector3 _pictureAnchorPosition = new(0, 5, 127);

    /// <summary>Seconds for which the light goes on rising after the camera has stopped.</summary>
    [Field] private float _shadowLightTailDuration = 2;

    [AutoDispose] private CrossStitchFinishSceneEnvironment _environment = null!;
    [AutoDispose] private WallBackgroundPicturesFactory _backgroundPicturesFactory = null!;

    private float TopEdgeZ => _pictureAnchorPosition.Z - EMPTY_SPACE;

    public void Init()
    {
        _environment = new CrossStitchFinishSceneEnvironment(
            new FinishWall(_wall, _shadow), _frame, _directionalLightName, _lightStartIntensity, _lightEndIntensity);
        _environment.ResetToHidden();
        _backgroundPicturesFactory = new WallBackgroundPicturesFactory(_frame, _backgroundPictureMaterial, _backgroundCanvasMaterial,
            new Vector2(_bgInnerXGap, _bgVerticalGap), _backgroundTransparentColor, _backgroundTransparentTolerance, _clothWeaveNudgeTiles);
        _backgroundPicturesFactory.SetPictures(_backgroundPictures);
    }

    public void PrepareFinishScene(Color backgroundMain, Color stainsColor, int pictureWidth)
    {
        (_backgroundMain, _stainsColor) = (backgroundMain, stainsColor);
        _environment.PrepareScene(backgroundMain, stainsColor, pictureWidth, Unit);
    }

    public Task FadeToBlack() => FadeOverlay(0, 1);

    public Task FadeFromBlack() => FadeOverlay(1, 0);

    public void RepositionRigToPicture(Vector3 picture, int pictureHeight)
    {
        var place = new Vector3(0, WallBackgroundPicturesFactory.frameY, TopEdgeZ - pictureHeight / 2f);
        Position = picture - place - Vector3.UnitY * PictureFrame.PictureHeight;
        _frame.LocalPosition = _wall.LocalPosition = place;
        (_shadow.Position, _framePosStart) = (picture, _frame.Position);
        _frame.Node.SetActive(true);
    }

    public void SpawnBackgroundPictures(int mainWidth, int mainHeight) => _backgroundPicturesFactory.Spawn(mainWidth, mainHeight, TopEdgeZ);

    public void SpawnBackgroundPictures(int mainWidth, int mainHeight, IReadOnlyList<Texture?> pictures)
    {
        _backgroundPicturesFactory.SetPictures(pictures);
        SpawnBackgroundPictures(mainWidth, mainHeight);
    }

    public void SnapCameraToCheckpoint()
    {
        _cameraManipulator.Move(new BoardPosition(_frame.Position + _introCameraPosition * Unit));
        _cameraManipulator.Rotate(BoardQuaternion.Euler(_introCameraEuler.X, _introCameraEuler.Y, _introCameraEuler.Z));
    }

    public Task PlayWallEntryAnimation(float duration, Bounds bounds, Action<float>? onRevealProgress)
    {
        _bounds = bounds;
        var camera = PullBack(duration, _pullbackCurve.Keys.Length > 1 ? _pullbackCurve : Curve.EaseInOut(), (time, way) =>
        {
            onRevealProgress?.Invoke(time);
            _environment.SetWallReveal(way);
            _environment.SetShadowAlpha(_shadowAlphaCurve.Evaluate(time));
        });
        var rise = _lightIntensityCurve.Keys.Length > 1 ? _lightIntensityCurve : _shadowAlphaCurve;
        var light = RunAnimation(duration + Math.Max(0, _shadowLightTailDuration), time => _environment.SetLightIntensity01(rise.Evaluate(time)));
        return Task.WhenAll(camera, light);
    }

    public Task PlayElementsEntryAnimation()
    {
        _frame.Node.SetActive(true);
        _environment.SetFrameShadowStrength(1);
        return Async.Delay(0.5f);
    }

    /// <summary>All of it once more.</summary>
    public void PlayFullAnimation()
    {
        _frame.Node.SetActive(false);
        _environment.ResetToHidden();
        _frame.Position = _framePosStart;
        Async.Run(async () =>
        {
            PrepareFinishScene(_backgroundMain, _stainsColor, size.X);
            await PlayWallEntryAnimation(2, _bounds, null);
            await PlayElementsEntryAnimation();
        });
    }

    private async Task FadeOverlay(float from, float to)
    {
        _fadeGroup.Alpha = from;
        _fadeGroup.Node.SetActive(true);
        await RunAnimation(_fadeDuration > 0 ? _fadeDuration : 0.3f, time => _fadeGroup.Alpha = float.Lerp(from, to, time));
        _fadeGroup.Node.SetActive(to > 0.5f);
    }
}
