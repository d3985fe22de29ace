using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Calculates both ladders, reports where they differ, and answers from one of them.</summary>
public class NewVsOldLeveling : OrvaneObject, ILeveling
{
    [Inject] private readonly IContentDBController _contentDBController = null!;
    [AutoDispose] private readonly OldLeveling oldLadder = new();
    [AutoDispose] private readonly Leveling newLadder = new();
    [AutoDispose] private readonly ILevelingComparer _comparer;
    private readonly bool _useNew;

    public NewVsOldLeveling(bool useNew)
    {
        _useNew = useNew;
        _comparer = CreateUseCase<ILevelingComparer>();
    }

    [LogEvent("Migration", "Leveling", "DifferenceDetected", ["issue"])]
    public OrvaneEventSource<string> OnDifferenceDetected { get; set; } = new();

    [LogEvent("Migration", "Leveling", "StepInUse", ["name"])]
    public OrvaneEventSource<string> OnStepUsed { get; set; } = new();

    public void CalculateUnlockLevels()
    {
        OnStepUsed.Invoke($"LevelingCompare_New_{_useNew}");
        oldLadder.CalculateUnlockLevels();
        newLadder.CalculateUnlockLevels();

        var content = _contentDBController.Content.Visible;
        if (content.DailyCollections.Any(Differs)) OnDifferenceDetected.Invoke("DailyNotEqual");
        if (content.NormalAndEventCollections.Any(Differs)) OnDifferenceDetected.Invoke("NormalNotEqual");
    }

    public int GetUnlockLevel(string collectionId) => GetLevelInfo(collectionId).UnlockLevel;

    public LevelInfo GetLevelInfo(string collectionId) => _useNew ? newLadder.GetLevelInfo(collectionId) : oldLadder.GetLevelInfo(collectionId);

    private bool Differs(ICollectionInfo collection)
    {
        var (oldInfo, newInfo) = (oldLadder.GetLevelInfo(collection.Id), newLadder.GetLevelInfo(collection.Id));
        return oldInfo != newInfo && _comparer.AreDifferent(collection.IsPremiumOnly, collection.IsUnlockedOnStart(), oldInfo, newInfo);
    }
}

/// <summary>Tells the differences of the two ladders that a player would notice.</summary>
public interface ILevelingComparer : IDisposable
{
    bool AreDifferent(bool isPremiumOnly, bool isUnlockedOnStart, LevelInfo oldInfo, LevelInfo newInfo);
}

/// <inheritdoc cref="ILevelingComparer"/>
[AutoRegisterUseCase]
public class LevelingComparer : OrvaneUseCase, ILevelingComparer
{
    public bool AreDifferent(bool isPremiumOnly, bool isUnlockedOnStart, LevelInfo oldInfo, LevelInfo newInfo)
    {
        if (oldInfo.IsLockedByLevel != newInfo.IsLockedByLevel) return true;
        if (isUnlockedOnStart) return false;
        if (oldInfo.IsLockedByLevel && oldInfo.UnlockLevel != newInfo.UnlockLevel) return true;

        return !isPremiumOnly && oldInfo.CanBeUnlockedByLevel != newInfo.CanBeUnlockedByLevel;
    }
}
