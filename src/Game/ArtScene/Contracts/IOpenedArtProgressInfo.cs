namespace Orvane.ArtScene;

/// <summary>The progress of an art when it was opened.</summary>
public interface IOpenedArtProgressInfo
{
    bool IsArtFinishedBeforeOpened { get; }

    /// <summary>The folder in which the gameplay keeps its progress.</summary>
    string ArtFileProgressPath { get; }
}
