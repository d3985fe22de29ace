/*
 * Holds the steps that lead from an art to a finished setup: building the path, loading the
 * picture, and choosing colour data and corner radius. Subclasses first call LoadTexture, then
 * pass the picture to Finished, NotStarted or Started, which hand it to the setup builder. Started
 * reads the saved progress as well and falls back to NotStarted when it cannot be shown. The small
 * path providers and the progress use case supply the file names and the progress texture for
 * this.
 */
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

public sealed class DiamondsArtPreviewPathProvider(string id, TextureSize textureSize) : ArtPreviewPathProvider(id, textureSize)
{
    /// <summary>
    /// The same at each resolution, and without an extension: LoadTexture passes the fallback
    /// extension to the request separately.
    /// </summary>
    public override string GetName(int resolution) => "preview";
}

public sealed class DiamondsArtCropCoordinatePathProvider(string id, TextureSize size) : ArtPreviewPathProvider(id, size)
{
    public override string GetName(int resolution) => "preview.json";
}

public interface IProgressTextureProviderUseCase : IDisposable
{
    /// <summary>None for an art without a progress file that can be read.</summary>
    Texture? GetProgressTexture(string artId);
}

[AutoRegisterUseCase]
public sealed class ProgressTextureProviderUseCase : OrvaneUseCase, IProgressTextureProviderUseCase
{
    public Texture? GetProgressTexture(string artId) => GameplayProgress.GetProgressTexture(artId, "Diamond_Preview_ProgressTexture");
}

/// <summary>What the library's loader and the popups' provider of one art's previews have in common.</summary>
public abstract class GridPreviewSource : OrvaneObject
{
    private const float MINI_ROUNDED_CORNERS_RADIUS = 0.03f;
    private const float NORMAL_ROUNDED_CORNERS_RADIUS = 0.015f;
    private const float MINI_ROUNDED_CORNERS_RADIUS_FOR_TABLET_DAILY = 0.03f;
    private const float NORMAL_ROUNDED_CORNERS_RADIUS_FOR_TABLET_DAILY = 0.017f;
    private const float MINI_ROUNDED_CORNERS_RADIUS_FOR_TABLET = 0.045f;
    private const float NORMAL_ROUNDED_CORNERS_RADIUS_FOR_TABLET = 0.025f;

    /// <summary>
    /// The rows are for other devices than tablets, tablets with a daily art, and tablets with any
    /// other art. The columns follow the numeric values of TextureSize, so their order must match
    /// that enum. On a tablet, an art that is not daily with a size of value 1 reads row 2, column
    /// 1, which is 0.025.
    /// </summary>
    private static readonly float[,] RoundedCornersRadii =
    {
        { MINI_ROUNDED_CORNERS_RADIUS, NORMAL_ROUNDED_CORNERS_RADIUS },
        { MINI_ROUNDED_CORNERS_RADIUS_FOR_TABLET_DAILY, NORMAL_ROUNDED_CORNERS_RADIUS_FOR_TABLET_DAILY },
        { MINI_ROUNDED_CORNERS_RADIUS_FOR_TABLET, NORMAL_ROUNDED_CORNERS_RADIUS_FOR_TABLET },
    };

    [Inject] protected readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;
    [AutoDispose] private readonly IContentImageLoader _contentImageLoader;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    protected readonly IPlayableContentItem _artItem;
    private readonly IArtPreviewSetupBuilder _setupBuilder;

    protected GridPreviewSource(IPlayableContentItem artItem, IArtPreviewSetupBuilder setupBuilder)
    {
        (_artItem, _setupBuilder) = (artItem, setupBuilder);
        // Created for this source and disposed with it through AutoDispose, unlike the injected
        // services above.
        _contentImageLoader = CreateUseCase<IContentImageLoader>();
        _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
    }

    protected int Resolution => _resolutionChooser.GetBestResolutionForDevice();

    /// <summary>
    /// Asked for when a setup is made, not when the source is created.
    /// </summary>
    private HSBCData Hsbc => _hsbcEffects.GetHSBCDataForArt(_artItem.Id);

    public float GetRoundedCornersRadius(TextureSize size) =>
        RoundedCornersRadii[!_deviceTypeConfig.IsTablet ? 0 : _artItem.Collection.IsDaily() ? 1 : 2, (int)size];

    protected async Task<Texture?> LoadTexture(TextureSize size, CancellationToken token)
    {
        var path = new DiamondsArtPreviewPathProvider(_artItem.Id, size).GetPath(Resolution);
        var request = ImageLoadRequest.FromParts(_bucketProvider.GetRemoteBucketURL(), path, _setupBuilder.FallbackImageExtension);
        // A load without a value becomes null, so callers test for null to tell a failure.
        return (await _contentImageLoader.Load(request, priority: 0, token)).GetValueOrDefault();
    }

    protected ArtPreviewSetup Finished(Texture picture, TextureSize size) => _setupBuilder.CreateFinished(picture, Hsbc, GetRoundedCornersRadius(size), size);

    protected ArtPreviewSetup NotStarted(Texture picture, TextureSize size) =>
        _setupBuilder.CreateNotStarted(picture, Hsbc, GetRoundedCornersRadius(size), size);

    /// <summary>Looks like an art that is not started, unless progress and crop file are both there and fit together.</summary>
    protected ArtPreviewSetup Started(Texture picture, JsonNode? cropFile, TextureSize size)
    {
        // Checked first, so that no progress texture is read that could not be placed.
        if (cropFile is null) return NotStarted(picture, size);
        using var files = CreateUseCase<IProgressTextureProviderUseCase>();
        var progress = files.GetProgressTexture(_artItem.Id);
        // On success the builder takes over both textures, so neither is destroyed here.
        if (progress is not null && new CropCoordinates(cropFile["preview"]).SquareOf(progress) is not null)
            return _setupBuilder.CreateProgress(picture, progress, cropFile, Hsbc, GetRoundedCornersRadius(size), size);

        // The progress was not handed over, so it has to go here; it may be null. The picture
        // lives on in the setup that is returned.
        EngineObject.DestroyNow(progress);
        return NotStarted(picture, size);
    }
}
