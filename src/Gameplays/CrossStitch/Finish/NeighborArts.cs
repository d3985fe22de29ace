namespace Orvane.Gameplays.CrossStitch;

/// <summary>The arts beside the open one in its collection. They are fetched while the player sews, to be there at the finish.</summary>
public sealed class NeighborArts : OrvaneUseCase
{
    private const int WindowSize = 5;

    [Inject] private readonly IGameplaySceneDependencies _gameplaySceneDependencies = null!;
    [Inject] private readonly IContentInfosProvider _contentInfosProvider = null!;
    [Inject] private readonly IUserState _userState = null!;

    public NeighborArts()
    {
        var current = _gameplaySceneDependencies.OpenedArtID;
        var collection = _contentInfosProvider.GetEntireContent().GetArt(current)?.CollectionInfo;
        // A picture that was opened from a file has none.
        if (collection is null) OVL.Warning($"CollectionArtsProvider: art '{current}' has no collection in the catalog");
        Ids = SelectNeighbors([.. collection?.GetArtsIDs() ?? []], current);
    }

    public IReadOnlyList<string> Ids { get; }

    /// <summary>Two before and two after, or more on one side where the other ends.</summary>
    public static List<string> SelectNeighbors(List<string> orderedArtIds, string currentArtId)
    {
        var place = orderedArtIds.IndexOf(currentArtId);
        var start = Math.Max(0, Math.Min(place - WindowSize / 2, orderedArtIds.Count - WindowSize));
        return [.. orderedArtIds.Where((_, other) => place >= 0 && other != place && other >= start && other < start + WindowSize)];
    }

    public void Prefetch() => Async.Run(DownloadNeighbors);

    private async Task DownloadNeighbors()
    {
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        foreach (var id in Ids)
        {
            if (_userState.PlayableContent.AllItems.Find(id) is not { } item) continue;
            try
            {
                await Async.WaitFor(downloader.DownloadFileIfNeeded(item, null));
            }
            catch (Exception exception) when (exception is not OperationCanceledException)
            {
                OVL.Warning($"NeighborArtPrefetch: failed to download pattern for art '{id}': {exception.Message}");
            }
        }
    }
}
