using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The share sheet of the device. The tasks end as soon as it has been asked for, not when the player is done.</summary>
public interface IShareManager
{
    void Init();

    void ShareImageWithText(Texture image, string text, Action? onShareEnd);

    Task ShareImageWithTextAsync(Texture image, string text);

    Task ShareImageWithHashTagAsync(Texture image, string hashTag);

    bool IsShareAvailableToFacebook();

    void ShareText(string text);

    Task ShareTextAsync(string text);
}
