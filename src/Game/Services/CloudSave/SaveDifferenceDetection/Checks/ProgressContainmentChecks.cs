using Orvane.Content;

namespace Orvane.Services;

public class ArtContainmentChecker(int artLimit) : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        var first = firstData.ArtProgressPersistentInfos.Where(art => !art.IsDefault).ToList();
        var second = secondData.ArtProgressPersistentInfos.Where(art => !art.IsDefault).ToList();
        var firstSuperior = SuperiorRecords.Count(first, second, KeyOf, IsCoveredBy);
        var secondSuperior = SuperiorRecords.Count(second, first, KeyOf, IsCoveredBy);
        OVL.Info((object)($"EvaluateDifference - ArtContainmentChecker - firstDataArtThatAreSuperiorToSecondData: {firstSuperior}, "
            + $"secondDataArtsThatAreSuperiorToFirstData: {secondSuperior}"));
        return SuperiorRecords.Conclude(firstSuperior, secondSuperior, artLimit);

        static (string, string) KeyOf(IArtProgressPersistentInfo art) => (art.ArtCollectionId, art.ArtId);
        static bool IsCoveredBy(IArtProgressPersistentInfo art, IArtProgressPersistentInfo other) =>
            other.IsEqual(art) || UpgradeCheckerHelper.IsUpgradeOf(other, art);
    }
}

public class CollectionContainmentChecker(int collectionsLimit) : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData)
    {
        var first = firstData.CollectionProgressPersistentInfo.Where(collection => !collection.IsDefault).ToList();
        var second = secondData.CollectionProgressPersistentInfo.Where(collection => !collection.IsDefault).ToList();
        var firstSuperior = SuperiorRecords.Count(first, second, collection => collection.CollectionID, IsCoveredBy);
        var secondSuperior = SuperiorRecords.Count(second, first, collection => collection.CollectionID, IsCoveredBy);
        OVL.Info((object)($"EvaluateDifference - CollectionContainmentChecker - firstDataCollectionsThatAreSuperiorToSecondData: {firstSuperior}, "
            + $"secondDataCollectionsThatAreSuperiorToFirstData: {secondSuperior}"));
        return SuperiorRecords.Conclude(firstSuperior, secondSuperior, collectionsLimit);

        static bool IsCoveredBy(ICollectionProgressPersistentInfo collection, ICollectionProgressPersistentInfo other) =>
            other.IsEqual(collection) || UpgradeCheckerHelper.IsUpgradeOf(other, collection);
    }
}

/// <summary>Records in which one save is ahead of the other.</summary>
internal static class SuperiorRecords
{
    public static int Count<T, TKey>(List<T> records, List<T> others, Func<T, TKey> keyOf, Func<T, T, bool> isCoveredBy) where TKey : IEquatable<TKey>
    {
        // Most records of one player's two saves stand at the same place in both, and need no looking up.
        var moved = records.Where((record, place) =>
            place >= others.Count || !keyOf(record).Equals(keyOf(others[place])) || !isCoveredBy(record, others[place])).ToList();
        if (moved.Count == 0) return 0;

        Dictionary<TKey, T> matches = new(others.Count);
        foreach (var other in others) matches.TryAdd(keyOf(other), other);
        return moved.Count(record => !matches.TryGetValue(keyOf(record), out var match) || !isCoveredBy(record, match));
    }

    public static CheckResult Conclude(int firstSuperior, int secondSuperior, int limit) => (firstSuperior, secondSuperior) switch
    {
        (0, 0) => CheckResult.NoDifference,
        (0, _) => secondSuperior > limit ? CheckResult.NotContains : CheckResult.Second,
        (_, 0) => firstSuperior > limit ? CheckResult.NotContains : CheckResult.First,
        _ => CheckResult.NotContains,
    };
}

/// <summary>Whether a record has lost nothing that an older one had, and gained something.</summary>
public static class UpgradeCheckerHelper
{
    public static bool IsUpgradeOf(IArtProgressPersistentInfo toCheck, IArtProgressPersistentInfo basic)
    {
        var hasSameProgress = MathMethods.Approximately(toCheck.NormalizedProgress, basic.NormalizedProgress);
        if (!hasSameProgress && toCheck.NormalizedProgress < basic.NormalizedProgress) return false;

        return HasOnlyGained(
            !hasSameProgress,
            (toCheck.WasClaimed, basic.WasClaimed),
            (toCheck.WasFinished, basic.WasFinished),
            (toCheck.WasUnlockedByAd, basic.WasUnlockedByAd),
            (toCheck.WasBought, basic.WasBought),
            (toCheck.WasGiven, basic.WasGiven));
    }

    public static bool IsUpgradeOf(ICollectionProgressPersistentInfo toCheck, ICollectionProgressPersistentInfo basic) =>
        HasOnlyGained(
            false,
            (toCheck.WasBought, basic.WasBought),
            (toCheck.WasGiven, basic.WasGiven),
            (toCheck.WasUnlockedByLevel, basic.WasUnlockedByLevel));

    private static bool HasOnlyGained(bool hasGained, params ReadOnlySpan<(bool New, bool Old)> flags)
    {
        foreach (var (isNew, isOld) in flags)
        {
            if (isOld && !isNew) return false;
            hasGained |= isNew && !isOld;
        }

        return hasGained;
    }
}
