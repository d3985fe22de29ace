namespace Orvane.BusinessLogic;

public enum NotificationType
{
    Daily = 0,
}

/// <summary>Plans the notices that bring the player back.</summary>
public interface INotification
{
    void ScheduleTestNotifications(NotificationType type);

    /// <summary>Asks for a new plan, where <see cref="RescheduleAll"/> forces one.</summary>
    void TryRescheduleAll(NotificationType type);

    void RescheduleAll(NotificationType type);
}
