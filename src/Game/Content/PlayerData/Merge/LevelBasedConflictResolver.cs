namespace Orvane.Content;

/// <summary>Keeps the record with the higher level, or with more experience on the same one. Otherwise the local one stays.</summary>
public class LevelBasedConflictResolver : OrvaneObject, IConflictResolver
{
    public async Task<ConflictResolveResult> GetResolvedConflictData(IPlayerDataFacade newData, IPlayerDataFacade localData, bool canRefuse)
    {
        var isCloudBetter = (newData.PlayerLevel, newData.PlayerExp).CompareTo((localData.PlayerLevel, localData.PlayerExp)) > 0;
        var data = await Async.WaitFor((isCloudBetter ? newData : localData).GetDataToSaveLater());
        return new ConflictResolveResult(data, isCloudBetter ? MergeStatus.ChangesApplied : MergeStatus.NoChanges);
    }
}
