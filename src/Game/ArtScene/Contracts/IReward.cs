using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>Something to give while the player works on an art.</summary>
public interface IReward
{
    bool IsReady();
    void Grant(Vector2 positionOnScreenInPixels);
}
