/*
 * Keeps a set of collection ids already reported, loads it from a file at the start, and compares
 * it with the open collections after each refresh of the unlock states and each level-up. What is
 * new goes out in small batches, joins the set and is saved. The set belongs to one user id, kept
 * apart in the preferences, and is emptied when another user appears. Loading has to come before
 * the subscriptions, or known collections would count as new.
 */
using Orvane.Content;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Reports each collection that has opened to the player once, also across runs.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class LevelUnlockedCollectionsReporter : OrvaneUseCase, IAutoRunUseCase
{
    private const int BATCH_SIZE = 5;
    private const string REPORTED_COLLECTIONS_KEY = "LevelUnlockedCollectionsReporter_Reported";
    private const string REPORTED_USER_ID_KEY = "LevelUnlockedCollectionsReporter_UserId";

    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IDataAccess playerData = null!;
    [Inject] private readonly IContentUnlockStateManager unlockStates = null!;
    [Inject] private readonly IPersistentFileStorage storage = null!;
    private readonly PrefsValue<string> reportedUserId = new(REPORTED_USER_ID_KEY, "");
    private readonly AsyncTrigger disposed = new();
    /// <summary>
    /// Holds the ids for the user in reportedUserId, and is written to the file by Save after
    /// changes.
    /// </summary>
    private HashSet<string> reportedIds = [];
    private ITextFileAccess file = null!;

    [LogEvent("ClaimCollection", "UnlockedCollectionsReport", ["collectionIds"])]
    public OrvaneEventSource<string> OnLevelUnlockedCollectionsReported { get; set; } = new();

    public Task Run()
    {
        file = storage.GetFile(REPORTED_COLLECTIONS_KEY);
        LoadReportedIds();
        unlockStates.OnUnlockStateRefreshComplete += CreateHandler(ReportUnreportedCollections);
        userState.ExperienceProgression.PlayerLevel.OnLevelUp += CreateHandler<int>(_ => ReportUnreportedCollections());
        // Keeps the task of this use case open until OnDispose fires the trigger, since the work
        // is done by the handlers and not by Run itself.
        return Async.WaitFor(disposed);
    }

    protected override void OnDispose()
    {
        disposed.Invoke();
        base.OnDispose();
    }

    private void LoadReportedIds()
    {
        try
        {
            reportedIds = file.Exists() ? [.. JsonNode.Parse(file.Load()).AsArray.Select(id => id.Value)] : [];
        }
        // All that is lost with an unreadable file is that the collections are reported again.
        catch (Exception)
        {
            reportedIds = [];
        }
    }

    private void ReportUnreportedCollections()
    {
        // Has to come before the filter below, which would otherwise leave out collections that
        // only the previous user was told about.
        CheckAndHandleUserIdChange();
        var unreported = userState.PlayableContent.MainContent.Collections
            .Where(collection => !reportedIds.Contains(collection.Id) && !collection.IsLockedByLevel() && collection.IsUnlocked)
            .Select(collection => collection.Id).ToList();
        if (unreported.Count > 0) SendBatchedEvents(unreported);
    }

    private void CheckAndHandleUserIdChange()
    {
        // While no user id is known the set stays as it is, so a missing id does not count as a
        // change of user.
        if (string.IsNullOrEmpty(playerData.UserID) || playerData.UserID == reportedUserId.Value) return;

        reportedIds.Clear();
        reportedUserId.Value = playerData.UserID;
        Save();
    }

    private void SendBatchedEvents(List<string> ids)
    {
        // Twelve ids give three events, with 5, 5 and 2 ids, each a text separated by commas.
        foreach (var batch in ids.Chunk(BATCH_SIZE))
        {
            OnLevelUnlockedCollectionsReported.Invoke(string.Join(',', batch));
            reportedIds.UnionWith(batch);
        }

        // Saved once after all batches; if the run ends before this, the same ids are reported
        // again next time.
        Save();
    }

    private void Save()
    {
        JsonArray ids = [.. reportedIds.Select(id => (JsonNode)id)];
        // This runs inside the building of the menu, which a full disk must not stop.
        file.TrySave(ids.ToString());
    }
}
