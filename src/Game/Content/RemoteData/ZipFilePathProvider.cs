using Orvane.Configuration;

namespace Orvane.Content;

public interface IRemoteDataPathsProvider
{
    string TestFolder { get; }
    string ArtFolderPathFormat { get; }
}

/// <inheritdoc cref="IRemoteDataPathsProvider"/>
public class RemoteDataPathsProviderProvider : IRemoteDataPathsProvider
{
    public string TestFolder => RemoteDataPaths.TEST_FOLDER;
    public string ArtFolderPathFormat => RemoteDataPaths.ART_FOLDER_PATH_FORMAT;
}

/// <summary>Where the package of an art lies below the bucket.</summary>
public interface IRemoteZipFilePathProvider
{
    string GetZipFilePath(string artID, bool isTesting);
}

public class ColoringZipFilePathProvider(IRemoteDataPathsProvider paths) : NamedZipFilePathProvider(paths, "zipFile.bytes");

public class JigsawZipFilePathProvider(IRemoteDataPathsProvider paths) : NamedZipFilePathProvider(paths, "zipFile.epjd");

public class DiamondZipFilePathProvider(IRemoteDataPathsProvider paths) : NamedZipFilePathProvider(paths, "zipFile.edpd");

/// <summary>Packages that all have the same name, each in the folder of its art.</summary>
public abstract class NamedZipFilePathProvider(IRemoteDataPathsProvider paths, string fileName) : IRemoteZipFilePathProvider
{
    public string GetZipFilePath(string artID, bool isTesting) =>
        Path.Combine(isTesting ? paths.TestFolder : "", string.Format(paths.ArtFolderPathFormat, artID), fileName);
}

/// <summary>The packages of the game that this build plays.</summary>
[AutoRegister]
public class ZipFilePathProvider : OrvaneObject, IRemoteZipFilePathProvider
{
    [Inject] private readonly ZipFilePathConfig _config;
    private readonly IRemoteZipFilePathProvider provider;

    public ZipFilePathProvider()
    {
        var paths = new RemoteDataPathsProviderProvider();
        provider = _config.ContentFormat switch
        {
            ContentFormatType.Coloring => new ColoringZipFilePathProvider(paths),
            ContentFormatType.Jigsaw => new JigsawZipFilePathProvider(paths),
            ContentFormatType.Diamond => new DiamondZipFilePathProvider(paths),
            _ => throw new InvalidOperationException($"Unsupported ContentFormatType: {_config.ContentFormat}"),
        };
    }

    public string GetZipFilePath(string artID, bool isTesting) => provider.GetZipFilePath(artID, isTesting);
}
