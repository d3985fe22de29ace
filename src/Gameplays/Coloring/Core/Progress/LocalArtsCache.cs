namespace Orvane.Gameplays.Coloring;

/// <summary>The progress of the arts that were opened in this run.</summary>
/// <param name="boards">The folder that they lie in.</param>
public sealed class LocalArtsCache(string boards)
{
    private readonly Dictionary<string, SerializableArtProgress> _artProgresses = [];

    public string Boards { get; } = boards;

    public void AddProgress(string artID, SerializableArtProgress progress) => _artProgresses[artID] = progress;
    public SerializableArtProgress GetProgress(string artID) => _artProgresses[artID];
    public bool ContainsProgress(string artID) => _artProgresses.ContainsKey(artID);
}
