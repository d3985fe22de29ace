namespace Orvane.Content;

/// <summary>Says which previews are shown, and from when on they count as current.</summary>
public interface IResourcePreviewProvider : IDisposable
{
    bool IsResourceUpToDate(string absolutePath);
    IArtPreviewPathProvider GetArtPreviewPathProvider(string id, TextureSize textureSize, bool isStarted);
    string GetArtVariant();
    float GetPreviewArtVisibility();
}

/// <inheritdoc cref="IResourcePreviewProvider"/>
[AutoRegisterUseCase]
public class ResourcePreviewProvider : OrvaneUseCase, IResourcePreviewProvider
{
    [Inject] private readonly ContentResourceConfig _config;

    private string VariantName => _config.TextureVariantName ?? "";

    public bool IsResourceUpToDate(string absolutePath)
    {
        var isUpToDate = File.GetLastWriteTime(absolutePath) > _config.UpdateDate;
        OVL.Debug($"[ResourcePreviewProvider] Resource {absolutePath} is {(isUpToDate ? "" : "not ")}up to date. Need update: {!isUpToDate}");
        return isUpToDate;
    }

    public IArtPreviewPathProvider GetArtPreviewPathProvider(string id, TextureSize textureSize, bool isStarted)
    {
        if (_config.IsVariantSelected && VariantName.Length > 0) return new UnfinishedArtPreviewPathVariantProvider(id, textureSize, VariantName);

        return _config.IsVariantSelected && !isStarted ? new FinishedArtPreviewPathProvider(id, textureSize) : new UnfinishedArtPreviewPathProvider(id, textureSize);
    }

    public string GetArtVariant() => VariantName;

    public float GetPreviewArtVisibility() => _config.ArtVisibility;
}
