using Orvane.Services;

namespace Orvane.Content;

/// <summary>Decides whether the player keeps the local record or the cloud's.</summary>
public interface IPlayerDataConflictResolver : IDisposable
{
    /// <param name="canRefuse">A player who is asked may want neither, and the answer is <see cref="MergeStatus.Refused"/>.</param>
    Task<ConflictResolveResult> GetResolvedConflictData(string cloudData, string localData, bool canRefuse = false);

    /// <summary>With the name of the method.</summary>
    [LogEvent("PlayerData", "ConflictResolve", "Started", ["method"])]
    OrvaneEventSource<string> OnConflictResolveStarted { get; set; }
}

/// <summary>One way to decide. The new data are the cloud's.</summary>
public interface IConflictResolver : IDisposable
{
    Task<ConflictResolveResult> GetResolvedConflictData(IPlayerDataFacade newData, IPlayerDataFacade localData, bool canRefuse);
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

    public async Task<ConflictResolveResult> GetResolvedConflictData(string cloudData, string localData, bool canRefuse = false)
    {
        OnConflictResolveStarted.Invoke(_cloudConfig.ConflictResolutionMethod.ToString());
        using var local = await Read(localData);
        using var cloud = await Read(cloudData);
        if (cloud.CloudFormatVersion > _cloudVersionChecker.CurrentCloudVersion) return new ConflictResolveResult(null, MergeStatus.IncompatibleFormatVersion);
        if (cloud.CloudSaveID == local.CloudSaveID) return new ConflictResolveResult(null, MergeStatus.NoChanges);

        // The local one last: it leaves its user id behind.
        UsingObjectScope(cloud.FinishCreating);
        UsingObjectScope(local.FinishCreating);
        await Async.DelayFrame();
        return await Async.WaitFor(UsingObjectScope(() => _conflictResolver.GetResolvedConflictData(cloud, local, canRefuse)));
    }

    private async Task<PlayerDataFacade> Read(string data)
    {
        var document = await Async.WaitFor(RecordDocument.ReadLater(data, _cloudVersionChecker.CurrentCloudVersion));
        return UsingObjectScope(() => new PlayerDataFacade(document, fullyCreated: false));
    }
}
