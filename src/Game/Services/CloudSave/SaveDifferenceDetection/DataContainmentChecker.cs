using Orvane.Content;

namespace Orvane.Services;

public enum ContainmentStatus
{
    NoDifference = 0,
    Contains = 1,
    NotContains = 2,
}

public readonly record struct CheckResult(ContainmentStatus Status, WinnerData WinnerData)
{
    public static CheckResult NoDifference => new(ContainmentStatus.NoDifference, WinnerData.None);
    public static CheckResult NotContains => new(ContainmentStatus.NotContains, WinnerData.None);
    public static CheckResult First => new(ContainmentStatus.Contains, WinnerData.First);
    public static CheckResult Second => new(ContainmentStatus.Contains, WinnerData.Second);
}

/// <summary>Compares one aspect of two records.</summary>
public interface ISingleContainmentCheck
{
    CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData);
}

public interface IDataContainmentChecker
{
    [LogEvent("SaveDifferenceDetection", "BigDifference", ["reason"])]
    OrvaneEventSource<string> OnBigDifferenceDetected { get; set; }

    [LogEvent("SaveDifferenceDetection", "SmallDifference", ["check"])]
    OrvaneEventSource<string> OnSmallDifferenceDetected { get; set; }
}

/// <summary>Whether one record holds all that the other one does: everything in which they differ must speak for the same.</summary>
public class DataContainmentChecker(int collectionPrice, int artPrice, int transactionAmountLimit, int artLimit, int collectionLimit)
    : OrvaneObject, IDataContainmentChecker
{
    public OrvaneEventSource<string> OnBigDifferenceDetected { get; set; } = new();
    public OrvaneEventSource<string> OnSmallDifferenceDetected { get; set; } = new();

    public (bool IsContained, WinnerData Winner) CheckDataContains(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        ISingleContainmentCheck[] chain =
        [
            new ExperienceContainmentCheck(),
            new FacebookPictureContainmentChecker(),
            new SocialInvitationContainmentChecker(),
            new ArtContainmentChecker(artLimit),
            new CollectionContainmentChecker(collectionLimit),
            new TransactionContainmentChecker(collectionPrice, artPrice, transactionAmountLimit),
        ];
        var winner = WinnerData.None;
        foreach (var check in chain)
        {
            // Whoever evaluates the reports knows the checks by these names.
            var name = "Orvane.Pelmora.BusinessLogic.SaveDifferenceDetection.Logic.ConcludingChainCheck.Implementations." + check.GetType().Name;
            var result = check.Check(firstData, secondData);
            switch (result.Status)
            {
                case ContainmentStatus.NoDifference:
                    OVL.Info($"Evaluate contains - No difference found by: {name}");
                    break;
                case ContainmentStatus.NotContains:
                    OnBigDifferenceDetected.Invoke("big difference in " + name);
                    OVL.Info($"Evaluate don't contains - not included data found in {name}");
                    return (false, WinnerData.None);
                default:
                    OnSmallDifferenceDetected.Invoke(name);
                    if (winner == WinnerData.None)
                    {
                        OVL.Info($"Evaluate contains - {name} determined {result.WinnerData} as superior data.");
                        winner = result.WinnerData;
                    }
                    else if (winner == result.WinnerData)
                    {
                        OVL.Info($"Evaluate contains - {name} is the same as previous winner");
                    }
                    else
                    {
                        OVL.Info($"Evaluate Difference - Difference in multiple values found in {name}");
                        OnBigDifferenceDetected.Invoke("multiple small differences in " + name);
                        return (false, WinnerData.None);
                    }

                    break;
            }
        }

        OVL.Info($"Evaluate contains - All checks passed - {winner} is superior data.");
        return (true, winner);
    }
}
