namespace Orvane.ArtScene;

/// <inheritdoc cref="IOpenedArtProgressInfo"/>
public sealed record OpenedArtProgressInfo(bool IsArtFinishedBeforeOpened, string ArtFileProgressPath) : IOpenedArtProgressInfo;
