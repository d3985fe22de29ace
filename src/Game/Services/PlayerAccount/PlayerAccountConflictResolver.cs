using Orvane.Content;

namespace Orvane.Services;

/// <summary>Chooses between two players to whom this device's credentials lead: the one that has a record, or the better record.</summary>
public interface IPlayerAccountConflictResolver : IDisposable
{
    /// <summary>
    /// False after a choice for which the new player's record could not be fetched or understood. Its credentials must then stay
    /// with it, for they may be the only way to that record.
    /// </summary>
    bool HasReadNewPlayer { get; }

    /// <param name="canRefuse">The new player was met through a sign-in alone.</param>
    /// <param name="isKept">The record of this device waits in the cloud for whoever has played here so far: there is nothing to choose.</param>
    /// <returns>One of the two.</returns>
    Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer, bool canRefuse, bool isKept);
}

/// <inheritdoc cref="IPlayerAccountConflictResolver"/>
[AutoRegisterUseCase]
[LogModule("PLAYER_ACCOUNT")]
public class PlayerAccountConflictResolver : OrvaneUseCase, IPlayerAccountConflictResolver
{
    [Inject] private readonly IOrvaneCloudStorageFactory _orvaneCloudStorageFactory = null!;

    public bool HasReadNewPlayer { get; private set; }

    public async Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer, bool canRefuse, bool isKept)
    {
        OVL.Debug("Resolving player account conflict");
        var ofNew = await Read(newPlayer);
        var ofCurrent = await Read(currentPlayer);
        HasReadNewPlayer = ofNew.Status != OrvaneCloudLoadStatus.Error;
        var isEmpty = ofNew.Status == OrvaneCloudLoadStatus.EmptyData;
        // Whoever signs in may have played only others of the games so far.
        if (!HasReadNewPlayer || isEmpty && !canRefuse) return currentPlayer;

        // This device may know more than the cloud, which hears of it once a minute, or may be out of reach.
        var records = GetDependency<IPlayerDataManager>();
        await Async.WaitFor(records.SaveLocalDataLater());
        var finishedArts = records.PlayerData.CountFinishedArts();
        var ofDevice = await Async.WaitFor(records.GetLocalDataLater());
        using var resolver = UsingObjectScope(CreateUseCase<IPlayerDataConflictResolver>);
        var status = isEmpty ? MergeStatus.NoChanges
            : isKept ? MergeStatus.ChangesApplied
            : (await Async.WaitFor(resolver.GetResolvedConflictData(ofNew.Data!, ofDevice, canRefuse))).Status;

        // An account's player has friends, a name and a journey, of which no record tells: who signs in becomes that player either way.
        var bringsRecordAlong = ofCurrent.Status == OrvaneCloudLoadStatus.EmptyData || canRefuse && status == MergeStatus.NoChanges;
        if (status == MergeStatus.Refused || status != MergeStatus.ChangesApplied && !bringsRecordAlong)
        {
            HasReadNewPlayer = status is MergeStatus.NoChanges or MergeStatus.Refused;
            return currentPlayer;
        }

        (status == MergeStatus.ChangesApplied ? new PreferredRecord(newPlayer.Id, finishedArts) : PreferredRecord.Neither(newPlayer.Id)).Keep();
        // The program may have ended right after another answer, which then counts no more.
        using var settled = CreateUseCase<IRepeatLoadRequestPrevention>();
        settled.StoreLastRequest(status == MergeStatus.NoChanges && !isEmpty ? ofNew.Data! : "");
        return newPlayer;
    }

    private async Task<OrvaneCloudLoadResult> Read(PlayerAuthorizationId player)
    {
        using var storage = _orvaneCloudStorageFactory.CreateOrvaneCloudStorage(player, isOnlyLooking: true);
        var result = await Async.WaitFor(storage.Load());
        OVL.Debug($"Loaded data for player {player.Id} with result {result.Status}");
        return result;
    }
}
