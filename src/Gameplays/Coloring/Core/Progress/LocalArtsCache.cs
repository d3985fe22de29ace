namespace Orvane.Gameplays.Coloring;

/// <summary>The progress of the arts that were opened in this run.</summary>
public sealed class LocalArtsCache
{
    private readonly Dictionary<string, SerializableArtProgress> _artProgresses = [];

    public void AddProgress(string artID, SerializableArtProgress progress) => _artProgresses[artID] = progress;
    public SerializableArtProgress GetProgress(string artID) => _artProgresses[artID];
    public bool ContainsProgress(string artID) => _artProgresses.ContainsKey(artID);
}
