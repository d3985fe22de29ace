using Orvane.Content;

namespace Orvane.Services;

public readonly record struct SimilarityCheckResult(bool AreSimilar, WinnerData WinnerData);

/// <summary>Whether the levels of two records are so far apart that the higher one is surely the one to keep.</summary>
public class DataSimilarityChecker(int configLevelDifferenceThreshold)
{
    public SimilarityCheckResult CheckDataSimilarity(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        var difference = firstData.PlayerLevel - secondData.PlayerLevel;
        if (Math.Abs(difference) < configLevelDifferenceThreshold) return new(false, WinnerData.None);

        return new(true, difference > 0 ? WinnerData.First : WinnerData.Second);
    }
}
