using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

public sealed class ColoringActionsProvider(List<FinishedArtAction> actions) : IFinishedArtActionsProvider
{
    public List<FinishedArtAction> GetActions() => actions;
}
