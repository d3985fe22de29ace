namespace Orvane.Gameplays.Coloring;

/// <summary>Plays the history of a finished picture whenever the player looks at the whole of it. A tap ends it, and does nothing else.</summary>
public sealed class UIArtFinishAnimation : OrvaneSceneObject
{
    private const float SecondsBeforeFirstTry = 0.5f;

    // Who paints quickly taps on after the last spot, and who clicks slowly lets go of it only then.
    private const float SecondsWithoutInput = 0.5f;

    private InputController? inputController;
    private TimelapseController timelapse = null!;
    private InOutAnimationController inOutAnimationController = null!;
    private IngameArtProgress _ingameArtProgress = null!;
    private double playsSince;

    public void Initialize(
        InputController inputController, TimelapseController timelapse, IngameArtProgress ingameArtProgress, SVGImageShapesRenderer shapesRenderer, ArtMaterialsSetup artMaterialsSetup,
        InOutAnimationController inOutAnimationController, PersistentProgressManager persistentProgressManager)
    {
        this.inputController = inputController;
        this.timelapse = timelapse;
        _ingameArtProgress = ingameArtProgress;
        this.inOutAnimationController = inOutAnimationController;
        timelapse.Initialize(persistentProgressManager, shapesRenderer, artMaterialsSetup);
        timelapse.OnTimelapseStart.Add(ListenToTaps);
        timelapse.OnTimelapseEnd.Add(LeaveTapsToPlayer);
        inputController.CameraZoom.OnGettingMaxZoom += CreateHandler(TryPlayTimeLapse);
        inputController.CameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged);
        if (CouldPlayTimelapse()) Async.RunAfterTime(TryPlayTimeLapse, SecondsBeforeFirstTry);
    }

    public void TryPlayTimeLapse()
    {
        if (CouldPlayTimelapse()) timelapse.Play();
    }

    public bool CouldPlayTimelapse() =>
        _ingameArtProgress.IsArtFinished && inputController!.CameraZoom.IsCameraOnMaxZoom && !timelapse.Playing && !inOutAnimationController.Animating;

    public void BeforeUnload()
    {
        if (inputController is null) return;

        Async.CancelAll();
        timelapse.Stop();
    }

    protected override void OnDispose()
    {
        Fingers.Tapped -= EndReplay;
        base.OnDispose();
    }

    private void ListenToTaps()
    {
        playsSince = GameTime.UnscaledNow;
        inputController!.DisableInput();
        Fingers.Tapped += EndReplay;
    }

    private void LeaveTapsToPlayer()
    {
        Fingers.Tapped -= EndReplay;
        inputController!.EnableInput();
    }

    private void EndReplay(Finger finger)
    {
        if (!finger.IsOverInterface && finger.StartTime - playsSince >= SecondsWithoutInput) timelapse.Stop();
    }

    private void OnZoomChanged(float zoom, float normalizedZoom)
    {
        if (MathF.Abs(normalizedZoom - 1) < 1e-6f) return;

        if (timelapse.Playing) timelapse.Stop();
        Async.CancelAll();
    }
}
