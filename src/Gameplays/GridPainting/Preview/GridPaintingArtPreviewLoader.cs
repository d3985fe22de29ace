using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Shows an art as the player has it: printed, partly done or finished.</summary>
public sealed class GridPaintingArtPreviewLoader : OrvaneObject, IArtPreviewLoader
{
    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly IDataDownload _dataDownload = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;
    [AutoDispose] private readonly IContentImageLoader _contentImageLoader;
    private readonly CancellationTokenSource _cts = new();
    private readonly IPlayableContentItem _artItem;
    private readonly IArtPreviewSetupBuilder _setupBuilder;

    public GridPaintingArtPreviewLoader(IPlayableContentItem artItem, IArtPreviewSetupBuilder setupBuilder)
    {
        (_artItem, _setupBuilder) = (artItem, setupBuilder);
        _contentImageLoader = CreateUseCase<IContentImageLoader>();
    }

    private string PreviewPath => $"art_{_artItem.Id}/previews/preview";

    public Task<ArtPreviewLoadResult> LoadPreview(TextureSize size) =>
        Load(size, _artItem.IsFinished() ? PreviewState.Finished : _artItem.IsStarted() ? PreviewState.InProgress : PreviewState.NotStarted);

    public async Task<ArtPreviewLoadResult> Load(TextureSize size, PreviewState state)
    {
        var crop = state == PreviewState.InProgress ? LoadJsonCoordinates() : null;
        if (await LoadTexture() is not { } picture) return new ArtPreviewLoadResult(false, null, "Failed to load art texture for " + _artItem.Id);

        var mask = crop is null ? null : CreateProgressMask(await crop, picture.Width);
        if (state == PreviewState.InProgress && mask is null) state = PreviewState.NotStarted;
        return new ArtPreviewLoadResult(true, _setupBuilder.Create(new GridPreview(picture, state, mask, GetRoundedCornersRadius(size), size)), "");
    }

    public async Task<Texture?> LoadTexture()
    {
        var request = ImageLoadRequest.FromParts(_bucketProvider.GetRemoteBucketURL(), PreviewPath, _setupBuilder.FallbackImageExtension);
        return (await _contentImageLoader.Load(request, priority: 0, _cts.Token)).GetValueOrDefault();
    }

    protected override void OnDispose()
    {
        _cts.Cancel();
        base.OnDispose();
    }

    private async Task<CropCoordinates?> LoadJsonCoordinates()
    {
        try
        {
            var file = await _dataDownload.DownloadRawFile($"{_bucketProvider.GetRemoteBucketURL().TrimEnd('/')}/{PreviewPath}.json", _cts.Token);
            return file.TryGetValue(out var bytes) && JsonNode.TryParse(Encoding.UTF8.GetString(bytes), out var json)
                ? new CropCoordinates(json["preview"])
                : null;
        }
        catch (OperationCanceledException)
        {
            OVL.Info("Operation cancelled before JSON coordinates downloaded");
            return null;
        }
    }

    private Texture? CreateProgressMask(CropCoordinates? crop, int side)
    {
        if (crop is null || _cts.IsCancellationRequested || GameplayProgress.GetProgressTexture(_artItem.Id) is not { } progress) return null;
        var mask = crop.Value.CropToSquare(progress, side);
        EngineObject.DestroyNow(progress);
        return mask;
    }

    private float GetRoundedCornersRadius(TextureSize size)
    {
        var (mini, normal) = !_deviceTypeConfig.IsTablet ? (0.03f, 0.015f) : _artItem.Collection.IsDaily() ? (0.03f, 0.017f) : (0.045f, 0.025f);
        return size == TextureSize.Mini ? mini : normal;
    }
}
