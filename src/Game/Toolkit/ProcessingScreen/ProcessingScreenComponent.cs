/*
 * Shows one processing screen at a time, opened as a popup through IViewPopupProvider. Show
 * fetches the view, creates a controller and gives it the view; a controller that is not null
 * marks the screen as shown. Hide closes the popup through the controller and resets both fields,
 * so that Show can open a new one, and disposal ends the same way.
 */
namespace Orvane.Toolkit;

/// <inheritdoc cref="IProcessingScreenComponent"/>
[AutoRegisterComponent]
public sealed class ProcessingScreenComponent : OrvaneComponent, IProcessingScreenComponent
{
    private readonly IControllersProvider _controllerProvider;
    private IProcessingScreenView? _view;
    private IProcessingScreenController? _controller;

    public ProcessingScreenComponent() => _controllerProvider = GetDependency<IControllersProvider>();

    public OrvaneEventSource OnCloseByHand { get; set; } = new();

    public void Show(ProcessingScreenVariant variant, bool allowClose)
    {
        OVL.Assert(_controller is null, "The processing screen is shown already.");
        if (_controller is not null)
        {
            // The view is set whenever the controller is, so a repeated Show only changes the
            // variant of the open screen.
            _view!.SetVariant(variant, allowClose);
            return;
        }

        _view = GetDependency<IViewPopupProvider>().GetPopupSync<IProcessingScreenView>();
        // The controller stays null, so Hide has nothing to do and a later Show tries again.
        if (_view is null) return;

        // The menu may be built anew behind it.
        _controller = UsingObjectScope(() => _controllerProvider.Create<IProcessingScreenController>());
        _view.OnCloseByHand.Join(CreateHandler(OnCloseByHand));
        _view.SetVariant(variant, allowClose);
        _controller.Initialize(_view);
    }

    public void Hide()
    {
        // Closes before disposing, as the controller holds the view. Without a controller both
        // calls are skipped, so Hide may be repeated.
        _controller?.ClosePopup();
        _controller?.Dispose();
        (_controller, _view) = (null, null);
    }

    protected override void OnDispose()
    {
        Hide();
        base.OnDispose();
    }
}

/// <summary>
/// Initialize must come before ClosePopup, which does nothing without a view.
/// </summary>
public interface IProcessingScreenController : IDisposable
{
    void Initialize(IProcessingScreenView view);
    void ClosePopup();
}

/// <inheritdoc cref="IProcessingScreenController"/>
[AutoRegisterController]
public sealed class ProcessingScreenController : OrvaneController, IProcessingScreenController
{
    private IProcessingScreenView? _view;

    public void Initialize(IProcessingScreenView view) => _view = view;

    public void ClosePopup() => _view?.ClosePopup();
}
