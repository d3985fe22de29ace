/*
 * Sends a texture out either through the plain share, with a text beside it, or through a custom
 * popup. Share chooses by the config and by whether Facebook is available as a target, and logs
 * the choice before it acts on it.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Shares the picture of a finished art, which stays the caller's.</summary>
public interface IShareUseCase : IDisposable
{
    Task Share(Texture textureToShare);
}

/// <inheritdoc cref="IShareUseCase"/>
[AutoRegisterUseCase]
public sealed class ShareUseCase : OrvaneUseCase, IShareUseCase
{
    [Inject] private readonly IShareManager shareManager = null!;
    [Inject] private readonly ShareConfig config;
    [Inject] private readonly CommonLinksConfig links;

    [LogEvent("AfterAnimationFinished", "ShareArt", "ShareImageWithText")]
    public OrvaneEventSource OnLogShareArtWithText { get; set; } = new();

    [LogEvent("AfterAnimationFinished", "ShareArt", "ShareWithCustomPopup")]
    public OrvaneEventSource OnLogShareArtWithCustomPopup { get; set; } = new();

    public async Task Share(Texture textureToShare)
    {
        // The popup needs both conditions: switched on in the config but without sharing to
        // Facebook, the picture still goes out with the text.
        if (!config.ShouldDisplaySharePopup || !shareManager.IsShareAvailableToFacebook())
        {
            OnLogShareArtWithText.Invoke();
            await shareManager.ShareImageWithTextAsync(textureToShare, GetEntireShareMessage());
            return;
        }

        OnLogShareArtWithCustomPopup.Invoke();
        OVL.Info("[NavigationOptionListUseCase] Share art requested, but share popup is enabled. Showing custom share popup.");
        // Disposed when the method ends, so the wait below has to stay: handing back the task
        // unawaited would dispose the popup while it is being shown.
        using var popup = CreateUseCase<ICustomSharePopupUseCase>();
        await Async.WaitFor(popup.ShowCustomSharePopup(textureToShare));
    }

    internal string GetEntireShareMessage() => $"{config.GetWords()} {links.UniversalDownloadUrl}";
}
