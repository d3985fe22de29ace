namespace Orvane.ArtScene;

/// <summary>Offers what to do with a finished art.</summary>
public interface IAfterFinishedArtPanelProvider
{
    /// <summary>Ends when the player leaves the panel.</summary>
    Task ShowOptionList(bool hideNextButton);
}
