namespace Orvane.Gameplays.Coloring;

/// <summary>For players who know the game already.</summary>
public sealed class DummyActionsTracker : IActionsTracker
{
    public void Track(InputController inputController, ColoringController coloringController, ColorButtonsController colorButtonsController, ArtProgressManager artProgressManager) { }

    public void Dispose() { }
}
