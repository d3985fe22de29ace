using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>A dialog that never closes by itself: it reports the wish, and whoever opened it closes it.</summary>
public abstract class SocialPopupView : UIPopupView
{
    [Field] private Button closeButton = null!;

    public static T Open<T>() where T : class =>
        Orl.Get<IViewPopupProvider>()!.GetPopupSync<T>() ?? throw new InvalidOperationException($"The popup of {typeof(T).Name} could not be opened.");

    public void Close()
    {
        if (this != null) UIPopup.ClosePopup();
    }

    /// <summary>For the cross, the back key and a tap beside the sheet.</summary>
    protected void ReportClosing(Action report)
    {
        closeButton.Clicked.AddListener(report);
        GenericComponent.RegisterOnClose(CreateHandler(report));
    }
}
