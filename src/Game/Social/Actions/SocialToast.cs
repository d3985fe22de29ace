using Orvane.BusinessLogic;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Tells the player at the bottom of the screen that something was done.</summary>
public sealed class SocialToast : OrvaneObject
{
    public void Show(string term)
    {
        using var localization = CreateUseCase<ILocalization>();
        using var notification = CreateUseCase<ISendTransientNotification>();
        notification.Send(localization.GetTranslation(term), NotificationPosition.Bottom);
    }
}
