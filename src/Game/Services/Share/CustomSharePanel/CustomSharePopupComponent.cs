using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Services;

public interface ICustomSharePopupComponent : IDisposable
{
    ICustomSharePopupController Controller { get; }
}

public interface ICustomSharePopupController : IDisposable
{
    OrvaneEventSource OnFacebookShareRequested { get; set; }
    OrvaneEventSource OnMoreOptionsRequested { get; set; }

    /// <summary>Ends with the player's choice.</summary>
    Task EnablePanel(Texture textureForShare);
}

/// <summary>Opens the popup, and closes it when it is disposed.</summary>
[AutoRegisterComponent]
public sealed class CustomSharePopupComponent : OrvaneComponent, ICustomSharePopupComponent
{
    private readonly ICustomSharePopup view;

    public CustomSharePopupComponent()
    {
        view = GetDependency<IViewPopupProvider>().GetPopupSync<ICustomSharePopup>()
            ?? throw new InvalidOperationException("The popup for sharing cannot be shown now.");
        Controller = new CustomSharePopupController(view);
    }

    [AutoDispose] public ICustomSharePopupController Controller { get; }

    protected override void OnDispose()
    {
        view.CloseImmediately();
        base.OnDispose();
    }
}

public sealed class CustomSharePopupController : OrvaneObject, ICustomSharePopupController
{
    private readonly ICustomSharePopup view;
    private readonly AsyncTrigger releaseTrigger = new();

    public CustomSharePopupController(ICustomSharePopup view)
    {
        this.view = view;
        view.OnCloseButtonClicked += CreateHandler(releaseTrigger.Invoke);
        view.OnImageSharedButtonClicked += CreateHandler<bool>(isFacebook =>
        {
            (isFacebook ? OnFacebookShareRequested : OnMoreOptionsRequested).Invoke();
            releaseTrigger.Invoke();
        });
    }

    public OrvaneEventSource OnFacebookShareRequested { get; set; } = new();
    public OrvaneEventSource OnMoreOptionsRequested { get; set; } = new();

    public async Task EnablePanel(Texture textureForShare)
    {
        view.Show(textureForShare);
        await Async.WaitFor(releaseTrigger);
        view.ClosePanel();
    }
}
