using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICollectionsCouponsInfoComponent : IDisposable
{
    ICollectionsCouponsInfoController Controller { get; }
}

/// <summary>Explains what coupons are. Its popup is open for as long as the component lives.</summary>
[AutoRegisterComponent]
public sealed class CollectionsCouponsInfoComponent : OrvaneComponent, ICollectionsCouponsInfoComponent
{
    [AutoDispose] private readonly ICollectionsCouponsInfoPopupView view;

    public CollectionsCouponsInfoComponent()
    {
        view = GetDependency<IViewPopupProvider>().GetPopupSync<ICollectionsCouponsInfoPopupView>()
            ?? throw new InvalidOperationException("The popup about coupons could not be opened.");
        Controller = new CollectionsCouponsInfoController(view);
    }

    [AutoDispose] public ICollectionsCouponsInfoController Controller { get; }
}

public interface ICollectionsCouponsInfoController : IDisposable
{
    /// <summary>Ends when the player has read it.</summary>
    Task ShowPopup();
}

public sealed class CollectionsCouponsInfoController(ICollectionsCouponsInfoPopupView view) : OrvaneObject, ICollectionsCouponsInfoController
{
    public Task ShowPopup()
    {
        var read = new AsyncTrigger();
        view.Show();
        view.OnButtonClicked += CreateHandler(read.Invoke);
        return Async.WaitFor(read);
    }
}

public interface ICollectionsCouponsInfoPopupView : IDisposable
{
    /// <summary>Also raised when the popup is closed in another way.</summary>
    OrvaneEventSource OnButtonClicked { get; set; }

    void Show();
}

[AutoRegisterPopupView(nameof(PopupType.CollectionsCouponsInfoPopup))]
public sealed class CollectionsCouponsInfoInfoPopup : UIPopupView, ICollectionsCouponsInfoPopupView
{
    [Field] private Button okButton = null!;

    public OrvaneEventSource OnButtonClicked { get; set; } = new();

    public void Show()
    {
        okButton.Clicked.AddListener(Raise);
        UIPopup.OnFullyClosedPopup.Join(CreateHandler(Raise));
    }

    public override void Dispose()
    {
        base.Dispose();
        UIPopup.ClosePopup();
    }

    private void Raise() => OnButtonClicked.Invoke();
}
