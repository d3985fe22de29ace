using Orvane.Engine;
using Orvane.Framework.ArtPreview;

namespace Orvane.Content.RemoteFiles;

public enum PreviewType
{
    Colored = 1,
    Lines = 2,
}

/// <summary>Where the files of the arts lie: below the content bucket, as copies on the device, and as the player's own progress.</summary>
public static class RemoteDataPaths
{
    public const string STORAGE_PATH = RemoteData<string>.STORAGE_PATH;
    public const string TEST_FOLDER = "AddingContent";
    public const string CONTENT_CONFIG_FILE_WITH_EXT = "ContentConfigV17.json";
    public const string ART_FOLDER_PATH_FORMAT = "art_{0}";
    private const string SMALL_NOTIFICATION_ICON = "small_notification_icon.png";
    private const string NOTIFICATION_ICON = "notification_icon.png";

    public static string RemoteStoragePath => Path.Combine(PersistentData.Folder, STORAGE_PATH);

    public static string GetArtNormalPreviewPath(string artID, bool isTesting, PreviewType type, int resolution) =>
        GetRemotePath(artID, isTesting, "previews", $"{GetPreviewTypeName(type)}_{resolution}.png");

    public static string GetArtMiniPreviewPath(string artID, bool isTesting, PreviewType type, int resolution) =>
        GetRemotePath(artID, isTesting, "previews", $"{GetPreviewTypeName(type)}_mini_{resolution}.png");

    public static string GetArtPreviewPath(string artID, bool isTesting, PreviewType type, int resolution, TextureSize textureSize) => textureSize switch
    {
        TextureSize.Normal => GetArtNormalPreviewPath(artID, isTesting, type, resolution),
        TextureSize.Mini => GetArtMiniPreviewPath(artID, isTesting, type, resolution),
        _ => throw new ArgumentException("RemoteDataPaths. GetArtPreviewPath. Unsupported texture size!"),
    };

    public static string? GetPreviewTypeName(PreviewType type)
    {
        switch (type)
        {
            case PreviewType.Lines: return "lines";
            case PreviewType.Colored: return "colored";
            default:
                OVL.Error((object)"Wrong preview type!");
                return null;
        }
    }

    public static string GetSmallNotificationIconPath(string artID, bool isTesting) =>
        GetRemotePath(artID, isTesting, "notifications", SMALL_NOTIFICATION_ICON);

    public static string GetNotificationIconPath(string artID, bool isTesting) => GetRemotePath(artID, isTesting, "notifications", NOTIFICATION_ICON);

    public static string GetContentFileResourcesPath() => Path.Combine(FilesInfo.ResourcesPath, STORAGE_PATH, CONTENT_CONFIG_FILE_WITH_EXT);

    /// <summary>The folder of the player's progress with an art.</summary>
    public static string GetPersistentDataFolderPath(string artID) => Path.Combine(PersistentData.Folder, FilesInfo.GetArtFolderName(artID));

    public static string GetPersistentArtPreviewPath(string artID) =>
        Path.Combine(GetPersistentDataFolderPath(artID), FilesInfo.GetPersistentDataPreviewName(artID));

    public static string GetPersistentArtMiniPreviewPath(string artID) =>
        Path.Combine(GetPersistentDataFolderPath(artID), FilesInfo.GetPersistentDataMiniPreviewName(artID));

    /// <summary>The small picture only where there is one.</summary>
    public static string GetArtProgressPreviewPath(string artID, TextureSize textureSize) =>
        textureSize == TextureSize.Mini && GetPersistentArtMiniPreviewPath(artID) is var mini && File.Exists(mini) ? mini : GetPersistentArtPreviewPath(artID);

    private static string GetRemotePath(string artID, bool isTesting, string folder, string file) =>
        Path.Combine(isTesting ? TEST_FOLDER : "", FilesInfo.GetArtFolderName(artID), folder, file);
}

/// <summary>The names of the files and folders of arts and collections, as the tools that make content use them, too.</summary>
public static class FilesInfo
{
    public const string ART_FOLDER_FORMAT = "art_{0}";
    public const string ART_PREVIEW_EXTENSION = ".png";
    public const string COLLECTION_FOLDER_FORMAT = "cat_{0}";
    public const string COLLECTION_PREVIEW_FORMAT = "{0}_preview.png";
    public const string COLLECTION_PREVIEW_NO_EXTENSION_FORMAT = "{0}_preview";

    public static string ResourcesPath => Path.Combine(PersistentData.AppData, "Resources");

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
