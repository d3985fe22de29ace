/*
 * Loads a preview picture together with its crop file and turns the untyped list that comes back
 * into typed values. The factory works out both paths for the device's resolution and builds a
 * handler; the caller then starts it with GetResourceAsync and gets the result in a callback. The
 * picture is first and the crop text second throughout, from the handler's constructor to the
 * entries that the result reads.
 */
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The picture of a preview, which stays the cache's, and its crop file if that can be read.</summary>
public sealed class DiamondsTexturesResourceProvisionResult(bool success, List<object>? loaded, string errorMessage = "")
    : LoadingResult<List<object>>(success, loaded, errorMessage)
{
    /// <summary>
    /// Null when nothing was loaded or the first entry is no texture; a list that is given needs at
    /// least one entry.
    /// </summary>
    public Texture? ColoredTexture { get; } = loaded?[0] as Texture;
    /// <summary>
    /// Needs exactly two entries, the second a string. For a picture followed by null, or by text
    /// that is not JSON, this is null while the picture stays usable.
    /// </summary>
    public JsonNode? JsonCoordinates { get; } = loaded is [_, string text] && JsonNode.TryParse(text, out var json) ? json : null;
}

public sealed class DiamondsTexturesResourcesHandler(
    IContentResourcesProvider provider, ResourceDefinition coloredTexture, string coloredTextureName, ResourceDefinition jsonCoordinates)
    : MultiResourcesHandler(provider, coloredTexture, jsonCoordinates)
{
    public DiamondsTexturesResourceProvisionResult? Result { get; private set; }

    public void GetResourceAsync(Action<DiamondsTexturesResourceProvisionResult> onEnded, TaskPriority asked) =>
        GetResourcesAsync(loaded => onEnded(OnResourceProvisionEnded(loaded)), asked);

    private DiamondsTexturesResourceProvisionResult OnResourceProvisionEnded(MultiResourcesLoadingResult loaded)
    {
        // Set before the callback runs, so the callback can already read it from the handler.
        Result = new DiamondsTexturesResourceProvisionResult(loaded.Success, loaded.loadedObject, loaded.ErrorMessage);
        // The name goes to the loaded texture itself, not to a copy. The warning depends on the
        // picture alone: a missing crop file logs nothing here.
        if (Result.ColoredTexture is { } picture) picture.Name = coloredTextureName;
        else
            Log.Warning("DiamondsTexturesResourceProvisionResult. OnResourceProvisionEnded. An error has occured while resource provision! Message: "
                + loaded.ErrorMessage);
        return Result;
    }
}

public sealed class DiamondsResourcesHandlerFactory : OrvaneObject
{
    private const string PREVIEW_FILE_NAME = "preview.jpg";

    [Inject] private readonly IContentBucketProvider _contentBucketSelector = null!;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    private readonly ResourceDefinitionFactory _resourceDefinitionFactory = new();

    public DiamondsResourcesHandlerFactory() => _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();

    public DiamondsTexturesResourcesHandler GetTexturesHandler(IArtPreviewPathProvider picture, IArtPreviewPathProvider cropFile) =>
        new(GetDependency<IContentResourcesProvider>(), GetColoredTextureDefinition(picture), PREVIEW_FILE_NAME, GetJSONCoordinateDefinition(cropFile));

    public ResourceDefinition GetColoredTextureDefinition(IArtPreviewPathProvider paths) => Define(paths, ResourceType.Texture);

    public ResourceDefinition GetJSONCoordinateDefinition(IArtPreviewPathProvider paths) => Define(paths, ResourceType.TextFile);

    private ResourceDefinition Define(IArtPreviewPathProvider paths, ResourceType type)
    {
        // The one path serves both as the resource's own and as the one to download from the
        // bucket.
        var path = paths.GetPath(_resolutionChooser.GetBestResolutionForDevice());
        return _resourceDefinitionFactory.Create(path, type, new ResourceDownloadingInfo(path, _contentBucketSelector.GetRemoteBucketURL()));
    }
}
