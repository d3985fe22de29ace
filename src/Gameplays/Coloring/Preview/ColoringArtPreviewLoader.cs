using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows an art as the player has it: lines, half coloured or finished.</summary>
public class ColoringArtPreviewLoader : OrvaneObject, IArtPreviewLoader
{
    private const string Extension = "png";

    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;
    [Inject] private readonly IImageDecoder _imageDecoder = null!;
    [Inject] private readonly ArtPreviewConfig _config;
    [AutoDispose] private readonly IContentImageLoader _contentImageLoader;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    private readonly CancellationTokenSource _cts = new();
    private readonly IPlayableContentItem _art;
    private readonly string _progressImagePath;
    private readonly IPrioritizedDownloadQueue? _queue;
    private readonly int _viewportPriority;

    public ColoringArtPreviewLoader(IPlayableContentItem art, string progressImagePath, IPrioritizedDownloadQueue? queue = null, int viewportPriority = 0)
    {
        _art = art;
        _progressImagePath = progressImagePath;
        _queue = queue;
        _viewportPriority = viewportPriority;
        _contentImageLoader = CreateUseCase<IContentImageLoader>();
        _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
    }

    private HSBCData HSBCData => _hsbcEffects.GetHSBCDataForArt(_art.Id);

    public Task<ArtPreviewLoadResult> LoadPreview(TextureSize size) =>
        _art.IsFinished() ? LoadFinished(size)
        : _art.IsStarted() && File.Exists(_progressImagePath) ? LoadStarted(size)
        : LoadNotStarted(size);

    protected override void OnDispose()
    {
        _cts.Cancel();
        _cts.Dispose();
        base.OnDispose();
    }

    private async Task<ArtPreviewLoadResult> LoadFinished(TextureSize size)
    {
        OVL.Debug($"[ThrottleConsumer] ColoringPreview.LoadFinished requesting slot — artId={_art.Id} colored");
        return await Load(PreviewType.Colored, size) is { } colored ? Loaded(new ColoredArtPreviewSetup(colored, HSBCData)) : FailedToLoad("colored");
    }

    private async Task<ArtPreviewLoadResult> LoadStarted(TextureSize size)
    {
        OVL.Debug($"[ThrottleConsumer] ColoringPreview.LoadStarted requesting slot — artId={_art.Id} colored");
        if (await Load(PreviewType.Colored, size) is not { } colored) return FailedToLoad("colored");

        Texture? map;
        try
        {
            map = (await _imageDecoder.Decode(File.ReadAllBytes(_progressImagePath), "jpg", _cts.Token)).GetValueOrDefault();
        }
        catch (OperationCanceledException)
        {
            EngineObject.Destroy(colored);
            throw;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            OVL.Fatal($"ColoringArtPreviewLoader: failed to read progress file '{_progressImagePath}': {exception.Message}");
            EngineObject.Destroy(colored);
            return Failed("Failed to read progress file for " + _art.Id);
        }

        if (map is not null) return Loaded(new NotFullyColoredArtPreviewSetup(colored, map, HSBCData));

        OVL.Fatal("ColoringArtPreviewLoader: failed to decode progress image for " + _art.Id);
        EngineObject.Destroy(colored);
        return Failed("Failed to decode progress image for " + _art.Id);
    }

    private async Task<ArtPreviewLoadResult> LoadNotStarted(TextureSize size)
    {
        Texture? colored = null, lines;
        try
        {
            if (_queue is not null)
            {
                OVL.Debug($"[VezoderPreview] LoadNotStarted enqueueing colored+lines — artId={_art.Id}");
                var first = Enqueue(PreviewType.Colored, size, DownloadPhase.Colored);
                var second = Enqueue(PreviewType.Lines, size, DownloadPhase.Lines);
                colored = (await first).GetValueOrDefault();
                lines = (await second).GetValueOrDefault();
            }
            else
            {
                OVL.Debug($"[ThrottleConsumer] ColoringPreview.LoadNotStarted requesting slot — artId={_art.Id} colored");
                colored = await Load(PreviewType.Colored, size);
                if (colored is null) return FailedToLoad("colored");

                OVL.Debug($"[ThrottleConsumer] ColoringPreview.LoadNotStarted requesting slot — artId={_art.Id} lines");
                lines = await Load(PreviewType.Lines, size);
            }
        }
        catch (OperationCanceledException)
        {
            // Tiles often leave the screen with half of their preview.
            EngineObject.Destroy(colored);
            throw;
        }

        if (colored is not null && lines is not null) return Loaded(new EmptyArtPreviewSetup(colored, lines, HSBCData, _config.TintFactorValue));

        EngineObject.Destroy(colored);
        EngineObject.Destroy(lines);
        return FailedToLoad(colored is null ? "colored" : "lines");
    }

    private async Task<Texture?> Load(PreviewType type, TextureSize size) =>
        (await _contentImageLoader.Load(RequestOf(type, size), priority: 0, _cts.Token)).GetValueOrDefault();

    private Task<Optional<Texture>> Enqueue(PreviewType type, TextureSize size, DownloadPhase phase) =>
        _queue!.Enqueue(RequestOf(type, size), _art.Id, _viewportPriority, phase, _cts.Token).WaitForResult(_cts.Token);

    private ImageLoadRequest RequestOf(PreviewType type, TextureSize size)
    {
        var name = RemoteDataPaths.GetPreviewTypeName(type) + (size == TextureSize.Mini ? "_mini_" : "_") + _resolutionChooser.GetBestResolutionForDevice();
        return ImageLoadRequest.FromParts(_bucketProvider.GetRemoteBucketURL(), $"art_{_art.Id}/previews/{name}", Extension);
    }

    private static ArtPreviewLoadResult Loaded(ArtPreviewSetup setup) => new(true, setup, "");

    private static ArtPreviewLoadResult Failed(string message) => new(false, null, message);

    private ArtPreviewLoadResult FailedToLoad(string part) => Failed($"Failed to load {part} texture for {_art.Id}");
}

[AutoRegisterUseCase]
public class ColoringArtPreviewLoaderFactory : OrvaneUseCase, IArtPreviewLoaderFactory
{
    private IPrioritizedDownloadQueue? _queue;
    private int _viewportPriority;

    public IArtPreviewLoader CreateLoader(IPlayableContentItem item) => UsingObjectScope(() =>
        new ColoringArtPreviewLoader(item, RemoteDataPaths.GetPersistentArtPreviewPath(item.Id), _queue, _viewportPriority));

    public void SetQueue(IPrioritizedDownloadQueue queue) => _queue = queue;

    public void SetViewportPriority(int priority) => _viewportPriority = priority;
}

[AutoRegister]
public class ColoringCollectionPreviewImageExtensionProvider : OrvaneObject, ICollectionPreviewImageExtensionProvider
{
    public string Extension => "png";
}
