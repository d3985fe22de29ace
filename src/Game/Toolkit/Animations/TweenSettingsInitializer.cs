using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Makes room for the animations of a busy screen, so that none has to wait for that.</summary>
public sealed class TweenSettingsInitializer : OrvaneSceneObject
{
    private const int TweensCapacity = 400;
    private const int SequencesCapacity = 100;

    public new void Initialize() => Tweens.Reserve(TweensCapacity + SequencesCapacity);
}
