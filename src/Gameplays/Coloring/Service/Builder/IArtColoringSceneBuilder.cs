namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Builder;

public interface IArtColoringSceneBuilder
{
    /// <summary>To be called before the art is built.</summary>
    void SetIActionsTracker(bool isFirstRun);
}
