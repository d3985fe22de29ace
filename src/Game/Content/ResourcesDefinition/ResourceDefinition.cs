using Orvane.Engine;

namespace Orvane.Content;

/// <summary>What a content file becomes when it is loaded.</summary>
public enum ResourceType
{
    Texture = 0,
    TextFile = 1,
    DiamondTexture = 2,
}

/// <summary>Where a content file lies on the server.</summary>
public sealed class ResourceDownloadingInfo
{
    private readonly string fullOnlineUrl;
    private readonly string? fallbackUrl;
    private bool useFallback;

    public ResourceDownloadingInfo(string relativePath, string onlineStoragePath) => fullOnlineUrl = Join(onlineStoragePath, relativePath);

    public ResourceDownloadingInfo(string relativePath, string onlineStoragePath, string fallbackRelativePath) : this(relativePath, onlineStoragePath) =>
        fallbackUrl = Join(onlineStoragePath, fallbackRelativePath);

    public string FullOnlinePath => useFallback && fallbackUrl is not null ? fallbackUrl : fullOnlineUrl;

    /// <summary>From now on the other file is asked for, where there is one.</summary>
    public void SetFallback() => useFallback = true;

    private static string Join(string storagePath, string relativePath) => Path.Combine(storagePath, relativePath).Replace('\\', '/');
}

/// <summary>A content file. Its relative path is its identity.</summary>
/// <param name="ResourceDownloadingInfo">None for a file that exists on this device only.</param>
public sealed class ResourceDefinition(string absolutePath, string relativePath, ResourceType type, ResourceDownloadingInfo? resourceDownloadingInfo)
{
    public string AbsolutePath { get; set; } = absolutePath;
    public string RelativePath { get; set; } = relativePath;
    public ResourceType Type { get; } = type;
    public ResourceDownloadingInfo? ResourceDownloadingInfo { get; } = resourceDownloadingInfo;
}

public interface IResourceDefinitionFactory
{
    ResourceDefinition Create(string relativePath, ResourceType type, ResourceDownloadingInfo? downloadingInfo, string variantName = "");
}

/// <inheritdoc cref="IResourceDefinitionFactory"/>
public sealed class ResourceDefinitionFactory : IResourceDefinitionFactory
{
    private const string RemoteFolder = "Remote";

    /// <exception cref="ArgumentException">A file that is to be downloaded would land outside the folder of downloads.</exception>
    public ResourceDefinition Create(string relativePath, ResourceType type, ResourceDownloadingInfo? downloadingInfo, string variantName = "")
    {
        var isAddingNewContent = Orl.Get<IConfigurationProvider>()!.CreateConfig<ResourceDefinitionConfig>().IsAddingNewContent;
        using var resourcePath = Orl.Get<IUseCaseProvider>()!.CreateInstance<IResourcePath>();
        var remote = Path.Combine(isAddingNewContent ? resourcePath.GetResourcePath() : PersistentData.Folder, RemoteFolder);
        var absolutePath = Path.Combine(remote, relativePath);
        if (downloadingInfo is not null && !Path.GetFullPath(absolutePath).StartsWith(Path.GetFullPath(remote) + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"'{relativePath}' does not stay in the folder of downloads.", nameof(relativePath));

        return new ResourceDefinition(absolutePath, relativePath, type, downloadingInfo);
    }
}

public interface IResourcePath : IDisposable
{
    /// <summary>The application's own resources.</summary>
    string GetResourcePath();
}

/// <inheritdoc cref="IResourcePath"/>
[AutoRegisterUseCase]
public class ResourcePath : OrvaneUseCase, IResourcePath
{
    public string GetResourcePath() => Path.Combine(PersistentData.AppData, "Resources");
}
