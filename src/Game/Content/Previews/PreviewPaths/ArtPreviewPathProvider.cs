namespace Orvane.Content;

public interface IArtPreviewPathProvider
{
    /// <summary>Below the content bucket.</summary>
    string GetPath(int resolution);

    /// <summary>The last part of the path.</summary>
    string GetName(int resolution);
}

/// <summary>Names a preview of a jigsaw.</summary>
public abstract class ArtPreviewPathProvider(string id, TextureSize size) : IArtPreviewPathProvider
{
    protected string SizeName => size.ToString().ToLowerInvariant();

    public virtual string GetPath(int resolution) => $"art_{id}/previews/{GetName(resolution)}";

    public abstract string GetName(int resolution);
}

public sealed class FinishedArtPreviewPathProvider(string id, TextureSize size) : ArtPreviewPathProvider(id, size)
{
    public override string GetName(int resolution) => $"finished_{SizeName}_{resolution}";
}

public sealed class UnfinishedArtPreviewPathProvider(string id, TextureSize size) : ArtPreviewPathProvider(id, size)
{
    public override string GetName(int resolution) => $"unfinished_{SizeName}_{resolution}";
}

/// <summary>One of several looks that are tried out.</summary>
public sealed class UnfinishedArtPreviewPathVariantProvider(string id, TextureSize size, string variant) : ArtPreviewPathProvider(id, size)
{
    public override string GetName(int resolution) => $"{variant}/unfinished_{SizeName}_{resolution}{variant}.jpg";
}
