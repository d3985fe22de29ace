using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

public enum NotificationType
{
    Daily = 0,
}

/// <summary>Plans the notices that bring the player back.</summary>
public interface INotification
{
    /// <summary>For developers: a day takes fifteen seconds.</summary>
    void ScheduleTestNotifications(NotificationType type);

    /// <summary>Plans anew if the language has changed, where <see cref="RescheduleAll"/> always does.</summary>
    void TryRescheduleAll(NotificationType type);

    void RescheduleAll(NotificationType type);
}

/// <inheritdoc cref="INotification"/>
public sealed class NotificationsManager : OrvaneSceneObject, INotification
{
    /// <summary>Shown where the picture of the day is not on the device.</summary>
    [Field] private Texture fallbackPicture = null!;

    [Field] private Texture smallAppIcon = null!;

    [Inject] private readonly NotificationsConfig config;
    [AutoDispose] private INotificationScheduler scheduler = null!;

    public new void Initialize()
    {
        base.Initialize();
        var messages = new NotificationMessageProviderFactory(config);
        var native = NativeNotificationsManagerFactory.Create(config, GetDependency<IClock>());
        scheduler = SchedulerFactory.CreateScheduler(
            NotificationType.Daily, config, fallbackPicture, native, messages.CreateMessageProvider(NotificationType.Daily), smallAppIcon);
    }

    public void ScheduleTestNotifications(NotificationType type) => type.OnlyDaily(() => scheduler).ScheduleTestNotifications();

    public void TryRescheduleAll(NotificationType type) => type.OnlyDaily(() => scheduler).RequestRescheduleAllPendingNotifications();

    public void RescheduleAll(NotificationType type) => type.OnlyDaily(() => scheduler).ForceRescheduleAllPendingNotifications();
}

[AutoRegister]
public sealed class NotificationManagerService : GenericOrvaneService<NotificationsManager>
{
    public NotificationManagerService(Node parent) : base(parent, "NotificationsManager") => ShouldAutoStart = true;

    public override Type[] Interfaces { get; } = [typeof(INotification)];

    protected override void Initialize()
    {
        base.Initialize();
        Service!.Initialize();
    }
}
