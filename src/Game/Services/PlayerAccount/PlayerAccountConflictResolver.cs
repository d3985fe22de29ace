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

    /// <summary>The player was asked, and wants to be signed out again.</summary>
    bool WasRefused { get; }

    /// <param name="canRefuse">The new player was met through a sign-in alone.</param>
    /// <returns>One of the two.</returns>
    Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer, bool canRefuse);
}

/// <inheritdoc cref="IPlayerAccountConflictResolver"/>
[AutoRegisterUseCase]
[LogModule("PLAYER_ACCOUNT")]
public class PlayerAccountConflictResolver : OrvaneUseCase, IPlayerAccountConflictResolver
{
    [Inject] private readonly IOrvaneCloudStorageFactory _orvaneCloudStorageFactory = null!;

    public bool HasReadNewPlayer { get; private set; }
    public bool WasRefused { get; private set; }

    public async Task<PlayerAuthorizationId> ChoosePlayerId(PlayerAuthorizationId currentPlayer, PlayerAuthorizationId newPlayer, bool canRefuse)
    {
        OVL.Debug("Resolving player account conflict");
        var ofNew = await Read(newPlayer);
        var ofCurrent = await Read(currentPlayer);
        HasReadNewPlayer = ofNew.Status != OrvaneCloudLoadStatus.Error;
        if (!HasData(ofNew)) return currentPlayer;

        // This device may know more than the cloud, which hears of it once a minute, or may be out of reach.
        var records = GetDependency<IPlayerDataManager>();
        await Async.WaitFor(records.SaveLocalDataLater());
        var finishedArts = records.PlayerData.CountFinishedArts();
        var ofDevice = await Async.WaitFor(records.GetLocalDataLater());
        using var resolver = UsingObjectScope(CreateUseCase<IPlayerDataConflictResolver>);
        var result = await Async.WaitFor(resolver.GetResolvedConflictData(ofNew.Data!, ofDevice, canRefuse));
        WasRefused = result.Status == MergeStatus.Refused;
        if (result.Status == MergeStatus.ChangesApplied)
        {
            new PreferredRecord(newPlayer.Id, finishedArts).Keep();
            return newPlayer;
        }

        // An account's player has friends, a name and a journey, of which no record tells: who signs in becomes that player either way.
        var bringsRecordAlong = ofCurrent.Status == OrvaneCloudLoadStatus.EmptyData || canRefuse && result.Status == MergeStatus.NoChanges;
        if (WasRefused || !bringsRecordAlong)
        {
            HasReadNewPlayer = result.Status == MergeStatus.NoChanges;
            return currentPlayer;
        }

        PreferredRecord.Neither(newPlayer.Id).Keep();
        if (result.Status != MergeStatus.NoChanges) return newPlayer;

        using var settled = CreateUseCase<IRepeatLoadRequestPrevention>();
        settled.StoreLastRequest(ofNew.Data!);
        return newPlayer;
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
