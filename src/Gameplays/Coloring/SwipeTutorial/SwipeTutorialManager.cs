using Orvane.Services;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows once how to swipe, when the player comes near a picture for the first time.</summary>
public sealed class SwipeTutorialManager : OrvaneSceneObject
{
    [Field] private TutorialVisualsController _tutorialVisuals = null!;
    private PrefsValue<bool> _tutorialWasEnded = null!;
    private CameraZoom _cameraZoom = null!;
    private bool _shouldShowTutorial;
    private EventSink? _zoomIn;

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
        if (!_shouldShowTutorial || _tutorialWasEnded.Value)
        {
            CompleteTutorial();
            return;
        }

        NaiveExperiments.Participation.SwipeTutorial.LogEvent("enabled");
        _tutorialVisuals.ShowPopup(CompleteTutorial);
    }
}
