namespace Orvane.BusinessLogic;

/// <param name="DisplayTime">Time of day of the daily notification.</param>
public readonly record struct NotificationsConfig(
    TimeSpan DisplayTime,
    string NativeTitle,
    bool IsAndroid,
    bool IsEnable,
    bool BigNotificationIconsEnabled) : IConfig
{
    /// <summary>Days after the last visit on which a notification is shown.</summary>
    public List<int> ScheduleDailyNotificationDays => [1, 2, 7, 14];
}
