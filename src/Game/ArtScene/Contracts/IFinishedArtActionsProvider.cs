namespace Orvane.ArtScene;

/// <summary>What the gameplay itself shows when its art is finished.</summary>
public interface IFinishedArtActionsProvider
{
    List<FinishedArtAction> GetActions();
}
