namespace Orvane.Content;

public interface ICollectionPreviewPathProvider : IDisposable
{
    /// <summary>Where the cover of a collection lies in the content bucket, without extension.</summary>
    string Get(string collectionId, int resolution);
}

/// <summary>Answered by the gameplay: the kind of file that covers are.</summary>
public interface ICollectionPreviewImageExtensionProvider
{
    /// <summary>Without a point.</summary>
    string Extension { get; }
}

/// <inheritdoc cref="ICollectionPreviewImageExtensionProvider"/>
[AutoRegister]
public class DefaultCollectionPreviewImageExtensionProvider : OrvaneObject, ICollectionPreviewImageExtensionProvider
{
    public string Extension => "jpg";
}

/// <inheritdoc cref="ICollectionPreviewPathProvider"/>
[AutoRegisterUseCase]
public class CollectionPreviewPathProviderUseCase : OrvaneUseCase, ICollectionPreviewPathProvider
{
    private const string TEST_FOLDER = "AddingContent";

    [Inject] private readonly CollectionPreviewPathConfig _config;

    public string Get(string collectionId, int resolution)
    {
        var path = $"cat_{collectionId}/previews/gallery_preview";
        if (_config.UseSuffixForPreview) path += $"_{resolution}";
        return _config.IsAddingNewContent ? $"{TEST_FOLDER}/{path}" : path;
    }
}
