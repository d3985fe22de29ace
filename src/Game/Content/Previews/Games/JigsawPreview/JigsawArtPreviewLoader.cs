using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>The preview of a jigsaw in a list: the finished picture, the pieces that lie, or what stands for it until then.</summary>
public class JigsawArtPreviewLoader(
    IPlayableContentItem art, string artVariant, float artVisibility, IPrioritizedDownloadQueue? queue = null, int viewportPriority = 0)
    : JigsawPreviewSource(art), IArtPreviewLoader
{
    public async Task<ArtPreviewLoadResult> LoadPreview(TextureSize size)
    {
        if (await LoadBegun(size, queue, viewportPriority) is { } begun) return new ArtPreviewLoadResult(true, begun, "");

        IArtPreviewPathProvider path = Art.IsFinished() ? new FinishedArtPreviewPathProvider(Art.Id, size) : new UnfinishedArtPreviewPathProvider(Art.Id, size);
        return await LoadArtTexture(path, artVariant, queue, viewportPriority) is { } texture
            ? new ArtPreviewLoadResult(true, CreateSetup(texture, Art.IsStarted() ? null : artVisibility), "")
            : new ArtPreviewLoadResult(false, null, FailureMessage);
    }
}

/// <summary>Fetches the one picture that a jigsaw's preview is. Disposing it ends what it is loading.</summary>
public abstract class JigsawPreviewSource : OrvaneObject
{
    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;
    [AutoDispose] private readonly IContentImageLoader _contentImageLoader;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;

    protected JigsawPreviewSource(IPlayableContentItem art)
    {
        Art = art;
        _contentImageLoader = CreateUseCase<IContentImageLoader>();
        _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
    }

    protected IPlayableContentItem Art { get; }
    protected string FailureMessage => "Failed to load art texture for " + Art.Id;

    /// <summary>A variant that the bucket lacks falls back to the usual picture.</summary>
    protected async Task<Texture?> LoadArtTexture(
        IArtPreviewPathProvider pathProvider, string variant, IPrioritizedDownloadQueue? queue = null, int priority = 0)
    {
        var (path, token) = (pathProvider.GetPath(_resolutionChooser.GetBestResolutionForDevice()), Async.CancellationToken);
        var loading = queue?.Enqueue(RequestOf(path), Art.Id, priority, DownloadPhase.Colored, token).WaitForResult(token)
            ?? _contentImageLoader.Load(RequestOf(path), priority: 0, token);
        var texture = (await loading).GetValueOrDefault();
        if (texture is not null || string.IsNullOrEmpty(variant)) return texture;

        return (await _contentImageLoader.Load(RequestOf(path.Replace(variant + "/", "").Replace(variant, "")), priority: 0, token)).GetValueOrDefault();
    }

    /// <summary>The picture as far as it is laid; none for one that is untouched or finished, or that another device has begun.</summary>
    protected async Task<ArtPreviewSetup?> LoadBegun(TextureSize size, IPrioritizedDownloadQueue? queue = null, int priority = 0)
    {
        var file = RemoteDataPaths.GetPersistentArtPreviewPath(Art.Id);
        if (!Art.IsStarted() || Art.IsFinished() || !File.Exists(file) || Texture.Decode(File.ReadAllBytes(file), "Jigsaw_Preview_Progress", mipmaps: true) is not { } laid) return null;
        if (await LoadArtTexture(new FinishedArtPreviewPathProvider(Art.Id, size), variant: "", queue, priority) is { } picture)
            return new JigsawBegunArtPreviewSetup(picture, laid, _hsbcEffects.GetHSBCDataForArt(Art.Id));

        EngineObject.Destroy(laid);
        return null;
    }

    /// <param name="artVisibility">Of an art that nobody has begun; none for all others.</param>
    protected ArtPreviewSetup CreateSetup(Texture texture, float? artVisibility) => artVisibility is { } visibility
        ? new JigsawNotStartedArtPreviewSetup(texture, _hsbcEffects.GetHSBCDataForArt(Art.Id), visibility)
        : new DefaultArtPreviewSetup(texture, _hsbcEffects.GetHSBCDataForArt(Art.Id));

    private ImageLoadRequest RequestOf(string path) => ImageLoadRequest.FromParts(_bucketProvider.GetRemoteBucketURL(), path, "jpg");
}
