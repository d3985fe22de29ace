using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>The extras of the intent with which a tapped notification opens the application.</summary>
public static class NotificationExtras
{
    public const string Id = "NOTIFICATION_ID";
    public const string Type = "NOTIFICATION_TYPE";
    public const string ArtId = "NOTIFICATION_ART_ID";
    public const string Timestamp = "NOTIFICATION_TIMESTAMP";
}

public sealed class AndroidNativeNotificationsManager : OrvaneObject, INativeNotificationsManager
{
    [AutoDispose] private readonly Notifications_Bridge_Android bridge = new();
    [AutoDispose] private readonly DisplayedNotificationsManager displayed = new();

    public bool ScheduleNotification(
        string id, NotificationType type, IPlayableContentItem art, string title, string description, byte[]? picture, long timestamp,
        string appName, byte[] icon)
    {
        try
        {
            OVL.Debug("Schedule notification called with id: " + id);
            bridge.ScheduleNotification(id, (int)type, art.Id, title, description, picture, timestamp, appName, icon);
            return true;
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            Notifications.ErrorWhileScheduling.LogEvent(failure);
            return false;
        }
    }

    public void ClearAllNotifications()
    {
        OVL.Debug("Clear all notifications");
        bridge.ClearAllNotifications();
    }

    public NotificationCore? GetLaunchNotification()
    {
        var intent = Intent_Android.GetLaunchIntent();
        var isFromNotification = intent.HasExtra(NotificationExtras.Id);
        OVL.Info($"Was opened from notification: {isFromNotification}");
        if (!isFromNotification) return null;

        var notification = new NotificationCore(
            intent.GetStringExtra(NotificationExtras.Id) ?? "",
            (NotificationType)intent.GetIntExtra(NotificationExtras.Type, 0),
            GetDependency<IUserState>().PlayableContent.AllItems.Find(intent.GetStringExtra(NotificationExtras.ArtId) ?? ""),
            intent.GetLongExtra(NotificationExtras.Timestamp, 0));
        OVL.Info($"Opened from notification: {notification}");
        return notification;
    }

    public IReadOnlyList<NotificationCore> ConsumeDisplayedNotificationsSinceLastLaunch() => displayed.Consume();
}

/// <summary>The list to which the plug-in adds each notification that it shows.</summary>
public sealed class DisplayedNotificationsManager : OrvaneObject
{
    public const string Key = "DisplayedNotifications_KEY";

    [AutoDispose] private readonly NotificationCoreSerializer serializer = new();

    /// <summary>The list is gone afterwards, also when it cannot be read.</summary>
    public List<NotificationCore> Consume()
    {
        var text = Preferences.GetText(Key, "[]");
        Preferences.Remove(Key);
        var notifications = serializer.DeserializeAll(JsonNode.Parse(text).AsArray);
        OVL.Debug($"Displayed {notifications.Count} notifications since last app launch");
        OVL.Debug("Displayed " + string.Join(", ", notifications));
        return notifications;
    }
}

public static class Notifications_BridgeHelper_Android
{
    public const string ClassName = "com.orvanedale.orvanenative.notifications.NotificationManager_Bridge";
}

/// <summary>The plug-in never calls back.</summary>
public sealed class Notifications_Bridge_Android : NativeObject_Bridge_Android
{
    public Notifications_Bridge_Android() => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass(Notifications_BridgeHelper_Android.ClassName),
        "notificationManager_CreateInstance", CommonHelper_Android.Instance!.Context, guid, true);

    public void ScheduleNotification(
        string id, int type, string artId, string title, string description, byte[]? picture, long timestamp, string appName, byte[] icon) =>
        CallNativeMethod("scheduleNotification", id, type, artId, title, description, picture, timestamp, appName, icon);

    public void ClearAllNotifications() => CallNativeMethod("clearAllNotifications");

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}
