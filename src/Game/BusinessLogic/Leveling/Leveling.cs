using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The ladder that remembers what levels have opened, so that a change of the library locks nothing again.</summary>
public class Leveling() : LevelLadder(nameof(Leveling))
{
    [Inject] private readonly IHistoricalOrderProvider _historicalOrderProvider = null!;

    protected override void AddMainCollections(Dictionary<string, LevelInfo> levels, IEnumerable<ICollectionInfo> collections, int playerLevel)
    {
        var sequence = collections.ToList();
        if (!sequence.Exists(collection => _dataAccess.GetCollectionProgress(collection.Id) is { UnlockOrder: >= 0 }))
            sequence = _historicalOrderProvider.Sort(sequence, collection => collection.Id);

        var steps = sequence.Count(collection =>
            _dataAccess.GetCollectionProgress(collection.Id) is { WasUnlockedByLevel: true } && DoesCollectionAffectingUnlockLevel(collection));
        var level = GetStepLevel(steps - 1);
        foreach (var collection in sequence)
        {
            if (!levels.TryAdd(collection.Id, default) || IsOutsideLadder(collection)) continue;

            var progress = _dataAccess.GetCollectionProgress(collection.Id);
            if (progress is { WasAcquired: true } or { WasUnlockedByLevel: true })
            {
                levels[collection.Id] = new LevelInfo(false, 0, !(progress.WasAcquired || collection.IsPremiumOrUnlockedOnStart));
            }
            else if (!collection.IsPremiumOrUnlockedOnStart)
            {
                level = GetStepLevel(steps++);
                levels[collection.Id] = new LevelInfo(playerLevel < level, level, !collection.IsPremiumOnly);
            }
            else if (steps > 0)
            {
                levels[collection.Id] = new LevelInfo(playerLevel < level, playerLevel < level ? level : 0, !collection.IsPremiumOnly);
            }
        }
    }
}
