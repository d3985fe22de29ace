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

/// <summary>The points for an art: those that come anyway, and those that come with a video.</summary>
public readonly record struct LotusesRewardsInfo(int FreeCount, int ForRewardedVideoCount);

public interface IMultiMetaLotusesPerArtProvider : IDisposable
{
    LotusesRewardsInfo GetRewardForArt(string artId);
}
