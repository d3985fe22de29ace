using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.Social;

/// <summary>A popup that only tells what the player presses, and stays until its owner disposes it.</summary>
public abstract class SocialDialogView : UIPopupView
{
    /// <summary>Closes the popup. What it shows is given back when it has faded.</summary>
    public override void Dispose()
    {
        if (this != null) UIPopup.ClosePopup();
    }

    /// <summary>Raises the event for the cross and for a tap beside the popup.</summary>
    protected void BindClosing(Button closeButton, OrvaneEventSource closing)
    {
        closeButton.Clicked.AddListener(closing.Invoke);
        GenericComponent.RegisterOnClose(CreateHandler(closing));
    }
}

/// <summary>Has a popup open for as long as it lives.</summary>
public abstract class SocialDialogComponent : OrvaneComponent
{
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;
    [AutoDispose] private IDisposable? _view;

    protected TView Open<TView>() where TView : class, IDisposable
    {
        var view = _viewPopupProvider.GetPopupSync<TView>() ?? throw new InvalidOperationException($"The popup of {typeof(TView).Name} could not be opened.");
        _view = view;
        return view;
    }
}
