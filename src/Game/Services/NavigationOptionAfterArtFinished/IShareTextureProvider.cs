using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Makes the picture of a finished art that the player shares; each gameplay does it in its own way.</summary>
public interface IShareTextureProvider
{
    void SetupGameplayCamera(Camera gameplayCamera, float renderTextureWidth, float renderTextureHeight);

    Task<Texture> GetTextureToShare();
}
