using Orvane.Content;

namespace Orvane.Services;

public enum EqualityCheckResult
{
    MergeRequired = 0,
    NoDifference = 1,
    PossibleContainment = 2,
}

/// <summary>Whether two records say the same, apart from who saved them and when.</summary>
public class DataEqualityChecker
{
    public EqualityCheckResult CheckDataEquality(IPlayerDataFacade firstData, IPlayerDataFacade secondData) =>
        AreEqual(firstData, secondData) ? EqualityCheckResult.NoDifference : EqualityCheckResult.PossibleContainment;

    private static bool AreEqual(IPlayerDataFacade a, IPlayerDataFacade b) =>
        a.UserID == b.UserID
        && a.ExperimentVariation == b.ExperimentVariation
        && a.UserCountryTier.Tier == b.UserCountryTier.Tier
        && a.UserCountryTier.EconomyVersion == b.UserCountryTier.EconomyVersion
        && a.HasUsedSocialInvitation == b.HasUsedSocialInvitation
        && a.PlayerLevel == b.PlayerLevel
        && a.PlayerExp == b.PlayerExp
        && a.WasFacebookPictureGranted == b.WasFacebookPictureGranted
        && HaveEqual(a.ArtProgressPersistentInfos.Where(art => !art.IsDefault), b.ArtProgressPersistentInfos.Where(art => !art.IsDefault),
            art => (art.ArtCollectionId, art.ArtId), (first, second) => first.IsEqual(second))
        && HaveEqual(a.CollectionProgressPersistentInfo.Where(collection => !collection.IsDefault), b.CollectionProgressPersistentInfo.Where(collection => !collection.IsDefault),
            collection => collection.CollectionID, (first, second) => first.IsEqual(second))
        && HaveEqual(a.PremiumCurrencyTransactions, b.PremiumCurrencyTransactions,
            transaction => transaction.Guid, (first, second) => first.Amount == second.Amount);

    /// <summary>Each element of the one list has its own equal one in the other, in whatever order.</summary>
    private static bool HaveEqual<T, TKey>(IEnumerable<T> first, IEnumerable<T> second, Func<T, TKey> keyOf, Func<T, T, bool> areEqual)
        where TKey : IEquatable<TKey>
    {
        var (these, those) = (first.ToList(), second.ToList());
        if (these.Count != those.Count) return false;

        // Two saves of one player begin alike, often for thousands of arts: only the rest needs looking up.
        var alike = 0;
        while (alike < these.Count && keyOf(these[alike]).Equals(keyOf(those[alike])) && areEqual(these[alike], those[alike])) alike++;

        Dictionary<TKey, Queue<T>> left = [];
        foreach (var element in those.Skip(alike))
        {
            if (!left.TryGetValue(keyOf(element), out var sameKey)) left[keyOf(element)] = sameKey = new Queue<T>();
            sameKey.Enqueue(element);
        }

        return these.Skip(alike).All(element =>
            left.TryGetValue(keyOf(element), out var sameKey) && sameKey.TryDequeue(out var match) && areEqual(element, match));
    }
}
