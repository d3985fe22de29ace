using Orvane.Engine;

namespace Orvane.Toolkit;

public interface IToastComponent : IDisposable
{
    IToastController Controller { get; }
}

public interface IToastController : IDisposable
{
    void DisplayToast(TransientNotificationData data);
    void HideToast();
}

/// <inheritdoc cref="IToastComponent"/>
[AutoRegisterComponent]
public sealed class ToastComponent : OrvaneComponent, IToastComponent
{
    private const string ToastViewTemplate = "ToastView";

    [AutoDispose] private readonly IToastView _view;
    [AutoDispose] private readonly IToastController _controller;

    public ToastComponent()
    {
        var view = Assets.Need<Template>(ToastViewTemplate).Instantiate<ToastView>();
        // The scene that is open at the first toast goes, and toasts go on.
        Scenes.Keep(view.Node);
        _view = view;
        _controller = new ToastController(_view);
    }

    public IToastController Controller => _controller;
}

/// <inheritdoc cref="IToastController"/>
public sealed class ToastController : OrvaneController, IToastController
{
    private readonly IToastView _view;

    public ToastController(IToastView view)
    {
        _view = view;
        HideToast();
    }

    public void DisplayToast(TransientNotificationData data) => _view.Show(data);

    public void HideToast() => _view.Hide();
}
