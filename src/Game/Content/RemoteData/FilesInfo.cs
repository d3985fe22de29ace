using Orvane.Engine;

namespace Orvane.Content;

/// <summary>The names of the files and folders of arts and collections, as the tools that make content use them, too.</summary>
public static class FilesInfo
{
    public const string ART_FOLDER_FORMAT = "art_{0}";
    public const string ART_PREVIEW_EXTENSION = ".png";
    public const string COLLECTION_FOLDER_FORMAT = "cat_{0}";
    public const string COLLECTION_PREVIEW_FORMAT = "{0}_preview.png";
    public const string COLLECTION_PREVIEW_NO_EXTENSION_FORMAT = "{0}_preview";

    /// <summary>Where the content tools work, when that is not among the program's own assets.</summary>
    public static string? ToolsFolder { get; set; }

    public static string ResourcesPath => ToolsFolder ?? Path.Combine(PersistentData.AppData, "Resources");

    private static string AddedContentPath => Path.Combine(ResourcesPath, RemoteDataPaths.STORAGE_PATH, RemoteDataPaths.TEST_FOLDER);

    public static string GetArtFolderName(string name) => string.Format(ART_FOLDER_FORMAT, name);

    public static string GetPersistentDataPreviewName(string name) => $"{name}_preview{ART_PREVIEW_EXTENSION}";

    public static string GetPersistentDataMiniPreviewName(string name) => $"{name}_mini_preview{ART_PREVIEW_EXTENSION}";

    public static string GetArtPreviewsFolderPath(string name) => Path.Combine(AddedContentPath, GetArtFolderName(name), "previews");

    public static string GetCollectionPreviewsFolderPath(string collectionId) => Path.Combine(AddedContentPath, GetCollectionFolderName(collectionId), "previews");

    public static string GetCollectionFolderName(string collectionId) => string.Format(COLLECTION_FOLDER_FORMAT, collectionId);

    public static string GetCollectionPreviewName(string collectionId, bool withExtension) =>
        string.Format(withExtension ? COLLECTION_PREVIEW_FORMAT : COLLECTION_PREVIEW_NO_EXTENSION_FORMAT, collectionId);

    public static string GetCollectionPreviewPath(string collectionId) =>
        Path.Combine(GetCollectionFolderName(collectionId), GetCollectionPreviewName(collectionId, withExtension: true));
}
