namespace Orvane.Gameplays;

/// <inheritdoc cref="IOpenedArtProgressInfo"/>
public sealed record OpenedArtProgressInfo(bool IsArtFinishedBeforeOpened, string ArtFileProgressPath) : IOpenedArtProgressInfo;
