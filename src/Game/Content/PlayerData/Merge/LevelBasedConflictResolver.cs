namespace Orvane.Content;

/// <summary>Keeps the record with the higher level, or with more experience on the same one. Otherwise the local one stays.</summary>
public class LevelBasedConflictResolver : OrvaneObject, IConflictResolver
{
    public Task<ConflictResolveResult> GetResolvedConflictData(IPlayerDataFacade newData, IPlayerDataFacade localData)
    {
        var isCloudBetter = (newData.PlayerLevel, newData.PlayerExp).CompareTo((localData.PlayerLevel, localData.PlayerExp)) > 0;
        return Task.FromResult(isCloudBetter
            ? new ConflictResolveResult(newData.GetDataToSave(), MergeStatus.ChangesApplied)
            : new ConflictResolveResult(localData.GetDataToSave(), MergeStatus.NoChanges));
    }
}
