namespace Orvane.Gameplays.Jigsaw;

public sealed class SafeAreaChanged(IFitToSafeArea screenAreas)
{
    public void Execute(Rect safeArea) => screenAreas.FitToSafeArea(safeArea);
}

public sealed class InteractableAreaChanged(IInteractableAreaChangeNotifier notifier)
{
    public void Execute(Rect area) => notifier.Notify(area);
}

public sealed class SaveRequested(IPuzzleStateReader state, IPuzzleProgressPersistenceSaver saver)
{
    public void Execute() => saver.Save(state.GetAllFinishedPieces());
}

public sealed class ProgressSimulationRequested(
    IPuzzleStateReader state, IAllPieceIDsProvider allPieces, PieceFinished finished, IScrollItemsManipulator tray)
{
    public void Execute(float targetPercentage)
    {
        var missing = Math.Min(targetPercentage, 100) - state.GetProgress() * 100;
        var count = (int)MathF.Round(missing / 100 * allPieces.GetCount());
        List<PieceID> pieces = [.. allPieces.GetPieceIDs().Except(state.GetAllFinishedPieces()).Take(count)];
        foreach (var piece in pieces)
        {
            finished.Execute(piece, Vector3.Zero, performanceMode: piece != pieces[^1]);
            tray.RemoveItem(piece);
        }
    }
}
