using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The ladder in the library's order. A collection that takes no step shares the level of the one before it.</summary>
public class OldLeveling() : LevelLadder(nameof(OldLeveling))
{
    protected override void AddMainCollections(Dictionary<string, LevelInfo> levels, IEnumerable<ICollectionInfo> collections, int playerLevel)
    {
        var steps = 0;
        foreach (var collection in collections)
        {
            if (!levels.TryAdd(collection.Id, default) || IsOutsideLadder(collection)) continue;

            if (DoesCollectionAffectingUnlockLevel(collection)) steps++;
            if (steps == 0) continue;

            var level = GetStepLevel(steps - 1);
            var isAcquired = _dataAccess.GetCollectionProgress(collection.Id) is { WasAcquired: true };
            levels[collection.Id] = new LevelInfo(!isAcquired && playerLevel < level, level, !(isAcquired || collection.IsPremiumOnly));
        }
    }
}
