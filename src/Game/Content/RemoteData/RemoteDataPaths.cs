using Orvane.Engine;

namespace Orvane.Content;

public enum PreviewType { Colored = 1, Lines = 2 }

/// <summary>
/// Where the files of arts lie: the same relative path serves below the content bucket and below the folder of downloads.
/// Ids come from the downloaded catalogue, which refuses those that would lead elsewhere.
/// </summary>
public static class RemoteDataPaths
{
    public const string STORAGE_PATH = "Remote";
    public const string TEST_FOLDER = "AddingContent";
    public const string CONTENT_CONFIG_FILE_WITH_EXT = "ContentConfigV17.json";
    public const string ART_FOLDER_PATH_FORMAT = "art_{0}";
    public const string SMALL_NOTIFICATION_ICON = "small_notification_icon.png";
    public const string NOTIFICATION_ICON = "notification_icon.png";

    /// <summary>The folder of downloads.</summary>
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
        if (type is PreviewType.Lines or PreviewType.Colored) return type == PreviewType.Lines ? "lines" : "colored";

        OVL.Error("Wrong preview type!");
        return null;
    }

    public static string GetSmallNotificationIconPath(string artID, bool isTesting) => GetRemotePath(artID, isTesting, "notifications", SMALL_NOTIFICATION_ICON);

    public static string GetNotificationIconPath(string artID, bool isTesting) => GetRemotePath(artID, isTesting, "notifications", NOTIFICATION_ICON);

    public static string GetContentFileResourcesPath() => Path.Combine(FilesInfo.ResourcesPath, STORAGE_PATH, CONTENT_CONFIG_FILE_WITH_EXT);

    /// <summary>The folder in which an art's progress is kept.</summary>
    public static string GetPersistentDataFolderPath(string artID) => Path.Combine(PlayerBoards.Folder, GetArtFolder(artID));

    public static string GetPersistentArtPreviewPath(string artID) => Path.Combine(GetPersistentDataFolderPath(artID), FilesInfo.GetPersistentDataPreviewName(artID));

    public static string GetPersistentArtMiniPreviewPath(string artID) => Path.Combine(GetPersistentDataFolderPath(artID), FilesInfo.GetPersistentDataMiniPreviewName(artID));

    /// <summary>The picture of an art's progress; older ones have no small form.</summary>
    public static string GetArtProgressPreviewPath(string artID, TextureSize textureSize) =>
        textureSize == TextureSize.Mini && File.Exists(GetPersistentArtMiniPreviewPath(artID)) ? GetPersistentArtMiniPreviewPath(artID) : GetPersistentArtPreviewPath(artID);

    private static string GetArtFolder(string artID) => FilesInfo.GetArtFolderName(artID);

    private static string GetRemotePath(string artID, bool isTesting, string folder, string file)
    {
        var path = Path.Combine(GetArtFolder(artID), folder, file);
        return isTesting ? Path.Combine(TEST_FOLDER, path) : path;
    }
}
