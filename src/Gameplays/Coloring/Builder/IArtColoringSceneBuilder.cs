namespace Orvane.Gameplays.Coloring;

public interface IArtColoringSceneBuilder
{
    /// <summary>To be called before the art is built.</summary>
    void SetIActionsTracker(bool isFirstRun);
}
