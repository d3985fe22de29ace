/*
 * Chooses the concrete classes behind the notification interfaces, by notification type or by
 * config. The factories that take a type go through OnlyDaily, so a new type has to be handled
 * there before any of them can serve it.
 */
using Orvane.Content;
using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

internal static class NotificationTypeExtension
{
    /// <summary>
    /// Daily runs the delegate and returns its result; another value, such as (NotificationType)1,
    /// throws before anything is created.
    /// </summary>
    public static T OnlyDaily<T>(this NotificationType type, Func<T> forDaily) =>
        type == NotificationType.Daily ? forDaily() : throw new InvalidOperationException("Only daily notifications are supported for now");
}

public sealed record NotificationMessageProviderFactory(NotificationsConfig Config)
{
    public INotificationMessage CreateMessageProvider(NotificationType type) => type.OnlyDaily(() => new DailyNotificationMessageProvider());
}

public static class NativeNotificationsManagerFactory
{
    /// <summary>
    /// The order of the arms matters: IsEnable is tested first, so a disabled Android device gets
    /// the dummy too. An enabled device that is not Android gets the iOS manager.
    /// </summary>
    public static INativeNotificationsManager Create(NotificationsConfig config, IClock clock) => config switch
    {
        { IsEnable: false } => new DummyNativeNotificationsManager(),
        { IsAndroid: true } => new AndroidNativeNotificationsManager(),
        _ => new IOSNativeNotificationsManager(clock),
    };
}

public static class SchedulerFactory
{
    public static INotificationScheduler CreateScheduler(
        NotificationType type, NotificationsConfig config, Texture fallbackPicture, INativeNotificationsManager native,
        INotificationMessage messages, Texture smallAppIcon) =>
        type.OnlyDaily(() => new DailyNotificationsScheduler(config, fallbackPicture, native, messages, smallAppIcon));
}

public static class NotificationsProviderFactory
{
    public static INotificationIconProvider CreateIconProvider(
        NotificationType type, Action onCompleted, IEnumerable<IPlayableContentItem> arts, NotificationsConfig config) =>
        type.OnlyDaily(() => new DailyNotificationIconsDownloader(onCompleted, arts, config));
}
