using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Input.Camera;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.SwipeTutorial;

/// <summary>Shows once how to swipe, when the player comes near a picture for the first time.</summary>
public sealed class SwipeTutorialManager : OrvaneSceneObject
{
    public void Initialize(CameraZoom cameraZoom, bool shouldShowTutorial) { }
}
