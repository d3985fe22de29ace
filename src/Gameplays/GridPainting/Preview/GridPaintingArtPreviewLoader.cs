/*
 * Picks one of three ways to load by the state of the art, each of which answers a missing picture
 * with a failed result. A started art also needs its crop file, which is downloaded here as raw
 * bytes and parsed. The downloads share one cancellation source, which is triggered on disposal.
 */
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Shows an art in the library as the player has it: printed, partly done or finished.</summary>
public sealed class GridPaintingArtPreviewLoader(IPlayableContentItem artItem, IArtPreviewSetupBuilder setupBuilder)
    : GridPreviewSource(artItem, setupBuilder), IArtPreviewLoader
{
    [Inject] private readonly IDataDownload _dataDownload = null!;
    private readonly CancellationTokenSource _cts = new();

    public Task<ArtPreviewLoadResult> LoadPreview(TextureSize size) =>
        _artItem.IsFinished() ? LoadFinished(size) : _artItem.IsStarted() ? LoadStarted(size) : LoadNotStarted(size);

    protected override void OnDispose()
    {
        _cts.Cancel();
        base.OnDispose();
    }

    private async Task<ArtPreviewLoadResult> LoadFinished(TextureSize size) =>
        await LoadTexture(size, _cts.Token) is { } picture ? new ArtPreviewLoadResult(true, Finished(picture, size), "") : FailedResult();

    private async Task<ArtPreviewLoadResult> LoadNotStarted(TextureSize size) =>
        await LoadTexture(size, _cts.Token) is { } picture ? new ArtPreviewLoadResult(true, NotStarted(picture, size), "") : FailedResult();

    private async Task<ArtPreviewLoadResult> LoadStarted(TextureSize size)
    {
        // Started before the picture is awaited, so that both downloads run side by side.
        var loading = LoadJsonCoordinates(size);
        if (await LoadTexture(size, _cts.Token) is not { } picture) return FailedResult();
        var cropFile = await loading;
        // After a cancellation the crop file is dropped, so Started returns the plain look before
        // it creates a use case or reads any progress.
        return new ArtPreviewLoadResult(true, Started(picture, _cts.IsCancellationRequested ? null : cropFile, size), "");
    }

    private ArtPreviewLoadResult FailedResult() => new(false, null, "Failed to load art texture for " + _artItem.Id);

    private async Task<JsonNode?> LoadJsonCoordinates(TextureSize size)
    {
        try
        {
            var path = new DiamondsArtCropCoordinatePathProvider(_artItem.Id, size).GetPath(Resolution);
            // Trimming keeps a bucket address that ends in a slash from putting two in front of
            // the path.
            var file = await _dataDownload.DownloadRawFile($"{_bucketProvider.GetRemoteBucketURL().TrimEnd('/')}/{path}", _cts.Token);
            // A download without a value and text that is not JSON both end as null, which costs
            // the art its progress look but not its preview.
            return file.TryGetValue(out var bytes) && JsonNode.TryParse(Encoding.UTF8.GetString(bytes), out var json) ? json : null;
        }
        catch (OperationCanceledException)
        {
            OVL.Info("Operation cancelled before JSON coordinates downloaded");
            return null;
        }
    }
}
