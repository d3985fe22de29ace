using Orvane.Engine;

namespace Orvane.Game.Tests.Library;

public class RunFactsTests
{
    private sealed class Clock : IClock
    {
        public DateTime UtcTime => GameTime.UtcNow;
        public DateTime LocalTime => GameTime.UtcNow;
        public CancellationTokenSource CallAfterTime(Action callback, TimeSpan span) => throw new NotSupportedException();
        public CancellationTokenSource CallAfterFrame(Action callback) => throw new NotSupportedException();
    }

    [Fact]
    public void A_fresh_installation_knows_nothing_yet()
    {
        using var game = new TestGame();
        var installTime = new InstallTimeManager();
        var runs = new TotalAppRunTimesProvider();
        Assert.True(new FirstRunInfo().IsFirstRun);
        Assert.False(installTime.HasInstallTime);
        Assert.Equal(new DateTime(1970, 1, 1), installTime.InstallTimeUtc);
        Assert.Equal(0, installTime.GetDaysSinceInstall(GameTime.UtcNow));
        Assert.Equal(new DateTime(1970, 1, 1), new AppStartedTime().AppStartedTimeUtc);

        runs.AddOneAppRun();
        runs.AddOneAppRun();
        Assert.Equal(2, runs.TotalAppRunCount);
        Preferences.SetInt("IsFirstRun_KEY", 2);
        Assert.True(new FirstRunInfo().IsFirstRun);
        Assert.False(new FirstRunInfo { IsFirstRun = false }.IsFirstRun);
    }

    [Fact]
    public void A_user_is_new_for_two_minutes()
    {
        using var game = new TestGame();
        Orl.AddInterface<IPersistence>(new DevicePrefsPersistence());
        var installTime = new InstallTimeManager();
        var user = new UserStateProvider(new Clock(), installTime);
        Assert.True(user.IsNewUser);

        installTime.SetInstallTime(game.Host.UtcNow);
        game.Host.UtcNow += TimeSpan.FromSeconds(119);
        Assert.True(user.IsNewUser);
        game.Host.UtcNow += TimeSpan.FromSeconds(1);
        Assert.False(user.IsNewUser);

        // The first start may have happened while the clock was ahead.
        game.Host.UtcNow -= TimeSpan.FromDays(90);
        Assert.False(user.IsNewUser);

        Assert.Equal(1, installTime.GetDaysSinceInstall(installTime.InstallTimeUtc.AddHours(47)));
        Assert.Equal(0, installTime.GetDaysSinceInstall(installTime.InstallTimeUtc.AddHours(-1)));
    }

    [Fact]
    public void An_install_time_that_cannot_be_read_is_kept_aside_and_set_anew()
    {
        using var game = new TestGame();
        var installTime = new InstallTimeManager();
        Preferences.SetText("InstallTime_KEY", "02/0x/2026 12:00:00");

        Assert.False(installTime.HasInstallTime);
        Assert.Equal("02/0x/2026 12:00:00", Preferences.GetText("InstallTime_KEY.damaged"));
        installTime.SetInstallTime(game.Host.UtcNow);
        Assert.Equal(game.Host.UtcNow, installTime.InstallTimeUtc);
    }

    [Fact]
    public void The_user_id_comes_from_the_best_source_there_is()
    {
        using var game = new TestGame();
        Orl.AddInterface<IPersistence>(new DevicePrefsPersistence());
        var user = new UserStateProvider(new Clock(), new InstallTimeManager());
        var changes = 0;
        user.OnUserIdChanged += new EventSink(() => changes++);

        Assert.Equal(new Orvane.Commons.DeviceMethods().GetDeviceID(), user.GetUserId());
        user.Set("saved");
        Assert.Equal("saved", user.GetUserId());
        user.UpdateUserId("cloud");
        user.UpdateUserId("cloud");
        Assert.Equal("cloud", user.GetUserId());
        Assert.Equal(1, changes);
        Assert.Equal("cloud", new UserStateProvider(new Clock(), new InstallTimeManager()).GetUserId());
    }
}
