using Orvane.Framework;

namespace Orvane.Content;

/// <summary>Decides whether the player keeps the local record or the cloud's.</summary>
public interface IPlayerDataConflictResolver : IDisposable
{
    Task<ConflictResolveResult> GetResolvedConflictData(string cloudData, string localData);

    /// <summary>With the name of the method.</summary>
    [LogEvent("PlayerData", "ConflictResolve", "Started", ["method"])]
    OrvaneEventSource<string> OnConflictResolveStarted { get; set; }
}

/// <summary>One way to decide. The new data are the cloud's.</summary>
public interface IConflictResolver : IDisposable
{
    Task<ConflictResolveResult> GetResolvedConflictData(IPlayerDataFacade newData, IPlayerDataFacade localData);
}

/// <inheritdoc cref="IPlayerDataConflictResolver"/>
[AutoRegisterUseCase]
public class ConflictResolverFacade : OrvaneUseCase, IPlayerDataConflictResolver
{
    [Inject] private readonly ICloudVersionChecker _cloudVersionChecker = null!;
    [Inject] private readonly CloudConfig _cloudConfig;
    [AutoDispose] private readonly IConflictResolver _conflictResolver;

    public ConflictResolverFacade() => _conflictResolver = _cloudConfig.ConflictResolutionMethod switch
    {
        ConflictResolveMethod.AutomaticLevelBased => new LevelBasedConflictResolver(),
        ConflictResolveMethod.Manual => new ManualConflictResolver(),
        var method => throw new NotImplementedException($"Nobody knows how to resolve a conflict by {method}."),
    };

    public OrvaneEventSource<string> OnConflictResolveStarted { get; set; } = new();

    public async Task<ConflictResolveResult> GetResolvedConflictData(string cloudData, string localData)
    {
        OnConflictResolveStarted.Invoke(_cloudConfig.ConflictResolutionMethod.ToString());
        using var local = new PlayerDataFacade(localData, fullyCreated: false);
        using var cloud = new PlayerDataFacade(cloudData, fullyCreated: false);
        if (cloud.CloudFormatVersion > _cloudVersionChecker.CurrentCloudVersion) return new ConflictResolveResult(null, MergeStatus.IncompatibleFormatVersion);
        if (cloud.CloudSaveID == local.CloudSaveID) return new ConflictResolveResult(null, MergeStatus.NoChanges);

        // The local one last: it leaves its user id behind.
        cloud.FinishCreating();
        local.FinishCreating();
        return await Async.WaitFor(_conflictResolver.GetResolvedConflictData(cloud, local));
    }
}
