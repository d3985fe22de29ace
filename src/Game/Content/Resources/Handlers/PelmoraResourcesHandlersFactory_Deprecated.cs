using Orvane.Configuration;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Gives the pictures of which previews of colour-by-number arts are put together.</summary>
public class PelmoraResourcesHandlersFactory_Deprecated : OrvaneObject
{
    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    private readonly ResourceDefinitionFactory _definitionFactory = new();

    public PelmoraResourcesHandlersFactory_Deprecated() => _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();

    private static bool IsTesting => DBs.BuildSettingsDB.ContentSettings.AddingNewContent;

    private IContentResourcesProvider ContentResourcesProvider => GetDependency<IContentResourcesProvider>();

    /// <summary>For an art that nobody has begun: its colours and its lines.</summary>
    public EmptyArtTexturesResourceHandler_Deprecated GetEmptyArtTextureHandler_Deprecated(string artId, TextureSize size) => new(
        ContentResourcesProvider, Preview(artId, PreviewType.Colored, size), Preview(artId, PreviewType.Lines, size),
        NameOf(artId, "colored", size), NameOf(artId, "lines", size));

    /// <summary>For an art in progress: its colours and the player's picture.</summary>
    public InProgressArtTexturesResourceHandler_Deprecated GetInProgressArtTexturesHandler_Deprecated(string artId, TextureSize size) => new(
        ContentResourcesProvider, Preview(artId, PreviewType.Colored, size), Progress(artId, size),
        NameOf(artId, "colored", size), NameOf(artId, "progress", size));

    public TextureResourceHandler_Deprecated GetFinishedArtTextureHandler_Deprecated(string artId, TextureSize size) =>
        new(ContentResourcesProvider, Preview(artId, PreviewType.Colored, size), NameOf(artId, "finished", size));

    /// <summary>For an art in progress as older versions have saved it.</summary>
    public TextureResourceHandler_Deprecated GetInProgressOldArtTexturesHandler_Deprecated(string artId, TextureSize size) =>
        new(ContentResourcesProvider, Progress(artId, size), NameOf(artId, "progress_old", size));

    private ResourceDefinition Preview(string artId, PreviewType type, TextureSize size)
    {
        var path = RemoteDataPaths.GetArtPreviewPath(artId, IsTesting, type, _resolutionChooser.GetBestResolutionForDevice(), size);
        return _definitionFactory.Create(path, ResourceType.Texture, new ResourceDownloadingInfo(path, _bucketProvider.GetRemoteBucketURL()));
    }

    private ResourceDefinition Progress(string artId, TextureSize size) =>
        _definitionFactory.Create(RemoteDataPaths.GetArtProgressPreviewPath(artId, size), ResourceType.Texture, downloadingInfo: null);

    private string NameOf(string artId, string part, TextureSize size) =>
        $"art_{artId}_{_resolutionChooser.GetBestResolutionForDevice()}_{part}_{size.ToString().ToLowerInvariant()}";
}

/// <summary>Two pictures that are delivered together.</summary>
public abstract class TwoTexturesResourceHandler_Deprecated<TResult>(
    IContentResourcesProvider contentResourcesProvider, ResourceDefinition first, ResourceDefinition second, string firstName, string secondName)
    : MultiResourcesHandler(contentResourcesProvider, first, second) where TResult : LoadingResult<List<Texture>>
{
    public TResult? Result { get; private set; }

    public IResourceProvisionStateHandler GetResourceAsync(Action<TResult> onTaskEnded, TaskPriority priority) => GetResourcesAsync_Deprecated(result =>
    {
        if (result.Success)
        {
            var textures = result.loadedObject!.Cast<Texture>().ToList();
            Result = CreateResult(true, textures, "");
            (textures[0].Name, textures[1].Name) = (firstName, secondName);
        }
        else
        {
            Result = CreateResult(false, null, result.ErrorMessage);
            OVL.Warning((object)$"{GetType().Name}. OnResourceProvisionEnded. An error has occured while resource provision! Message: {result.ErrorMessage}");
        }

        onTaskEnded(Result);
    }, priority);

    protected abstract TResult CreateResult(bool success, List<Texture>? textures, string errorMessage);
}

public sealed class EmptyArtTexturesResourceProvisionResult(bool success, List<Texture>? textures, string errorMessage)
    : LoadingResult<List<Texture>>(success, textures, errorMessage)
{
    public Texture? ColoredTexture => loadedObject?[0];
    public Texture? LinesTexture => loadedObject?[1];
}

public sealed class EmptyArtTexturesResourceHandler_Deprecated(
    IContentResourcesProvider contentResourcesProvider, ResourceDefinition colored, ResourceDefinition lines, string coloredTextureName, string linesTextureName)
    : TwoTexturesResourceHandler_Deprecated<EmptyArtTexturesResourceProvisionResult>(contentResourcesProvider, colored, lines, coloredTextureName, linesTextureName)
{
    protected override EmptyArtTexturesResourceProvisionResult CreateResult(bool success, List<Texture>? textures, string errorMessage) =>
        new(success, textures, errorMessage);
}

public sealed class InProgressArtTexturesResourceProvisionResult(bool success, List<Texture>? textures, string errorMessage)
    : LoadingResult<List<Texture>>(success, textures, errorMessage)
{
    public Texture? ColoredTexture => loadedObject?[0];
    public Texture? ProgressTexture => loadedObject?[1];
}

public sealed class InProgressArtTexturesResourceHandler_Deprecated(
    IContentResourcesProvider contentResourcesProvider, ResourceDefinition colored, ResourceDefinition progress, string coloredTextureName, string progressTextureName)
    : TwoTexturesResourceHandler_Deprecated<InProgressArtTexturesResourceProvisionResult>(contentResourcesProvider, colored, progress, coloredTextureName, progressTextureName)
{
    protected override InProgressArtTexturesResourceProvisionResult CreateResult(bool success, List<Texture>? textures, string errorMessage) =>
        new(success, textures, errorMessage);
}
