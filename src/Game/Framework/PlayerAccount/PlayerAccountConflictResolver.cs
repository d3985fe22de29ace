using Orvane.Content;

namespace Orvane.Framework;

/// <summary>Chooses between two players to whom this device's credentials lead: the one that has a record, or the better record.</summary>
public interface IPlayerAccountConflictResolver : IDisposable
{
    /// <summary>
    /// False after a choice for which the new player's record could not be fetched or understood. Its credentials must then stay
    /// with it, for they may be the only way to that record.
    /// </summary>
    bool HasReadNewPlayer { get; }

    /// <returns>One of the two.</returns>
    Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer);
}

/// <inheritdoc cref="IPlayerAccountConflictResolver"/>
[AutoRegisterUseCase]
[LogModule("PLAYER_ACCOUNT")]
public class PlayerAccountConflictResolver : OrvaneUseCase, IPlayerAccountConflictResolver
{
    [Inject] private readonly IOrvaneCloudStorageFactory _orvaneCloudStorageFactory = null!;

    public bool HasReadNewPlayer { get; private set; }

    public async Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer)
    {
        OVL.Debug("Resolving player account conflict");
        var ofNew = await Read(newPlayer);
        var ofCurrent = await Read(currentPlayer);
        HasReadNewPlayer = ofNew.Status != OrvaneCloudLoadStatus.Error;
        if (!HasData(ofNew)) return currentPlayer;
        if (!HasData(ofCurrent)) return newPlayer;

        using var resolver = UsingObjectScope(CreateUseCase<IPlayerDataConflictResolver>);
        var result = await Async.WaitFor(resolver.GetResolvedConflictData(ofNew.Data!, ofCurrent.Data!));
        HasReadNewPlayer = result.Status is MergeStatus.ChangesApplied or MergeStatus.NoChanges;
        return result.Status == MergeStatus.ChangesApplied ? newPlayer : currentPlayer;
    }

    private static bool HasData(OrvaneCloudLoadResult result) =>
        result.Status is OrvaneCloudLoadStatus.NewDataLoaded or OrvaneCloudLoadStatus.CurrentDataUpToDate;

    private async Task<OrvaneCloudLoadResult> Read(PlayerAuthorizationId player)
    {
        using var storage = _orvaneCloudStorageFactory.CreateOrvaneCloudStorage(player, isOnlyLooking: true);
        var result = await Async.WaitFor(storage.Load());
        OVL.Debug($"Loaded data for player {player.Id} with result {result.Status}");
        return result;
    }
}
