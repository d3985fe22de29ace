using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface ISocialGroupInviteComponent : IDisposable
{
    ISocialGroupInviteController Controller { get; }
}

/// <summary>The popup that invites to the group.</summary>
[AutoRegisterComponent]
public sealed class SocialGroupInviteComponent : SocialDialogComponent, ISocialGroupInviteComponent
{
    public SocialGroupInviteComponent() => Controller = new SocialGroupInviteController(Open<ISocialGroupInviteScreen>());

    [AutoDispose] public ISocialGroupInviteController Controller { get; }
}

public interface ISocialGroupInviteController : IDisposable
{
    OrvaneEventSource OnSocialGroupJoinRequested { get; set; }

    /// <summary>Ends with the player's answer, which need not wait for the picture.</summary>
    Task DisplayInviteScreen(string collectionId);
}

public sealed class SocialGroupInviteController(ISocialGroupInviteScreen view) : OrvaneObject, ISocialGroupInviteController
{
    [Inject] private readonly IResourcesHandlerFactory _resourcesHandlersFactory = null!;
    private readonly ResourceHandlersCleaner _handlersCleaner = new();

    public OrvaneEventSource OnSocialGroupJoinRequested { get; set; } = new();

    public Task DisplayInviteScreen(string collectionId)
    {
        var answered = new AsyncTrigger();
        Async.Run(() => ShowCover(collectionId));
        view.OnCloseButtonClicked += CreateHandler(answered.Invoke);
        view.OnJoinButtonClicked += CreateHandler(() =>
        {
            OnSocialGroupJoinRequested.Invoke();
            answered.Invoke();
        });
        return Async.WaitFor(answered);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        _handlersCleaner.CleanUpHandlers();
    }

    private async Task ShowCover(string collectionId)
    {
        if (await Async.WaitFor(_resourcesHandlersFactory.GetCover(collectionId, _handlersCleaner)) is { } cover) view.SetImage(cover);
    }
}

public interface ISocialGroupInviteScreen : IDisposable
{
    OrvaneEventSource OnJoinButtonClicked { get; set; }
    OrvaneEventSource OnCloseButtonClicked { get; set; }

    void ClosePopup();
    void SetImage(Texture loadedTexture);
}

[AutoRegisterPopupView(nameof(PopupType.SocialGroupInvitePopup))]
public sealed class SocialGroupInviteScreen : UIPopupView, ISocialGroupInviteScreen
{
    [Field] private UIShowItemImage itemImage = null!;
    private bool _wasClosed;

    public OrvaneEventSource OnJoinButtonClicked { get; set; } = new();
    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();

    public void SetImage(Texture loadedTexture) => itemImage.ShowImage(loadedTexture);

    public void OnButtonClicked() => OnJoinButtonClicked.Invoke();

    public void CloseButtonClicked() => OnCloseButtonClicked.Invoke();

    public void ClosePopup()
    {
        _wasClosed = true;
        UIPopup.ClosePopup();
        OnCloseButtonClicked.Invoke();
    }

    public override void Dispose()
    {
        if (!_wasClosed) ClosePopup();
        base.Dispose();
    }
}
