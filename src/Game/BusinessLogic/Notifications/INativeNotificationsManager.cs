using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The notifications of the system.</summary>
public interface INativeNotificationsManager : IDisposable
{
    /// <summary>The values are those of a <see cref="NotificationData"/>.</summary>
    /// <returns>Whether it was accepted.</returns>
    bool ScheduleNotification(
        string id, NotificationType type, IPlayableContentItem art, string title, string description, byte[]? picture, long timestamp,
        string appName, byte[] icon);

    void ClearAllNotifications();

    /// <summary>The one whose tap has started the application, if any.</summary>
    NotificationCore? GetLaunchNotification();

    /// <summary>Each is told once.</summary>
    IReadOnlyList<NotificationCore> ConsumeDisplayedNotificationsSinceLastLaunch();
}

/// <summary>For when notifications are switched off.</summary>
public sealed class DummyNativeNotificationsManager : INativeNotificationsManager
{
    public bool ScheduleNotification(
        string id, NotificationType type, IPlayableContentItem art, string title, string description, byte[]? picture, long timestamp,
        string appName, byte[] icon)
    {
        OVL.Debug("Dummy schedule notification called with id: " + id);
        return true;
    }

    public void ClearAllNotifications() => OVL.Debug("Dummy clear all notifications");

    public NotificationCore? GetLaunchNotification()
    {
        OVL.Debug("Dummy is open from notification");
        return null;
    }

    public IReadOnlyList<NotificationCore> ConsumeDisplayedNotificationsSinceLastLaunch()
    {
        OVL.Debug("Dummy consume displayed notifications since last launch");
        return [];
    }

    public void Dispose() { }
}
