using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;

namespace Orvane.BusinessLogic;

public interface INotificationScheduler : IDisposable
{
    void ScheduleTestNotifications();
    void RequestRescheduleAllPendingNotifications();
    void ForceRescheduleAllPendingNotifications();
}

/// <summary>Plans one notification for each of a few coming days, each with the picture of its day.</summary>
public sealed class DailyNotificationsScheduler : OrvaneObject, INotificationScheduler
{
    private const float SAFE_DELAY_BEFORE_BUILD_NOTIFICATION_SECONDS = 5;

    // A day becomes fifteen seconds.
    private const int TestSpeed = 5760;

    private static readonly TimeSpan ShortestNotice = TimeSpan.FromMinutes(30);

    private sealed record DailyArtToSchedule(IPlayableContentItem ArtInfo, DateTime ScheduledTime);

    [Inject] private readonly IDailyTabOpenTracker dailyTab = null!;
    [AutoDispose] private readonly NotificationCoreSerializer serializer = new();
    [AutoDispose] private readonly INativeNotificationsManager native;
    [AutoDispose] private readonly INotificationIconProvider? icons;
    private readonly NotificationsConfig config;
    private readonly INotificationMessage messages;
    private readonly Lazy<byte[]> fallbackPicture;
    private readonly Lazy<byte[]> smallAppIcon;
    private bool hasLanguageChanged;
    private bool wasRescheduled;

    public DailyNotificationsScheduler(
        NotificationsConfig config, Texture fallbackPicture, INativeNotificationsManager native, INotificationMessage messages, Texture smallAppIcon)
    {
        dailyTab.OnDailyOpened += CreateHandler(OnDailiesViewOpened);
        (this.config, this.native, this.messages) = (config, native, messages);
        (this.fallbackPicture, this.smallAppIcon) = (new(fallbackPicture.EncodePng), new(smallAppIcon.EncodePng));
        Report(LogEventIfOpenedFromNotification);
        if (!config.IsEnable) return;

        Report(LogEventWhenNotificationDisplayedSinceLastSession);
        native.ClearAllNotifications();
        var arts = PlanArts();
        icons = NotificationsProviderFactory.CreateIconProvider(NotificationType.Daily, OnIconsReady, arts.Select(art => art.ArtInfo), config);
        Terms.LanguageChanged += OnLanguageChanged;
        GetDependency<IUserState>().OnPlayableItemChanged += CreateHandler<IPlayableContentItem>(OnArtChanged);

        // A plan that was asked for while the pictures came is the newer one, and this one would double it.
        void OnIconsReady()
        {
            if (!wasRescheduled) ScheduleDailyNotificationsAfterTime(SAFE_DELAY_BEFORE_BUILD_NOTIFICATION_SECONDS, arts, isTest: false);
        }
    }

    public void ScheduleTestNotifications()
    {
        OVL.Debug("NotificationsScheduler. ScheduleTestNotifications");
        RescheduleAllNotifications(isTest: true);
    }

    public void RequestRescheduleAllPendingNotifications()
    {
        if (hasLanguageChanged) RescheduleAllNotifications(isTest: false);
        hasLanguageChanged = false;
    }

    public void ForceRescheduleAllPendingNotifications() => RescheduleAllNotifications(isTest: false);

    protected override void OnDispose()
    {
        Terms.LanguageChanged -= OnLanguageChanged;
        base.OnDispose();
    }

    private void OnDailiesViewOpened() => RescheduleAllNotifications(isTest: false);

    private void OnLanguageChanged() => hasLanguageChanged = true;

    private void OnArtChanged(IPlayableContentItem art)
    {
        if (art.IsFinished() && art.Id == GetDependency<IUserState>().PlayableContent.Daily.AllItems.TodayDaily()?.Id) RescheduleAllNotifications(isTest: false);
    }

