namespace Orvane.ArtScene;

/// <summary>For a gameplay that adds no step to the finish.</summary>
public sealed class EmptyFinishedArtActionProvider : IFinishedArtActionsProvider
{
    public List<FinishedArtAction> GetActions() => [];
}
