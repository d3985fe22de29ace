using Orvane.Engine.Drawing;

namespace Orvane.Framework;

/// <summary>Shares the picture of a finished art, which stays the caller's.</summary>
public interface IShareUseCase : IDisposable
{
    Task Share(Texture textureToShare);
}
