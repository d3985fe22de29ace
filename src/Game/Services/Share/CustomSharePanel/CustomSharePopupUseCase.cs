using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The game's own popup for sharing, which offers the social network first.</summary>
public interface ICustomSharePopupUseCase : IDisposable
{
    /// <summary>Ends when the popup is done, without waiting for a share.</summary>
    Task ShowCustomSharePopup(Texture imageToShare);
}

/// <inheritdoc cref="ICustomSharePopupUseCase"/>
[AutoRegisterUseCase]
public sealed class CustomSharePopupUseCase : OrvaneUseCase, ICustomSharePopupUseCase
{
    [Inject] private readonly IShareManager shareManager = null!;
    [Inject] private readonly ShareConfig config;
    [Inject] private readonly CommonLinksConfig links;

    [LogEvent("CustomShare", "ShareOnFacebook")]
    public OrvaneEventSource OnLogFacebookShare { get; set; } = new();

    [LogEvent("CustomShare", "ShareMoreOptions")]
    public OrvaneEventSource OnLogMoreOptionsShare { get; set; } = new();

    public async Task ShowCustomSharePopup(Texture imageToShare)
    {
        using var component = CreateComponent<ICustomSharePopupComponent>();
        component.Controller.OnFacebookShareRequested += CreateAsyncHandler(() =>
        {
            OnLogFacebookShare.Invoke();
            return shareManager.ShareImageWithHashTagAsync(imageToShare, config.Hashtag ?? "");
        });
        component.Controller.OnMoreOptionsRequested += CreateAsyncHandler(() =>
        {
            OnLogMoreOptionsShare.Invoke();
            return shareManager.ShareImageWithTextAsync(imageToShare, $"{config.GetWords()} {links.UniversalDownloadUrl}");
        });
        await Async.WaitFor(component.Controller.EnablePanel(imageToShare));
    }
}
