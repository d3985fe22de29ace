using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Services;

/// <summary>How two records relate.</summary>
public enum DifferenceEvaluation
{
    /// <summary>Each has something that the other lacks.</summary>
    MergeRequired = 0,

    /// <summary>One holds all that the other does, and more.</summary>
    ContainingData = 1,

    NoDifference = 2,

    /// <summary>Their levels are far apart: the higher one is the one to keep.</summary>
    SimilarData = 3,
}

public enum WinnerData
{
    First = 0,
    Second = 1,
    None = 2,
}

public readonly record struct EvaluationResult(DifferenceEvaluation Status, WinnerData WinnerData);

/// <summary>Compares two records, so that the player is only asked when there is a choice.</summary>
public interface ISaveDifferenceDetection : IDisposable
{
    EvaluationResult EvaluateDifference(IPlayerDataFacade firstData, IPlayerDataFacade secondData);

    [LogEvent("SaveDifferenceDetection", "Evaluation", "NoDeterminedWinnerForSmallDifference")]
    OrvaneEventSource OnNoDeterminedWinnerForSmallDifference { get; set; }
}

/// <inheritdoc cref="ISaveDifferenceDetection"/>
[AutoRegisterUseCase]
public class SaveDifferenceDetection : OrvaneUseCase, ISaveDifferenceDetection
{
    public OrvaneEventSource OnNoDeterminedWinnerForSmallDifference { get; set; } = new();

    public EvaluationResult EvaluateDifference(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        var config = GetConfig<DifferenceDetectionConfig>();
        OVL.Info($"EvaluateDifference - Limits art: {config.ArtCountLimit}, collection: {config.CollectionCountLimit},"
            + $" transactions: {config.TransactionAmountLimit}, should similarity check: {config.ShouldEnableSimilarityCheck}, level threshold: {config.LevelDifferenceThreshold}");
        if (firstData.CloudSaveID == secondData.CloudSaveID)
        {
            OVL.Info("EvaluateDifference - Save ID is the same. No difference detected.");
            return new(DifferenceEvaluation.NoDifference, WinnerData.First);
        }

        if (new DataEqualityChecker().CheckDataEquality(firstData, secondData) == EqualityCheckResult.NoDifference)
        {
            OVL.Info("EvaluateDifference - Data equality check - No difference detected.");
            return new(DifferenceEvaluation.NoDifference, WinnerData.First);
        }

        OVL.Info("EvaluateDifference - Data equality check - Possible contains detected - Checking data concluding.");
        var (isContained, winner) = CheckContainment(config, firstData, secondData);
        if (isContained && winner == WinnerData.None)
        {
            OVL.Info("EvaluateDifference - Data contains check - No difference - Winner - None.");
            OnNoDeterminedWinnerForSmallDifference.Invoke();
            return new(DifferenceEvaluation.NoDifference, WinnerData.None);
        }

        if (isContained)
        {
            OVL.Info($"EvaluateDifference - Data contains check - Data include detected - Include data - {winner} is better.");
            return new(DifferenceEvaluation.ContainingData, winner);
        }

        if (config.ShouldEnableSimilarityCheck
            && new DataSimilarityChecker(config.LevelDifferenceThreshold).CheckDataSimilarity(firstData, secondData) is { AreSimilar: true } similarity)
        {
            OVL.Info($"EvaluateDifference - data are similar won: {similarity.WinnerData}");
            return new(DifferenceEvaluation.SimilarData, similarity.WinnerData);
        }

        OVL.Info("EvaluateDifference - Data equality check - Merge required detected - Merge required.");
        return new(DifferenceEvaluation.MergeRequired, WinnerData.None);
    }

    private (bool IsContained, WinnerData Winner) CheckContainment(
        DifferenceDetectionConfig config, IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        // What has been spent is only explained by what this game asks for a purchase.
        var prices = GetConfig<EconomyConfig>();
        using var checker = new DataContainmentChecker(
            prices.CollectionPrice, prices.CollectionItemPrice, config.TransactionAmountLimit, config.ArtCountLimit, config.CollectionCountLimit);
        return checker.CheckDataContains(firstData, secondData);
    }
}
