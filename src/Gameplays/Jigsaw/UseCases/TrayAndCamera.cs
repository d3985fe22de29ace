using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

public sealed class BeginGameplay(ICameraBackButton camera, IBackButtonRegistrar backButton, AllPiecesUsed allPiecesUsed)
{
    public void Execute()
    {
        camera.AddBackButtonInteraction(backButton);
        allPiecesUsed.Execute();
    }
}

/// <summary>The tray is away while the whole board is in view.</summary>
public sealed class GameViewZoomedChanged(IScrollVisibility tray, ICameraZoom camera)
{
    public void Execute()
    {
        var isAway = tray.IsHiding || tray.IsHidden;
        if (camera.IsMaxZoomOut && !isAway) tray.HideScroll(shouldHidePermanently: false);
        else if (!camera.IsMaxZoomOut && isAway) tray.ShowScroll();
    }
}

/// <summary>The tray comes back with the pieces of the place that is zoomed in on.</summary>
public sealed class PinchCenteringScrollBehaviour(OpenSlots openSlots, IScroll tray, IPieceFinder finder)
{
    public void Execute(Vector3 position)
    {
        if (!tray.IsHidden || openSlots.Get() is not { Count: > 0 } candidates) return;

        finder.TryToGetClosestPieceID(candidates, position, out var piece, float.MaxValue);
        tray.MoveBy(piece);
    }
}

/// <summary>A tap on a number turns the tray to its piece. From afar any place will do, and the camera flies to the slot next to it.</summary>
public sealed class TappedOnScreenWhileZoomedOut(
    OpenSlots openSlots, ICameraZoom camera, IScrollMover tray, IPieceFinder finder, IContentStatsProvider stats, IAllPieceIDsProvider allPieces)
{
    private const float SquaredReach = 0.3f, Zoom = 0.1f;

    // So many are as large as in the tray while all of them are in sight.
    private const int FewPieces = 50;

    public void Execute(Vector3 position)
    {
        if (openSlots.Get() is not { Count: > 0 } candidates) return;

        // Whenever the tray is away, the hint at the foot of the screen asks for this tap.
        if (camera.WasAnyZoomIn && !camera.IsMaxZoomOut)
        {
            var reach = stats.GetAveragePieceBoundingBoxSize().LengthSquared() / 8;
            if (finder.TryToGetClosestPieceID(candidates, position, out var meant, reach)) tray.GlideTo(meant);
            return;
        }

        var isNear = finder.TryToGetClosestPieceID(candidates, position, out var piece, SquaredReach);
        if (allPieces.GetCount() <= FewPieces) camera.MoveToWholeWithTray();
        else camera.MoveToPosition(isNear ? candidates[piece] : position, Zoom);
        tray.MoveBy(piece);
    }
}
