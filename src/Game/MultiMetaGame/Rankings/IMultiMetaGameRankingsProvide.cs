namespace Orvane.MultiMetaGame;

/// <summary>For each level, the share and the number of the players who have reached it.</summary>
public readonly record struct MarowenRankings(
    int CurrentLevel, IReadOnlyDictionary<int, float> RankingsPercentage, IReadOnlyDictionary<int, int> RankingsUsersCount);

public interface IMultiMetaGameRankingsProvide : IMultiMetaGameAccess
{
    OrvaneEventSource OnRankingsChanged { get; set; }

    MarowenRankings GetRankings();
}
