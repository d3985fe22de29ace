using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The popup on the root of a template whose logic lies in a <see cref="UIPopupView"/>.</summary>
public class GenericUIPopup : UIPopup
{
    /// <summary>A button of the template's own on which the view closes.</summary>
    [Field] private Button? backgroundBackButton;

    public OrvaneEventSource OnBackButtonCloseRequested { get; set; } = new();

    public void RegisterOnClose(EventSink sink)
    {
        if (backgroundBackButton == null) throw new InvalidOperationException("No back button found");

        OnBackButtonCloseRequested.Join(sink);
    }

    protected override void Initialize()
    {
        if (backgroundBackButton == null) return;

        backgroundBackButton.Clicked.AddListener(OnBackButtonCloseRequested.Invoke);
        // The second half of the double click that has opened the popup must not close it.
        LetBackgroundTakeInput(false);
    }

    protected override void LetBackgroundClose()
    {
        base.LetBackgroundClose();
        LetBackgroundTakeInput(true);
    }

    protected override void OnFullyClosed() => OnFullyClosedPopup.Invoke();

    protected override void OnBackButton() { }

    private void LetBackgroundTakeInput(bool takesInput)
    {
        if (backgroundBackButton != null && backgroundBackButton.Node.Get<Graphic>() is { } area) area.TakesInput = takesInput;
    }
}
