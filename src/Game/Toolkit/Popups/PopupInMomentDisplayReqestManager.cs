/*
 * Gathers popup requests with their frame number and lets them compete one frame later.
 * AddNewReqest only stores; OnUpdate starts ProcessLastFrameRequests, which has
 * PopupMomentsManager choose a type, and Spawn opens it and swaps displayRequests for an empty
 * list. The popup system is told of the spawn and the close, and the losers hear through
 * onNotSpawned. SetSpawner must have run before a winner can be shown.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>A popup that a feature would like to show in a moment.</summary>
public sealed record PopupDisplayRequest(
    int frameNumber,
    PopupType popupType,
    PopupMomentType popupMoment,
    Action<UIPopup>? onSpawned,
    Action? onNotSpawned,
    Action? onClosed);

/// <summary>Collects the requests of a frame and shows the chosen popup in the next one.</summary>
public sealed class PopupInMomentDisplayReqestManager : OrvaneSceneObject
{
    private const int UNSAFE_FRAMES_DIFFERENCE = 5;

    [Field] private PopupMomentsManager momentsManager = null!;
    private PopupSpawner popupSpawner = null!;
    private List<PopupDisplayRequest> displayRequests = [];
    /// <summary>
    /// Far enough back that the first batch is not reported as too close: in frame 1 the difference
    /// is 1000, well above 5.
    /// </summary>
    private int lastFrameWithPopups = -999;

    public void SetSpawner(PopupSpawner spawner) => popupSpawner = spawner;

    public void AddNewReqest(
        PopupType popupType, PopupMomentType popupMoment, Action<UIPopup>? onSpawned, Action? onNotSpawned, Action? onClosed) =>
        displayRequests.Add(new PopupDisplayRequest(GameTime.FrameCount, popupType, popupMoment, onSpawned, onNotSpawned, onClosed));

    protected override void OnUpdate()
    {
        if (displayRequests.Count > 0) ProcessLastFrameRequests(GameTime.FrameCount);
    }

    private void ProcessLastFrameRequests(int frame)
    {
        if (displayRequests.Exists(request => request.frameNumber < frame - 1)) OVL.Error("Older requests detected!");

        // Only requests exactly one frame old compete: in frame 101 those of frame 100, but not
        // one added in 101 before this update.
        var last = displayRequests.FindAll(request => request.frameNumber == frame - 1);
        if (last.Count == 0) return;

        // After a batch in frame 100, one in 105 is reported and one in 106 is not. It is only a
        // report; the batch goes on.
        if (frame - lastFrameWithPopups <= UNSAFE_FRAMES_DIFFERENCE) OVL.Error("Detected very close invokes!");
        lastFrameWithPopups = frame;

        var moment = last[0].popupMoment;
        if (last.Exists(request => request.popupMoment != moment))
        {
            OVL.Error("Multiple moments in one frame!");
            return;
        }

        var candidates = last.ConvertAll(request => request.popupType);
        var winner = momentsManager.SelectPopupFromMomentAndPopupsList(moment, candidates);
        OVL.Debug($"PopupSystem. ProcessLastFrameRequests. Moment: {moment} Candidates: {string.Join(", ", candidates)}");
        OVL.Debug($"PopupSystem. ProcessLastFrameRequests. Moment: {moment} Winner: {winner}");
        if (winner == PopupType.None)
        {
            OVL.Error("None popup returned!");
            return;
        }

        // When two features asked for the winning type, the earlier request is served.
        Spawn(last.Find(request => request.popupType == winner)!);
    }

    private void Spawn(PopupDisplayRequest winner)
    {
        var popupSystem = GetDependency<IPopupsSpawn>().PopupSystem;
        // Sent before the spawn, so listeners hear of the opening before any close; a failed spawn
        // is balanced by the closed message below.
        popupSystem.PopupInMomentSpawnedSendMessage(winner.popupMoment, winner.popupType);
        var popup = popupSpawner.SpawnPopup(winner.popupType, winner.onSpawned, () =>
        {
            winner.onClosed?.Invoke();
            popupSystem.PopupInMomentClosedSendMessage(winner.popupMoment, PopupType.None);
        });

        // Those who are told now may ask for the next moment at once.
        var others = displayRequests;
        // Callbacks below may call AddNewReqest; with a new list in place they do not change the
        // one being walked, which would make the loop throw.
        displayRequests = [];
        // A winner that could not be made stays among the others, and so gets onNotSpawned too.
        if (popup == null) popupSystem.PopupInMomentClosedSendMessage(winner.popupMoment, PopupType.None);
        else others.Remove(winner);
        foreach (var request in others) request.onNotSpawned?.Invoke();
    }
}
