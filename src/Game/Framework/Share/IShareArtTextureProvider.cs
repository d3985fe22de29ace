using Orvane.Engine.Drawing;

namespace Orvane.Framework;

/// <summary>Dresses pictures of finished arts for sharing.</summary>
public interface IShareArtTextureProvider : IDisposable
{
    /// <summary>The picture within the frame of the application, or as it was when there is no frame.</summary>
    Task<Texture> AddFrameToTexture(Texture sourceTexture);
}
