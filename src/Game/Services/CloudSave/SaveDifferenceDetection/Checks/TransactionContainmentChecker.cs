using Orvane.Content;

namespace Orvane.Services;

/// <summary>One save may only have more transactions than the other when everything that was spent has bought something.</summary>
public class TransactionContainmentChecker(int collectionPrice, int artPrice, int transactionAmountLimit) : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        var onlyFirst = GetExtraTransactions(firstData, secondData);
        var onlySecond = GetExtraTransactions(secondData, firstData);
        return (onlyFirst.Count, onlySecond.Count) switch
        {
            (0, 0) => CheckResult.NoDifference,
            (_, 0) => IsExplained(onlyFirst, firstData, secondData) ? CheckResult.First : CheckResult.NotContains,
            (0, _) => IsExplained(onlySecond, secondData, firstData) ? CheckResult.Second : CheckResult.NotContains,
            _ => CheckResult.NotContains,
        };
    }

    private static List<int> GetExtraTransactions(IPlayerDataFacade data, IPlayerDataFacade other)
    {
        var known = other.PremiumCurrencyTransactions.Select(transaction => transaction.Guid).ToHashSet();
        return [.. data.PremiumCurrencyTransactions.Where(transaction => !known.Contains(transaction.Guid)).Select(transaction => transaction.Amount)];
    }

    private bool IsExplained(List<int> extraAmounts, IPlayerDataFacade bigger, IPlayerDataFacade smaller)
    {
        if (extraAmounts.Sum(amount => Math.Abs((long)amount)) >= transactionAmountLimit) return false;

        var newCollections = BoughtCollections(bigger).Except(BoughtCollections(smaller)).ToHashSet();
        var newArtsAlone = BoughtArts(bigger).Except(BoughtArts(smaller)).Count(art => !newCollections.Contains(art.CollectionId));
        var paidCollections = extraAmounts.Count(amount => amount == -collectionPrice);
        var paidArts = extraAmounts.Count(amount => amount == -artPrice);
        return paidCollections == newCollections.Count && paidArts == newArtsAlone && paidCollections + paidArts == extraAmounts.Count(amount => amount < 0);
    }

    private static IEnumerable<string> BoughtCollections(IPlayerDataFacade data) =>
        data.CollectionProgressPersistentInfo.Where(collection => collection.WasBought).Select(collection => collection.CollectionID);

    private static IEnumerable<(string CollectionId, string ArtId)> BoughtArts(IPlayerDataFacade data) =>
        data.ArtProgressPersistentInfos.Where(art => art.WasBought).Select(art => (art.ArtCollectionId, art.ArtId));
}
