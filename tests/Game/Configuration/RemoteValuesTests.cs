using System.Text;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Configuration;

public class RemoteValuesTests
{
    private const string Key = "RV_ENCRYPT_KEY";

    // The start waits as long as the cache makes it: not at all, 3 s, or until there is something.
    [Theory]
    [InlineData(7, 0, 1, "old", 0)]
    [InlineData(7, 1, 1, "new", 1)]
    [InlineData(7, 1, 5, "old", 3)]
    [InlineData(6, 0, 5, "new", 5)]
    [InlineData(6, 1, 12, "new", 12)]
    public void The_start_waits_only_for_values_that_it_lacks(int cachedBuild, int daysAgo, int answerAfter, string used, int waited)
    {
        using var game = new TestGame();
        var start = new Start(game);
        Assert.Equal("old", game.Host.Run(start.Create("old", 0, cachedBuild)).GetString("V"));
        game.Host.UtcNow += TimeSpan.FromDays(daysAgo);

        var begun = GameTime.Now;
        var values = game.Host.Run(start.Create("new", answerAfter, build: 7));

        Assert.Equal(used, values.GetString("V"));
        Assert.Equal(waited, GameTime.Now - begun, tolerance: 0.1);
        Assert.Equal(answerAfter > 10 ? ["bad"] : [], start.Reports);

        // What came too late counts from the next start on, and what is in use stays.
        game.Host.Seconds(10);
        Assert.Equal(used, values.GetString("V"));
        Assert.Equal("new", game.Host.Run(start.Create("newest", 20, build: 7)).GetString("V"));
    }

    [Theory]
    [InlineData("nonsense", 200)]
    [InlineData("", 500)]
    public void A_bad_answer_leaves_the_cache_as_it_is(string answer, int status)
    {
        using var game = new TestGame();
        var start = new Start(game);
        game.Host.Run(start.Create("old", 0, build: 7));
        game.Host.UtcNow += TimeSpan.FromDays(1);
        game.Host.Network.Answer("get_remote_config", answer, status);

        var values = game.Host.Run(start.Create(build: 7));

        Assert.Equal("old", values.GetString("V"));
        Assert.Equal(["none"], start.Reports);
        Assert.Throws<KeyDoesntExistException>(() => values.GetBool("Unknown"));
    }

    [Fact]
    public void A_start_without_any_values_goes_on_when_the_connection_returns()
    {
        using var game = new TestGame();
        var start = new Start(game);
        game.Host.Network.Answer("get_remote_config", "", status: 503);
        var values = start.Create(build: 7);
        game.Host.Seconds(60);
        Assert.False(values.IsCompleted);

        game.Host.Run(start.Create("new", 0, build: 7));
        game.Host.Seconds(10);
        Assert.Equal("new", values.Result.GetString("V"));
    }

    [Fact]
    public void The_start_waits_for_new_values_when_the_kept_ones_are_damaged()
    {
        using var game = new TestGame();
        var start = new Start(game);
        game.Host.Run(start.Create("old", 0, build: 7));
        File.WriteAllText(Path.Combine(PersistentData.Folder, "cached_remote_values_v3.data"), "nonsense");

        Assert.Equal("new", game.Host.Run(start.Create("new", 1, build: 7)).GetString("V"));
    }

    [Fact]
    public void The_start_goes_on_with_new_values_that_cannot_be_kept()
    {
        using var game = new TestGame();
        Directory.CreateDirectory(Path.Combine(PersistentData.Folder, "cached_remote_values_v3.data"));
        var start = new Start(game);

        Assert.Equal("new", game.Host.Run(start.Create("new", 0, build: 7)).GetString("V"));
        Assert.Empty(start.Reports);
    }

    [Fact]
    public void Without_downloads_and_cache_there_are_no_values()
    {
        using var game = new TestGame();
        var values = game.Host.Run(new Start(game) { IsDownloadEnabled = false }.Create(build: 7));

        Assert.Throws<ConfigIsUnavailableException>(() => values.GetString("V"));
    }

    private sealed class Start : IRemoteValuesNoConnectionListener
    {
        private readonly TestGame game;
        private readonly TestSources sources = new();
        private readonly EnvironmentProvider environment = new(useLocalEnvironment: true, "");

        public Start(TestGame game)
        {
            this.game = game;
            environment.LoadEnvironment();
        }

        public List<string> Reports { get; } = [];
        public bool IsDownloadEnabled { get; init; } = true;

        public Task<IRemoteValuesProvider> Create(string value, float answerAfter, int build)
        {
            game.Host.Network.Answer("get_remote_config", async _ =>
            {
                if (answerAfter > 0) await Waits.Seconds(answerAfter);
                return new WebResponse { Result = WebResult.Success, Status = 200, Bytes = Encoding.UTF8.GetBytes(Encipher(value)) };
            });
            return Create(build);
        }

        public async Task<IRemoteValuesProvider> Create(int build)
        {
            var bucket = new OrvaneRvBucketInfo("token", "prod", IsDownloadEnabled, "cache key");
            using var factory = new RemoteValuesFactory("user", build, bucket, "App", sources, this);
            return await factory.Create(new Silence(), environment);
        }

        public void ProvideBadConnectionInfo() => Reports.Add("bad");

        public void ProvideNoConnectionInfo() => Reports.Add("none");

        private static string Encipher(string value)
        {
            var variables = new JsonObject { ["V"] = new JsonObject { ["value"] = value } };
            var answer = new JsonObject { ["variables"] = variables }.ToString();
            return new JsonObject { ["data"] = AesCbcEncryption.Encrypt_IV_CT_B64(answer, Encoding.UTF8.GetBytes(Key.PadRight(32))) }.ToString();
        }
    }

    private sealed class Silence : IRemoteValuesProviderListener
    {
        public void OnConfigDownloadingStarted() { }
        public void OnConfigDownloadedWithSuccess(float timeInSeconds) { }
        public void OnConfigDownloadedFailed(float timeInSeconds, int errorCode) { }
        public void OnConfigDownloadedExceptionOnUserSide(string errorMessage) { }
        public void OnConfigProvided(string source) { }
        public void OnDownloadedConfigDecodingFailed(string errorMessage) { }
        public void OnKeyNotFoundInConfigFromRemote(string key) { }
    }
}
