using System.Globalization;

namespace Orvane.Social;

public interface ISocialNotificationProvider : IDisposable
{
    /// <summary>The message whose notification the player has opened. Only the first who asks gets it.</summary>
    Task<Optional<SocialMessage>> TakeMessageFromNotification();
}

[AutoRegisterUseCase]
[LogModule("SocialNotificationCouponClaim")]
public sealed class SocialNotificationProviderUseCase : OrvaneUseCase, ISocialNotificationProvider
{
    [Inject] private readonly ISocialNotificationMessages _socialNotificationMessages = null!;

    public async Task<Optional<SocialMessage>> TakeMessageFromNotification()
    {
        if (_socialNotificationMessages.LastMessageIdFromNotificationOpened?.ToString(CultureInfo.InvariantCulture) is not { } id)
        {
            OVL.Info("No notification message ID, skipping");
            return new();
        }

        using var finder = UsingObjectScope(CreateUseCase<ISocialMessageFind>);
        var message = await Async.WaitFor(finder.GetReceivingMessageWithRefresh(id));
        _socialNotificationMessages.ClearNotificationOpened();
        // Nothing is broken: the player has claimed it already, or in another game.
        if (!message.HasValue) OVL.Warning("[SocialNotificationCouponClaim] Notification opened with message id=" + id + " but no matching message found");
        return message;
    }
}
