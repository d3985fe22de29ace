using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI.Tests;

public sealed class DailiesReleaseDateTests
{
    [Theory]
    [InlineData(2, false, "dly_pic_09_03_2026", false)]
    [InlineData(-5, false, "", true)]
    [InlineData(0, false, "", false)]
    [InlineData(2, true, "", false)]
    [InlineData(-5, true, "", false)]
    public void An_old_player_is_made_up_for_the_time_zone_once(int zone, bool isNew, string unlocked, bool hasGracePeriod)
    {
        using var world = new LibraryWorld();
        var noon = world.Host.UtcNow = new DateTime(2026, 3, 10, 12, 0, 0, DateTimeKind.Utc);
        (world.ServerTime.UtcTime, world.ServerTime.LocalTime) = (noon, noon.AddHours(zone));
        world.Catalogue.Add("dly_gal_03_2026", "dly_pic_09_03_2026 dly_pic_10_03_2026", CollectionType.Daily, new DateTime(2026, 3, 1));
        var player = new Player { IsNewUser = isNew };
        Replace<ICoreTransactionsManager>(player);
        Replace<IIsNewUserProvider>(player);
        new Node().Add<DailiesReleaseDateFixController>().Initialize();

        player.IsNewUser = false;
        world.ServerTime.OnRefreshed.Invoke();
        world.ServerTime.OnRefreshed.Invoke();

        Assert.Equal(unlocked, player.Unlocked);
        Assert.Equal(hasGracePeriod ? noon : DateTimeMethods.OldDate, new DailiesReleaseDateGracePeriodEndDatePersistence().Get());
    }

    private static void Replace<T>(T fake) where T : class
    {
        LibraryWorld.Get<T>();
        Orl.Remove(typeof(T));
        Orl.AddInterface(fake);
    }

    private sealed class Player : IIsNewUserProvider, ICoreTransactionsManager
    {
        public bool IsNewUser { get; set; }
        public string Unlocked { get; private set; } = "";

        public void UnlockPlayableContentItem(IPlayableContentItem item, string source) => Unlocked += item.Id;

        public void ChangePlayableItemCompletion(IPlayableContentItem item, float normalizedProgress) { }

        public void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime) { }
    }
}
