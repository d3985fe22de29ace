using Orvane.Engine;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.Game.Tests.Bootstrap;

public class ValidDateTimeTests
{
    private const string Key = "secret";
    private const string PreferenceKey = "VALID_DATE_TIME_SERVICE_PREFS_KEY";

    private sealed class Configuration : IConfigurationProvider
    {
        public T CreateConfig<T>() where T : IConfig => (T)CreateConfig(typeof(T));

        public IConfig CreateConfig(Type type) => type == typeof(ValidDateTimeConfig)
            ? new ValidDateTimeConfig(Key, "https://time/production", "https://time/test")
            : throw new NotSupportedException();
    }

    private sealed class World : IDisposable
    {
        public World()
        {
            Orl.AddInterface<IConfigurationProvider>(new Configuration());
            Events = new Node("events").Add<ApplicationEventsStub>();
            Orl.AddInterface<IApplicationEvents>(Events);
            var date = new OrvaneDate(new OrvaneDateServiceConfig(false, TimeSpan.Zero));
            Orl.AddInterface<IDateProvider>(date);
            Orl.AddInterface<IOffset>(date);
        }

        public TestGame Game { get; } = new();
        public ApplicationEventsStub Events { get; }

        public ValidDateTime Start()
        {
            var time = new ValidDateTime();
            Game.Host.Run(time.Initialize());
            return time;
        }

        public void Dispose() => Game.Dispose();
    }

    private static string Answer(DateTime utcTime)
    {
        var digits = ((long)(utcTime - DateTime.UnixEpoch).TotalMilliseconds).ToString();
        var scrambled = digits.Select((digit, place) => (byte)(digit ^ Key[place % Key.Length])).ToArray();
        return "{\"body\": {\"offset\": \"" + Convert.ToBase64String(scrambled) + "\"}}";
    }

    [Fact]
    public void The_time_of_the_server_counts_and_is_remembered()
    {
        using var world = new World();
        var serverTime = world.Game.Host.UtcNow.AddDays(3);
        world.Game.Host.Network.Answer("GET https://time/production", Answer(serverTime));
        var time = world.Start();
        Assert.True(time.IsValid);
        Assert.Equal(serverTime, time.LastValidUtcDateTime);
        Assert.Equal(serverTime, time.CurrentDateTime);
        Assert.Equal(serverTime.IndependentFormat(), Preferences.GetText(PreferenceKey));

        world.Events.OnApplicationFocused.Invoke();
        Assert.Single(world.Game.Host.Network.Requests);
        time.Dispose();

        world.Game.Host.Network.Answer("GET https://time/production", "not the time");
        time = world.Start();
        Assert.False(time.IsValid);
        Assert.True(time.IsLastValidDateValid);
        Assert.Equal(serverTime, time.LastValidUtcDateTime);
        Assert.Equal(world.Game.Host.UtcNow, time.CurrentDateTime);
    }

    [Fact]
    public void Without_network_it_asks_again_and_again_and_at_once_when_the_player_returns()
    {
        using var world = new World();
        var host = world.Game.Host;
        var time = world.Start();
        Assert.False(time.IsLastValidDateValid);
        Assert.Equal(new DateTime(1970, 1, 1), time.LastValidUtcDateTime);

        var requests = host.Network.Requests;
        List<int> pauses = [];
        for (var seconds = 0; pauses.Count < 10; seconds++)
        {
            var before = requests.Count;
            host.Frame(1);
            if (requests.Count == before) continue;

            pauses.Add(seconds + 1 - pauses.Sum());
        }

        Assert.Equal([1, 2, 5, 5, 10, 10, 10, 10, 60, 60], pauses);

        host.Network.Answer("time", Answer(host.UtcNow));
        world.Events.OnApplicationFocused.Invoke();
        Assert.True(time.IsValid);
        var sent = requests.Count;
        host.Seconds(70);
        Assert.Equal(sent, requests.Count);
    }

    [Fact]
    public void The_day_is_held_back_until_the_grace_period_ends()
    {
        using var world = new World();
        world.Game.Host.Network.Answer("time", Answer(world.Game.Host.UtcNow));
        var time = world.Start();
        var end = time.CurrentLocalDateTime.Date.AddDays(1);
        new DailiesReleaseDateGracePeriodEndDatePersistence().Set(end);
        Assert.Equal(end, time.LastValidLocalDateTime);

        world.Game.Host.UtcNow += TimeSpan.FromDays(2);
        world.Game.Host.Network.Answer("time", Answer(world.Game.Host.UtcNow));
        world.Events.OnApplicationFocused.Invoke();
        Assert.Equal(time.LastValidUtcDateTime.ToLocalTime(), time.LastValidLocalDateTime);
    }
}
