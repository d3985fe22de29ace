using Orvane.Content;
using Orvane.Engine.Drawing;
using Orvane.Services;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class NotificationTests
{
    [Theory]
    [InlineData(true, 31, "02_03 03_03")]
    [InlineData(true, 29, "03_03")]
    [InlineData(false, 31, "03_03")]
    public void Today_is_announced_when_its_picture_was_claimed_until_it_is_finished_and_not_at_short_notice(bool isClaimed, int minutesLeft, string planned)
    {
        using var world = new EconomyWorld().WithDailies("03").Start();
        if (isClaimed) Get<IDaily>().Claim(Art("dly_pic_02_03_2026"));
        var time = Get<IValidDateTimeProvider>().CurrentLocalDateTime.TimeOfDay + TimeSpan.FromMinutes(minutesLeft);
        var (system, icon) = (new SystemNotifications(), new Texture(1, 1));
        using var scheduler = new DailyNotificationsScheduler(new(time, "", IsAndroid: false, IsEnable: true, false), icon, system, system, icon);
        scheduler.ForceRescheduleAllPendingNotifications();
        world.Host.Seconds(6);

        Assert.Equal(planned, string.Join(' ', system.Planned.Select(art => art.Id[8..13])));

        Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(Art("dly_pic_02_03_2026"), 1);
        world.Host.Seconds(6);
        Assert.Equal("dly_pic_03_03_2026", Assert.Single(system.Planned).Id);
    }

    private sealed class SystemNotifications : INativeNotificationsManager, INotificationMessage
    {
        public List<IPlayableContentItem> Planned { get; } = [];

        public bool ScheduleNotification(
            string id, NotificationType type, IPlayableContentItem art, string title, string description, byte[]? picture, long timestamp, string appName, byte[] icon)
        {
            Planned.Add(art);
            return true;
        }

        public void ClearAllNotifications() => Planned.Clear();

        public NotificationCore? GetLaunchNotification() => null;

        public IReadOnlyList<NotificationCore> ConsumeDisplayedNotificationsSinceLastLaunch() => [];

        public NotificationMessage GetNotificationMessage(DateTime date) => default;

        public void Dispose() { }
    }
}