    private void RescheduleAllNotifications(bool isTest)
    {
        if (!config.IsEnable) return;

        wasRescheduled = true;
        native.ClearAllNotifications();
        ScheduleDailyNotificationsAfterTime(SAFE_DELAY_BEFORE_BUILD_NOTIFICATION_SECONDS, PlanArts(), isTest);
    }

    /// <summary>Today is among them if its picture is claimed and not finished, nobody has looked at the daily ones, and there is time enough.</summary>
    private List<DailyArtToSchedule> PlanArts()
    {
        var dailies = GetDependency<IUserState>().PlayableContent.Daily;
        var now = GetDependency<IValidDateTimeProvider>().CurrentLocalDateTime;
        var today = DateTime.SpecifyKind(now.Date, DateTimeKind.Local)
            + new TimeSpan(config.DisplayTime.Hours, config.DisplayTime.Minutes, config.DisplayTime.Seconds);
        var days = config.ScheduleDailyNotificationDays;
        var isWaiting = dailies.AllItems.DailyForDate(now) is { } picture && picture.WasClaimed() && !picture.IsFinished();
        if (isWaiting && !dailyTab.WasDailyOpened && days is [1, ..] && now < today - ShortestNotice) days = [0, .. days];

        return
        [
            .. from day in days
            let date = today.AddDays(day)
            let month = dailies.Collections.FirstOrDefault(month => (month.ReleaseDate.Year, month.ReleaseDate.Month) == (date.Year, date.Month))
            let art = month?.Items.FirstOrDefault(art => art.ReleaseDate().Day == date.Day)
            where art is not null
            select new DailyArtToSchedule(art, date),
        ];
    }

    private void ScheduleDailyNotificationsAfterTime(float seconds, List<DailyArtToSchedule> arts, bool isTest)
    {
        Async.CancelAll();
        Async.RunAfterTime(() => TryScheduleDailyNotifications(arts, isTest), seconds);
    }

    private void TryScheduleDailyNotifications(List<DailyArtToSchedule> arts, bool isTest)
    {
        var sent = arts.Select(art => BuildNotification(art, isTest)).Where(Send).ToList();
        Notifications.ScheduledNotifications.LogEvent(
            serializer.SerializeAll(sent.Select(data => new NotificationCore(data.Id, data.NotificationType, data.ArtId, data.Timestamp))));
    }

    private bool Send(NotificationData data) => native.ScheduleNotification(
        data.Id, data.NotificationType, data.ArtId, data.Title, data.Description, data.Image, data.Timestamp, data.AppName, data.Icon);

    private NotificationData BuildNotification(DailyArtToSchedule art, bool isTest)
    {
        var message = messages.GetNotificationMessage(art.ScheduledTime);
        var picture = config.IsAndroid || config.BigNotificationIconsEnabled ? icons!.GetNotificationIconForArt(art.ArtInfo) : null;
        if (picture is null && config.IsAndroid) OVL.Warning("Using fallback icon");

        var (now, time) = (GetDependency<IDateProvider>().UtcNow, art.ScheduledTime.ToUniversalTime());
        if (isTest) time = now + (time - now) / TestSpeed;
        return new NotificationData(
            Guid.NewGuid().ToString(), NotificationType.Daily, art.ArtInfo, message.Title, message.Description, picture ?? fallbackPicture.Value,
            (long)(time - DateTime.UnixEpoch).TotalMilliseconds, config.NativeTitle, smallAppIcon.Value);
    }

    /// <summary>Both reports read what others have written, and run while the application starts.</summary>
    private void Report(Action report)
    {
        try
        {
            report();
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
        }
    }

    private void LogEventIfOpenedFromNotification()
    {
        if (native.GetLaunchNotification() is { } notification)
            Notifications.AppStartedFromNotification.LogEvent(serializer.SerializeNotification(notification));
    }

    private void LogEventWhenNotificationDisplayedSinceLastSession()
    {
        if (native.ConsumeDisplayedNotificationsSinceLastLaunch() is { Count: > 0 } displayed)
            Notifications.NotificationsDisplayedBetweenSessions.LogEvent(serializer.SerializeAll(displayed));
    }
}
