using Orvane.Content;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Asks before the colours of all pictures of a collection are cleared.</summary>
public sealed class UIResetArtsConfirmationPopup : UIConfirmationPopup
{
    private OrvaneEventSource onConfirmationCallback = new();
    private OrvaneEventSource onBackButton = new();

    public void Initialize(IPlayableContentCollection collection, Action onConfirm, Action onBack)
    {
        onConfirmationCallback += CreateHandler(onConfirm);
        onBackButton += CreateHandler(onBack);
        ArtsProgressClearConfirmationPopup.Displayed.LogEvent(collection.Id);
    }

    public void OnClearButton()
    {
        onConfirmationCallback.Invoke();
        ClosePopup();
    }

    protected override void OnBackButton() => onBackButton.Invoke();
}

/// <summary>Asks before the downloaded pictures of a collection are removed.</summary>
public sealed class UIUnloadCollectionConfirmationPopup : UIConfirmationPopup
{
    private Action? onConfirmationCallback;
    private Action? onBackButton;

    public void Initialize(IPlayableContentCollection collection, Action onConfirm, Action onBack)
    {
        (onConfirmationCallback, onBackButton) = (onConfirm, onBack);
        UnloadCategoryConfirmationPopup.Displayed.LogEvent(collection.Id);
    }

    public void OnClearButton()
    {
        onConfirmationCallback?.Invoke();
        ClosePopup();
    }

    protected override void OnBackButton() => onBackButton?.Invoke();
}
