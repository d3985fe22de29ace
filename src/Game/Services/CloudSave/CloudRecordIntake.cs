using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Brings one record of the cloud into the local one, a step a frame.</summary>
/// <param name="owner">Whose it is: one that comes late may be that of an earlier player.</param>
public class CloudRecordIntake(string owner) : OrvaneObject
{
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly IPlayerDataManager playerDataManager = null!;
    [Inject] private readonly ICloudVersionChecker cloudVersionChecker = null!;

    private int FinishedArts => playerDataManager.PlayerData.CountFinishedArts();

    /// <summary>Keeps the better of the two records, or the one that the player chooses.</summary>
    /// <param name="agreed">The fingerprint of the record with which the two were last in step.</param>
    public async Task<MergeStatus> Merge(string cloudData, string agreed)
    {
        while (true)
        {
            var finishedBefore = FinishedArts;
            await Async.WaitFor(playerDataManager.SaveLocalDataLater());
            var savedBefore = playerDataManager.GetLastTimeOfSavingLocalData();
            var localData = await Async.WaitFor(playerDataManager.GetLocalDataLater());
            if (await Async.WaitFor(Jobs.Run(() => HasGrownFrom(localData, agreed, cloudData))))
            {
                var grown = await Read(cloudData);
                await Async.WaitFor(playerDataManager.SaveLocalDataLater());
                if (playerDataManager.GetLastTimeOfSavingLocalData() == savedBefore)
                {
                    // A record of some time ago takes what was begun anew here for the other computer's.
                    if (!Preferences.AreEarlier) ForgetBoardsBegunAnew(grown);
                    return await Become(grown, keepsGifts: true);
                }

                // Something has been done meanwhile. At a start that is what a killed run had left behind.
                continue;
            }

            var result = await Async.WaitFor(playerDataManager.MergeNewDataToLocalData(localData, cloudData));
            if (result.Status != MergeStatus.ChangesApplied) return result.Status;

            // A picture that was finished meanwhile had no part in the decision.
            var chosen = await Read(result.Data!);
            if (FinishedArts == finishedBefore) return await Become(chosen);
        }
    }

    /// <summary>Takes the record as it is, unless a newer version of the game has written it.</summary>
    public async Task<MergeStatus> Replace(string cloudData)
    {
        if (cloudData.IsNullOrEmpty()) throw new OrvaneCloudException("The record is empty.");

        var document = await Read(cloudData);
        return PlayerData.FormatOf(document.Json) > cloudVersionChecker.CurrentCloudVersion ? MergeStatus.IncompatibleFormatVersion : await Become(document);
    }

    /// <summary>Nothing was done here since the two were in step, and no finished picture would go: there is nothing to choose.</summary>
    private static bool HasGrownFrom(string localData, string agreed, string cloudData)
    {
        if (agreed.Length == 0 || PlayerData.FingerprintOf(localData) != agreed) return false;

        var (local, cloud) = (new RecordDocument(localData), new RecordDocument(cloudData));
        return PlayerData.FormatOf(cloud.Json) == PlayerData.FormatOf(local.Json) && !FinishedIn(local).Except(FinishedIn(cloud)).Any();

        static IEnumerable<(string, string)> FinishedIn(RecordDocument record) =>
            record.Arts.Where(art => art.WasFinished).Select(art => (art.ArtCollectionId, art.ArtId));
    }

    private Task<RecordDocument> Read(string data) => Async.WaitFor(RecordDocument.ReadLater(data, cloudVersionChecker.CurrentCloudVersion));

    private async Task<MergeStatus> Become(RecordDocument document, bool keepsGifts = false)
    {
        playerDataManager.SetNewData(document, keepsGifts);
        // A kill must not part the record from its boards.
        if (owner == playerAccountProvider.PlayerId.Id && PlayerBoards.TakeUp(owner)) playerDataManager.SaveLocalData();
        OVL.Debug("Cloud loaded");
        await Async.DelayFrame();
        await Async.WaitFor(playerDataManager.SaveLocalDataLater());
        return MergeStatus.ChangesApplied;
    }

    /// <summary>
    /// What was finished here and is begun anew on the other computer: at the first look the full board would finish it once more, and take
    /// the new work back. As long as the old record is the stored one, it is shown as finished also without its board.
    /// </summary>
    private void ForgetBoardsBegunAnew(RecordDocument document)
    {
        var finishes = playerDataManager.PlayerData.ArtProgressPersistentInfos.Where(art => art.IsFinished && art.ArtFinishedTimeInMillis is not null)
            .Select(art => (art.ArtId, art.ArtFinishedTimeInMillis)).ToHashSet();
        using var files = UsingObjectScope(CreateUseCase<IArtDataRemove>);
        foreach (var art in document.Arts.Where(art => !art.IsFinished && finishes.Contains((art.ArtId, art.ArtFinishedTimeInMillis)) && Files.IsPlainSegment(art.ArtId)))
        {
            try
            {
                files.RemoveArtData(art.ArtId);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                OVL.Warning($"The old board of '{art.ArtId}' stays: {exception.Message}");
            }
        }
    }
}

/// <summary>A record that has come from the cloud, kept in the preferences until it is merged.</summary>
public sealed record UnmergedCloudRecord(CloudDataToMerge Data, string PlayerId)
{
    private const string DataKey = "CloudManager_UnmergedData";
    private const string PlayerIdKey = "CloudManager_UnmergedPlayerId";

    public static UnmergedCloudRecord? Find() =>
        Preferences.Has(DataKey) ? new(new CloudDataToMerge(Preferences.GetText(DataKey), wasUpToDate: false), Preferences.GetText(PlayerIdKey)) : null;

    public static void Drop()
    {
        Preferences.Remove(DataKey);
        Preferences.Remove(PlayerIdKey);
    }

    public void Keep()
    {
        Preferences.SetText(DataKey, Data.newData);
        Preferences.SetText(PlayerIdKey, PlayerId);
    }
}

/// <summary>Tells that another player's record was preferred to that of this device, when that had so many finished arts.</summary>
public sealed record PreferredRecord(string PlayerId, int FinishedArts)
{
    private const string PlayerIdKey = "CloudManager_PreferredPlayerId";
    private const string FinishedArtsKey = "CloudManager_FinishedArtsWhenPreferred";

    /// <summary>No cloud has the record of this device: that of the player whom it becomes is merged with it, and does not simply replace it.</summary>
    public static PreferredRecord Neither(string playerId) => new(playerId, FinishedArts: -1);

    public static PreferredRecord? Find(string playerId) =>
        Preferences.Has(PlayerIdKey) && Preferences.GetText(PlayerIdKey) == playerId ? new(playerId, Preferences.GetInt(FinishedArtsKey)) : null;

    public static void Drop()
    {
        Preferences.Remove(PlayerIdKey);
        Preferences.Remove(FinishedArtsKey);
    }

    public void Keep()
    {
        Preferences.SetText(PlayerIdKey, PlayerId);
        Preferences.SetInt(FinishedArtsKey, FinishedArts);
    }
}
