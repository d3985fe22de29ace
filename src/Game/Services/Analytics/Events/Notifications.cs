/*
 * Logs what happens to notifications, from scheduling to an app start out of one. Each nested type
 * closes its generic base over itself and hands named parameters to the inherited Log, so callers
 * need only the static LogEvent. Notification data goes out as JSON nodes.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

public sealed class Notifications : AnalyticsCategory<Notifications>
{
    public sealed class AppStartedFromNotification : AnalyticsAction<AppStartedFromNotification>
    {
        public static void LogEvent(JsonNode notification) => Log(("notification", notification));
    }

    public sealed class NotificationsDisplayedBetweenSessions : AnalyticsAction<NotificationsDisplayedBetweenSessions>
    {
        public static void LogEvent(JsonNode displayedNotifications) => Log(("displayedNotifications", displayedNotifications));
    }

    public sealed class ScheduledNotifications : AnalyticsAction<ScheduledNotifications>
    {
        public static void LogEvent(JsonNode scheduledNotifications) => Log(("scheduledNotifications", scheduledNotifications));
    }

    public sealed class ErrorWhileScheduling : AnalyticsAction<ErrorWhileScheduling>
    {
        /// <summary>
        /// The message and the stack trace travel as two separate texts; the exception's type is
        /// not a parameter of its own.
        /// </summary>
        public static void LogEvent(Exception e) => Log(("errorMessage", e.Message), ("stacktrace", e.GetReadableStacktrace(1000)));
    }
}
