using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>Finds the moments at which a reward does not disturb.</summary>
public interface IRewardMomentProvider
{
    /// <summary>With the place on the screen, in pixels, of what has caused it.</summary>
    OrvaneEventSource<Vector2> OnRewardMomentOccured { get; set; }
}
