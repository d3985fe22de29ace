using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Tells the player something and waits until it has been read. The texts are in the player's language.</summary>
public interface IInfoPopup : IDisposable
{
    Task Show(string title, string info);
    Task Show(string info);
}

/// <inheritdoc cref="IInfoPopup"/>
[AutoRegisterUseCase]
public sealed class InfoPopup : OrvaneUseCase, IInfoPopup
{
    public async Task Show(string title, string info)
    {
        using var component = CreateComponent<IInfoPopupComponent>();
        await Async.WaitFor(component.Controller.Display(info, title));
    }

    public Task Show(string info) => Show("", info);
}

public interface IInfoPopupComponent : IDisposable
{
    IInfoPopupController Controller { get; }
}

/// <inheritdoc cref="IInfoPopupComponent"/>
[AutoRegisterComponent]
public sealed class InfoPopupComponent : OrvaneComponent, IInfoPopupComponent
{
    private readonly IInfoPopupView _view;

    public InfoPopupComponent()
    {
        _view = GetDependency<IViewPopupProvider>().GetPopupSync<IInfoPopupView>()
            ?? throw new InvalidOperationException("The info popup could not be opened.");
        Controller = new InfoPopupController(_view);
    }

    [AutoDispose] public IInfoPopupController Controller { get; }
}

public interface IInfoPopupController : IDisposable
{
    Task Display(string info, string title);
}

/// <inheritdoc cref="IInfoPopupController"/>
public sealed class InfoPopupController(IInfoPopupView popupView) : OrvaneObject, IInfoPopupController
{
    private readonly IInfoPopupView _popupView = popupView;
    private readonly AsyncTrigger _closeTrigger = new();

    public Task Display(string info, string title)
    {
        _popupView.Setup(info, title);
        _popupView.OnOkButtonClicked.Join(CreateHandler(_closeTrigger.Invoke));
        return Async.WaitFor(_closeTrigger);
    }

    protected override void OnDispose()
    {
        _popupView.Close();
        base.OnDispose();
    }
}

public interface IInfoPopupView
{
    /// <summary>Raised once, also when the popup is closed in another way than by its button.</summary>
    OrvaneEventSource OnOkButtonClicked { get; set; }

    void Setup(string info, string title);
    void Close();
}

/// <inheritdoc cref="IInfoPopupView"/>
[AutoRegisterPopupView(nameof(PopupType.InfoPopup))]
public sealed class InfoPopupView : UIPopupView, IInfoPopupView
{
    [Field] private Text infoTitle = null!;
    [Field] private Text infoText = null!;

    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();

    public void Setup(string info, string title)
    {
        infoTitle.Content = title;
        infoTitle.Node.SetActive(title.Length > 0);
        infoText.Content = info;
    }

    public void Close() => UIPopup.ClosePopup();

    public void OnOkButtonClickedHandler() => OnOkButtonClicked.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        // Whoever waits for the button would wait for ever after a tap beside the popup.
        UIPopup.OnFullyClosedPopup.Join(CreateHandler(OnOkButtonClicked));
    }
}
