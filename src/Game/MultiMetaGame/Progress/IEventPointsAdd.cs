using System.Numerics;

namespace Orvane.MultiMetaGame;

/// <summary>Grants points of the journey. Lotuses fly from a point of the screen.</summary>
public interface IEventPointsAdd : IDisposable
{
    OrvaneEventSource OnResourceAnimationStarted { get; set; }

    void AddPoints(int points);
    void AddPointsWithAnimation(int points, Vector2 startPosition, bool useDelay);

    /// <summary>Grants nothing.</summary>
    void RunOnlyAnimation(int points, Vector2 startPosition, bool useDelay);
}
