using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

public sealed class PieceExtractedFromScrollToBoard(IInteractablePieceOnBoard pieces, IGameAreaInput input, IPlayerGameplayRecorder recorder)
    : OrvaneObject
{
    [LogEventOneTime("PieceTakenOutOfScroll", "Milestones")]
    public OrvaneEventSource OnPieceTakenOutOfScrollMilestone { get; set; } = new();

    public void Execute(PieceID piece, Vector2 screenPosition)
    {
        pieces.SpawnPiece(piece, screenPosition);
        input.SetInteractablePieceAsTarget();
        OnPieceTakenOutOfScrollMilestone.Invoke();
        recorder.RecordPieceExtracted(piece);
    }
}

public sealed class PieceDroppedOnBoard(
    ISlotPositionProvider slots, DockingPieceIntoSlot docking, ReturningPieceToScroll returning, IPlayerGameplayRecorder recorder,
    IElementCountChangeNotifier elementCount) : OrvaneObject
{
    private const float DockingDistance = 0.05f;

    [LogEventOneTime("CorrectlyPlacedPieceOnBoard", "Milestones")]
    public OrvaneEventSource OnCorrectlyPlacedPieceOnBoardMilestone { get; set; } = new();

    public static bool CanDock(Vector3 piecePosition, Vector3 slotPosition) =>
        Vector2.Distance(piecePosition.OnBoard(), slotPosition.OnBoard()) <= DockingDistance;

    public void Execute(PieceID piece, Vector3 dropPosition, Vector3 spawnPosition)
    {
        var slot = slots.GetSlotPosition(piece);
        if (!CanDock(dropPosition, slot))
        {
            returning.Execute(piece, dropPosition, spawnPosition);
            recorder.RecordPieceIncorrectlyPlaced(piece);
            return;
        }

        docking.Execute(piece, slot, dropPosition);
        recorder.RecordPieceCorrectlyPlaced(piece);
        OnCorrectlyPlacedPieceOnBoardMilestone.Invoke();
        elementCount.Notify();
    }
}

/// <summary>While a piece is in the hand, the back button puts it back, and does nothing else.</summary>
public sealed class PuttingPieceBackOnBack(IBackButtonRegistrar backButton, IInteractablePieceOnBoard hand)
{
    public void OnTaken() => backButton.Register(hand.GameAreaInputHandler.OnDraggedOutOfArea);
    public void OnGone() => backButton.Unregister(hand.GameAreaInputHandler.OnDraggedOutOfArea);
}

public sealed class PieceMovedOutOfGameArea(ReturningPieceToScroll returning)
{
    public void Execute(PieceID piece, Vector3 worldPosition, Vector3 spawnPosition) => returning.Execute(piece, worldPosition, spawnPosition);
}

public sealed class DockingPieceIntoSlot(
    IAnimatedPieceOnBoard flights, IScrollItemsManipulator tray, IGameAreaInput input, PieceFinished finished, IHapticPlayer haptics)
{
    private const float Seconds = 0.1f, SecondsToTick = 0.04f;

    public void Execute(PieceID piece, Vector3 slotPosition, Vector3 piecePosition)
    {
        tray.RemoveItem(piece);
        input.SetCameraAsTarget();
        flights.Animate(piece, piecePosition, slotPosition, Seconds, () => finished.Execute(piece, slotPosition, performanceMode: false),
            SecondsToTick, () => haptics.Play(HapticMomentType.NormalProgress));
    }
}

public sealed class ReturningPieceToScroll(IScrollItemsManipulator tray, IGameAreaInput input, IAnimatedPieceOnBoard flights)
{
    private const float SecondsToTray = 0.1f, SecondsUnderTray = 0.03f;

    public void Execute(PieceID piece, Vector3 from, Vector3 to)
    {
        input.SetCameraAsTarget();
        flights.Animate(piece, from, to, SecondsToTray, () =>
            flights.Animate(piece, to, to - 2 * Vector3.UnitZ, SecondsUnderTray, () => tray.ShowItem(piece)));
    }
}

/// <summary>All that follows when a piece lies in its slot.</summary>
public sealed class PieceFinished(
    ComponentsImplementers components, IProgressChangedNotifier progress, IRewardMomentNotifier rewardMoments, AllPiecesUsed allPiecesUsed)
{
    /// <param name="performanceMode">Leaves the shade as it is, for all but the last of many pieces.</param>
    public void Execute(PieceID piece, Vector3 finalPosition, bool performanceMode)
    {
        components.PuzzleStateModifier.SetFinishedPiece(piece);
        components.FinishedPiecesRepresentation.AddPiece(piece);
        components.LabelsOnGround.Remove(piece);
        if (!performanceMode) components.Ground.Refresh();
        progress.Notify(components.PuzzleStateReader.GetProgress());
        rewardMoments.Notify(components.Camera.TranslateWorldPositionToPixels(finalPosition));
        allPiecesUsed.Execute();
    }
}

public sealed class AllPiecesUsed(IScrollVisibility tray, IPuzzleStateReader state)
{
    public void Execute()
    {
        if (state.IsFinished()) tray.HideScroll(shouldHidePermanently: true);
    }
}
