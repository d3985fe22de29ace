/*
 * Passes the pixel position of a reward from the gameplay to the listeners of
 * OnRewardMomentOccured, raising the event within Notify and keeping no position.
 */
using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>The gameplay's side of <see cref="IRewardMomentProvider"/>.</summary>
public interface IRewardMomentNotifier
{
    void Notify(Vector2 positionInPixels);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class RewardMomentConnector : OrvaneObject, IRewardMomentProvider, IRewardMomentNotifier
{
    public OrvaneEventSource<Vector2> OnRewardMomentOccured { get; set; } = new();

    public void Notify(Vector2 positionInPixels) => OnRewardMomentOccured.Invoke(positionInPixels);
}
