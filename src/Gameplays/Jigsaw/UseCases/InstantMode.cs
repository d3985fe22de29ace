namespace Orvane.Gameplays.Jigsaw;

/// <summary>The pieces placed in instant mode count only once it is switched off.</summary>
public sealed class InstantModeToggled(
    IInstantModeStack mode, ICameraDragHandler camera, IScroll tray, PieceFinished finished, ISlotPositionProvider slots, IPuzzleStateReader state)
{
    public void Execute(bool isOn)
    {
        if (!isOn)
        {
            foreach (var piece in mode.PiecesPlacedStack.Except(state.GetAllFinishedPieces()))
            {
                tray.RemoveItem(piece);
                finished.Execute(piece, slots.GetSlotPosition(piece), performanceMode: false);
            }

            tray.ShowScroll();
        }

        camera.ToggleDragInput(!isOn);
    }
}

public sealed class HideScrollOnInstantMode(IInstantModeController mode, IScrollVisibility tray)
{
    public void Execute()
    {
        if (mode.IsEnabled && !tray.IsHiding && !tray.IsHidden) tray.HideScroll(shouldHidePermanently: false);
    }
}

public sealed class PlaceSlotInInstantMode(
    IInstantMode mode, IGround ground, OpenSlots openSlots, IFinishedPiecesRepresentation pieces, IPieceFinder finder)
{
    private const float SquaredReach = 0.01f;

    public void Execute(Vector3 position)
    {
        if (!mode.IsEnabled) return;

        var candidates = openSlots.Get().ExceptBy(mode.PiecesPlacedStack, slot => slot.Key).ToDictionary();
        if (candidates.Count == 0 || !finder.TryToGetClosestPieceID(candidates, position, out var piece, SquaredReach)) return;

        if (mode.PiecesHiddenStack.Contains(piece)) pieces.ShowPiece(piece);
        else pieces.AddPiece(piece);
        ground.Refresh();
        mode.AddToStack(piece);
    }
}

public sealed class PieceHiddenInInstantMode(IFinishedPiecesRepresentation pieces, IGround ground)
{
    public void Execute(PieceID piece)
    {
        pieces.HidePiece(piece);
        ground.Refresh();
    }
}
