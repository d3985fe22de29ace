namespace Orvane.MultiMetaGame;

/// <summary>Explains the journey.</summary>
public interface IMultiMetaGameManualUseCase : IDisposable
{
    /// <summary>Ends when the popup is no longer seen.</summary>
    Task ShowManualPopup();
}

public interface IMultiMetaGameManualComponent : IJourneyPopupComponent<IMultiMetaGameManualController>;

public interface IMultiMetaGameManualController
{
    Task ShowPopup();
}

public interface IMultiMetaGameManualView : IJourneyPopupView
{
    OrvaneEventSource OnFullyClosedPopup { get; set; }
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameManualUseCase : OrvaneUseCase, IMultiMetaGameManualUseCase
{
    public async Task ShowManualPopup()
    {
        var listener = GetDependency<IMultiMetaGameManualListener>();
        using var component = CreateComponent<IMultiMetaGameManualComponent>();
        listener.OnHowToPlayPopupShowedEvent();
        await Async.WaitFor(component.Controller.ShowPopup());
        listener.OnHowToPlayPopupClosedEvent();
    }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameManualComponent()
    : JourneyPopupComponent<IMultiMetaGameManualView, IMultiMetaGameManualController>(view => new MultiMetaGameManualController(view)),
        IMultiMetaGameManualComponent;

public sealed class MultiMetaGameManualController(IMultiMetaGameManualView view)
    : JourneyPopupController<IMultiMetaGameManualView>(view), IMultiMetaGameManualController
{
    public Task ShowPopup() => Async.WaitFor(_view.OnFullyClosedPopup);
}

[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameManualPopup))]
public sealed class MultiMetaGameManualPopup : JourneyPopupView, IMultiMetaGameManualView
{
    public OrvaneEventSource OnFullyClosedPopup { get; set; } = new();

    public void FullyClosedPopupHandler() => OnFullyClosedPopup.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        UIPopup.OnFullyClosedPopup += CreateHandler(FullyClosedPopupHandler);
    }
}
