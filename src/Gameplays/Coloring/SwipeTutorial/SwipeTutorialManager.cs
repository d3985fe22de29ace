using Orvane.Services;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Shows once how to swipe, when the player comes near a picture for the first time. Who plays with a mouse has drawn with it
/// before, and is only told after some time without a stroke.
/// </summary>
public sealed class SwipeTutorialManager : OrvaneSceneObject
{
    private const float SecondsToTryAlone = 20;

    [Field] private ColoringController coloring = null!;
    [Field] private TutorialVisualsController _tutorialVisuals = null!;
    private PrefsValue<bool> _tutorialWasEnded = null!;
    private CameraZoom _cameraZoom = null!;
    private bool _shouldShowTutorial;
    private EventSink? _zoomIn;
    private EventSink<int>? colored;

    public void Initialize(CameraZoom cameraZoom, bool shouldShowTutorial)
    {
        (_cameraZoom, _shouldShowTutorial) = (cameraZoom, shouldShowTutorial);
        _tutorialWasEnded = new PrefsValue<bool>("SwipeTutorialWasEnded", false);
        _cameraZoom.OnZoomInFromMaxZoom += _zoomIn = CreateHandler(OnZoomIn);
    }

    public void CompleteTutorial() => _tutorialWasEnded.Value = true;

    private void OnZoomIn()
    {
        _zoomIn?.Dispose();
        if (!Input.IsMouse)
        {
            TryShow();
            return;
        }

        coloring.OnShapeColoring += colored = CreateHandler<int>(_ =>
        {
            // Whoever clicks dot by dot has not found out.
            if (Fingers.All is not [{ HasSlipped: true }, ..]) return;

            colored?.Dispose();
            CompleteTutorial();
        });
        Async.Run(async () =>
        {
            await Async.Delay(SecondsToTryAlone);
            // Nobody is taught who is just clicking, or looking at the settings or at the whole picture again.
            await Async.WaitUntil(() => Fingers.All.Count == 0 && !_cameraZoom.IsZoomedOut && !HitTest.IsOverInterface(Screen.Size / 2));
            TryShow();
        });
    }

    private void TryShow()
    {
        if (!_shouldShowTutorial || _tutorialWasEnded.Value)
        {
            CompleteTutorial();
            return;
        }

        NaiveExperiments.Participation.SwipeTutorial.LogEvent("enabled");
        _tutorialVisuals.ShowPopup(CompleteTutorial);
    }
}
