using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Names an image of the content bucket.</summary>
/// <param name="BaseUrl">With or without a slash at its end.</param>
/// <param name="FallbackExtension">Without a point; used unless there is a better form of the image.</param>
public sealed record ImageLoadRequest(string BaseUrl, string PathWithoutExtension, string FallbackExtension)
{
    public const string Ktx2Extension = "ktx2";

    public static ImageLoadRequest FromParts(string baseUrl, string pathWithoutExtension, string fallbackExtension) =>
        new(baseUrl, pathWithoutExtension, fallbackExtension);
}

/// <summary>Gets images from the device or the network. The caller owns the texture.</summary>
public interface IContentImageLoader : IDisposable
{
    /// <param name="priority">A lower one is served first.</param>
    Task<Optional<Texture>> Load(ImageLoadRequest request, int priority, CancellationToken cancellationToken);

    /// <summary>Without complaint when the server has no such image.</summary>
    Task<Optional<Texture>> LoadIfExists(ImageLoadRequest request, int priority, CancellationToken cancellationToken);
}
