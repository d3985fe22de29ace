using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Lets stars burst from the edge of a round play button.</summary>
public sealed class PreviewAnimationEventsListener : OrvaneSceneObject
{
    [Field] private Node playButton = null!;

    public void SpawnStartOnPlayCircleEdge() =>
        Burst.FromSphereEdge(ParticleType.WhiteStar, ParticlePresetType.WhiteStartAroundPlayCircle, playButton.Position, radius: 30, new RandomInt(30, 30));
}
