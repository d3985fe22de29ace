namespace Orvane.Gameplays.GridPainting;

/// <summary>The package of the open art.</summary>
public interface IDiamondContent
{
    /// <summary>Of all pixels, the transparent ones too.</summary>
    HashSet<Color> UniqueColors { get; }

    Color? TransparentColor { get; }

    Texture GetMainTexture();

    Color GetBackgroundMainColor();

    Color GetBackgroundDirtColor();

    List<string> GetColorsDmcOrder();

    /// <summary>The pattern of another art, if that is on the device. The caller owns it.</summary>
    Texture? TryDecodeCachedPattern(string artId);
}

/// <inheritdoc cref="IDiamondContent"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class DiamondContentProvider : OrvaneObject, IDiamondContent
{
    [Inject] private readonly IGameplaySceneDependencies _sceneDependencies = null!;
    [Inject] private readonly IEncryptedExtensionProvider _extensionProvider = null!;
    private readonly DiamondContent content;

    public DiamondContentProvider()
    {
        try
        {
            content = Load(_sceneDependencies.ContentPath);
        }
        catch
        {
            // The scene already counts this object, and nobody else will get hold of it.
            Dispose();
            throw;
        }

        foreach (var pixel in content.MainTexture.Colors) UniqueColors.Add(pixel);
    }

    public HashSet<Color> UniqueColors { get; } = [];
    public Color? TransparentColor => content.TransparentColor;

    public Texture GetMainTexture() => content.MainTexture;

    public Color GetBackgroundMainColor() => content.BackgroundColorMain;

    public Color GetBackgroundDirtColor() => content.BackgroundColorDirt;

    public List<string> GetColorsDmcOrder() => content.ColorsDmcOrder ?? [];

    public Texture? TryDecodeCachedPattern(string artId)
    {
        if (!NeighborContentPath.TryDeriveEdpdPath(_sceneDependencies.ContentPath, artId, out var path))
        {
            OVL.Fatal($"DiamondContentProvider: cannot derive edpd path for art '{artId}' from '{_sceneDependencies.ContentPath}'");
            return null;
        }

        try
        {
            return File.Exists(path) ? Load(path).MainTexture : null;
        }
        catch (Exception exception)
        {
            OVL.Warning($"DiamondContentProvider: failed to decode cached pattern for art '{artId}': {exception.Message}");
            return null;
        }
    }

    protected override void OnDispose()
    {
        EngineObject.Destroy(content?.MainTexture);
        base.OnDispose();
    }

    private DiamondContent Load(string path)
    {
        var package = new ContentDataDecrypt<DiamondContent>(path, ContentSecretKeys.Load().EpjdDecryptionKey, new DiamondContentParser());
        return package.GetContentData(_extensionProvider.GetExtension());
    }
}

public interface IContentData
{
    int Width { get; }
    int Height { get; }

    Color GetColor(Cell position);

    /// <summary>Cells of this colour are not part of the picture.</summary>
    Color? TransparentColor { get; }
}

/// <summary>The pattern, as the rules of the game read it.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ContentData : OrvaneObject, IContentData
{
    [Inject] private readonly IDiamondContent _patternContent = null!;

    public int Width => _patternContent.GetMainTexture().Width;
    public int Height => _patternContent.GetMainTexture().Height;
    public Color? TransparentColor => _patternContent.TransparentColor;

    public Color GetColor(Cell position) => _patternContent.GetMainTexture().GetPixel(position.X, position.Y);
}

public static class NeighborContentPath
{
    public static bool TryDeriveEdpdPath(string currentContentPath, string targetArtId, out string edpdPath)
    {
        var root = Path.GetDirectoryName(Path.GetDirectoryName(currentContentPath));
        edpdPath = string.IsNullOrEmpty(root) || !Files.IsPlainSegment(targetArtId) ? "" : Path.Combine(root, "art_" + targetArtId, "zipFile.edpd");
        return edpdPath.Length > 0;
    }
}
