/*
 * Stores pictures below the Remote folder of the persistent data, with the cache key as path and
 * the format as extension. TryGetAsync, Put and Remove do their file work in jobs and share Locate
 * and FindImages to get from a key to its files. Put leaves one format for each key. File errors
 * are logged and not thrown, so a failed read looks like a miss and a failed write costs only a
 * later download.
 */
using Orvane.Engine;

namespace Orvane.Content;

/// <param name="Extension">Without a point.</param>
public sealed record CachedImage(byte[] Bytes, string Extension);

/// <summary>Keeps downloaded pictures on the device, one file for each path.</summary>
public interface IImageDiskCache
{
    /// <summary>
    /// Null accepts any format. The result may have another extension than the expected one, so
    /// callers have to decode by the extension they get back.
    /// </summary>
    Task<Optional<CachedImage>> TryGetAsync(string cacheKey, string? expectedExtension);
    Task Put(string cacheKey, byte[] bytes, string extension);

    /// <summary>Forgets a picture that turned out to be none.</summary>
    Task Remove(string cacheKey);
}

/// <inheritdoc cref="IImageDiskCache"/>
[AutoRegister]
public class ImageDiskCacheService : OrvaneObject, IImageDiskCache
{
    private const string CacheRootFolder = "Remote";
    private const string Ktx2Extension = ImageLoadRequest.Ktx2Extension;
    /// <summary>
    /// Case does not matter, so a file ending in JPG counts as a picture, too.
    /// </summary>
    private static readonly HashSet<string> _imageExtensions = new(StringComparer.OrdinalIgnoreCase) { "jpg", "jpeg", "png", Ktx2Extension };

    private readonly string _persistentDataPath = PersistentData.Folder;
    [AutoDispose] private readonly IFileSystem _fileSystem;

    public ImageDiskCacheService() : this(new SystemFileSystem())
    {
    }

    public ImageDiskCacheService(IFileSystem fileSystem) => _fileSystem = fileSystem;

    public async Task<Optional<CachedImage>> TryGetAsync(string cacheKey, string? expectedExtension)
    {
        try
        {
            return new(await Jobs.Run(() => Read(cacheKey, expectedExtension)));
        }
        catch (Exception exception)
        {
            OVL.Fatal($"ContentImageLoader: disk cache read failed for '{cacheKey}': {exception.Message}");
            return new();
        }
    }

    public Task Put(string cacheKey, byte[] bytes, string extension) => Write(cacheKey, () =>
    {
        var (folder, name) = Locate(cacheKey);
        _fileSystem.CreateDirectory(folder);
        // The key arts/12/preview with jpg becomes Remote/arts/12/preview.jpg below the persistent
        // data folder.
        var file = Path.Combine(folder, $"{name}.{extension}");
        // In this order there is a picture at any moment.
        _fileSystem.WriteAllBytes(file, bytes);
        // Removes the same picture in other formats: once preview.ktx2 is written, an older
        // preview.jpg goes. Otherwise Read, which takes the first match, could return the old one.
        foreach (var other in FindImages(folder, name))
            if (other != file) _fileSystem.DeleteFile(other);
    });

    public Task Remove(string cacheKey) => Write(cacheKey, () =>
    {
        var (folder, name) = Locate(cacheKey);
        // Deletes each format of the picture, but spares files of the same name that are no
        // images.
        foreach (var file in FindImages(folder, name)) _fileSystem.DeleteFile(file);
    });

    private CachedImage? Read(string cacheKey, string? expectedExtension)
    {
        var (folder, name) = Locate(cacheKey);
        // A missing folder is an ordinary miss and is settled before its files are listed.
        if (!_fileSystem.Exists(folder) || FindImages(folder, name).FirstOrDefault() is not { } file) return null;

        var extension = ExtensionOf(file);
        // Only a KTX2 file can be unwanted. If jpg is expected, a cached ktx2 is a miss; if ktx2
        // is expected, a cached jpg is still a hit and saves the download.
        var isUnwanted = IsKtx2(extension) && expectedExtension is not null && !IsKtx2(expectedExtension);
        return isUnwanted ? null : new CachedImage(_fileSystem.ReadAllBytes(file), extension);
    }

    /// <summary>
    /// Catches what the job throws, so Put can be started without anyone awaiting its outcome.
    /// </summary>
    private async Task Write(string cacheKey, Action write)
    {
        try
        {
            await Jobs.Run(write);
        }
        catch (Exception exception)
        {
            OVL.Fatal($"ContentImageLoader: disk cache write failed for '{cacheKey}': {exception.Message}");
        }
    }

    // Other files of the same name lie beside the pictures, such as the data of a preview.
    private IEnumerable<string> FindImages(string folder, string name) =>
        _fileSystem.GetFiles(folder, name + ".*").Where(file => Path.GetFileNameWithoutExtension(file) == name && _imageExtensions.Contains(ExtensionOf(file)));

    private (string Folder, string Name) Locate(string cacheKey)
    {
        var path = Path.Combine(_persistentDataPath, CacheRootFolder, cacheKey.Replace('\\', '/'));
        return (Path.GetDirectoryName(path)!, Path.GetFileNameWithoutExtension(path));
    }

    /// <summary>
    /// Drops the point but keeps the case, so comparisons have to ignore case.
    /// </summary>
    private static string ExtensionOf(string file) => Path.GetExtension(file).TrimStart('.');

    private static bool IsKtx2(string extension) => extension.Equals(Ktx2Extension, StringComparison.OrdinalIgnoreCase);
}
