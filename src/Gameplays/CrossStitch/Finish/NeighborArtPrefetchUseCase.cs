namespace Orvane.Gameplays.CrossStitch;

public interface ICollectionArtsProvider : IDisposable
{
    string CurrentArtId { get; }

    /// <summary>In their order, without the pictures of coming days.</summary>
    IReadOnlyList<string> GetCurrentCollectionArtIds();
}

[AutoRegisterUseCase]
public sealed class CollectionArtsProvider : OrvaneUseCase, ICollectionArtsProvider
{
    [Inject] private readonly IGameplaySceneDependencies _gameplaySceneDependencies = null!;
    [Inject] private readonly IContentInfosProvider _contentInfosProvider = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;

    public string CurrentArtId => _gameplaySceneDependencies.OpenedArtID;

    public IReadOnlyList<string> GetCurrentCollectionArtIds()
    {
        if (_contentInfosProvider.GetEntireContent().GetArt(CurrentArtId)?.CollectionInfo is { } collection)
        {
            var today = _validDateTime.CurrentLocalDateTime;
            return [.. collection.Arts.Where(art => !collection.IsDaily() || !art.IsDailyForFuture(today)).Select(art => art.Id)];
        }

        // No fault: a picture that was opened from a file has none.
        OVL.Warning($"CollectionArtsProvider: art '{CurrentArtId}' has no collection in the catalog");
        return [];
    }
}

public interface INeighborArtSelector : IDisposable
{
    /// <summary>Two before and two after, or more on one side where the other ends.</summary>
    IReadOnlyList<string> SelectNeighbors(IReadOnlyList<string>? orderedArtIds, string currentArtId);
}

[AutoRegisterUseCase]
public sealed class NeighborArtSelector : OrvaneUseCase, INeighborArtSelector
{
    private const int WindowSize = 5;

    public IReadOnlyList<string> SelectNeighbors(IReadOnlyList<string>? orderedArtIds, string currentArtId)
    {
        if (orderedArtIds?.ToList().IndexOf(currentArtId) is not (>= 0 and var place)) return [];
        var start = Math.Max(0, Math.Min(place - WindowSize / 2, orderedArtIds.Count - WindowSize));
        return [.. orderedArtIds.Where((_, other) => other != place && other >= start && other < start + WindowSize)];
    }
}

/// <summary>Fetches the arts beside the open one while the player sews, so that they are there at the finish.</summary>
public interface INeighborArtPrefetchUseCase : IDisposable
{
    void Prefetch();
}

/// <inheritdoc cref="INeighborArtPrefetchUseCase"/>
[AutoRegisterUseCase]
public sealed class NeighborArtPrefetchUseCase : OrvaneUseCase, INeighborArtPrefetchUseCase
{
    [Inject] private readonly IUserState _userState = null!;

    public void Prefetch()
    {
        using var selector = CreateUseCase<INeighborArtSelector>();
        using var collection = CreateUseCase<ICollectionArtsProvider>();
        var ids = selector.SelectNeighbors(collection.GetCurrentCollectionArtIds(), collection.CurrentArtId);
        if (ids.Count > 0) Async.Run(() => DownloadNeighbors(ids));
    }

    private async Task DownloadNeighbors(IReadOnlyList<string> ids)
    {
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        foreach (var id in ids)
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
