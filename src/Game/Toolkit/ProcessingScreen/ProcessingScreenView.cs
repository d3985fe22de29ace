/*
 * Shows the processing popup in one of two looks and reports when the player closes it. SetVariant
 * sets the look and whether closing by hand is allowed. CloseByHand raises OnCloseByHand and then
 * closes, while ClosePopup closes without raising it.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

public interface IProcessingScreenView
{
    OrvaneEventSource OnCloseByHand { get; set; }

    void SetVariant(ProcessingScreenVariant variant, bool allowClose);
    void ClosePopup();
}

/// <inheritdoc cref="IProcessingScreenView"/>
[AutoRegisterPopupView(nameof(PopupType.ProcessingScreen))]
public sealed class ProcessingScreenView : UIPopupView, IProcessingScreenView
{
    [Field] private Node throbberVariant = null!;
    [Field] private Node fullLoadingVariant = null!;
    [Field] private Node closeControl = null!;
    private bool _allowClose;

    public OrvaneEventSource OnCloseByHand { get; set; } = new();

    public void SetVariant(ProcessingScreenVariant variant, bool allowClose)
    {
        _allowClose = allowClose;
        closeControl.SetActive(allowClose);
        throbberVariant.SetActive(variant == ProcessingScreenVariant.Throbber);
        fullLoadingVariant.SetActive(variant != ProcessingScreenVariant.Throbber);
    }

    public void ClosePopup() => UIPopup.ClosePopup();

    public void CloseByHand()
    {
        // Checked here too, since hiding the control does not keep other code from calling this
        // public method.
        if (!_allowClose) return;

        OnCloseByHand.Invoke();
        ClosePopup();
    }
}
