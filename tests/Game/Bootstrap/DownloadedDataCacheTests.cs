using System.Text;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests.Bootstrap;

public class DownloadedDataCacheTests
{
    private sealed class Surroundings : IConfigurationProvider, IDateProvider
    {
        public ManualClock Clock { get; } = new(new DateTime(2026, 3, 1, 12, 0, 0));
        public DateTime Now => Clock.LocalTime;
        public DateTime UtcNow => Clock.UtcTime;
        public T CreateConfig<T>() where T : IConfig => (T)CreateConfig(typeof(T));
        public IConfig CreateConfig(Type type) => new DownloadedDataCacheConfig("any text");

        public Surroundings()
        {
            Orl.AddInterface<IConfigurationProvider>(this);
            Orl.AddInterface<IDateProvider>(this);
            Orl.AddInterface<IValidDateTimeProvider>(Clock);
        }
    }

    private static string Folder => Path.Combine(PersistentData.Folder, "DownloadedDataCache");

    private static string FilesOf(string text) => Path.Combine(
        Folder, $"file_{Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(Encoding.UTF8.GetBytes(text)))}.bin");

    private static void Register(DownloadedDataCacheOperations cache, string key, string text) => cache.RegisterData(key, Encoding.UTF8.GetBytes(text));

    private static string? Get(DownloadedDataCacheOperations cache, string key) => cache.TryGetData(key) is { } data ? Encoding.UTF8.GetString(data) : null;

    [Fact]
    public void Data_is_kept_for_a_day_after_its_last_use()
    {
        using var game = new TestGame();
        var world = new Surroundings();
        var cache = new DownloadedDataCacheOperations();
        Assert.Equal(["Config.dat"], Directory.GetFiles(Folder).Select(Path.GetFileName));
        Register(cache, "a", "text");
        Register(cache, "b", "another");
        Register(cache, "c", "another");
        Assert.Equal(3, Directory.GetFiles(Folder).Length);

        world.Clock.AddHours(20);
        Assert.Equal("text", Get(cache, "a"));
        Register(cache, "d", "more");
        File.WriteAllText(Path.Combine(Folder, "stray"), "");

        world.Clock.AddHours(5);
        cache = new DownloadedDataCacheOperations();
        Assert.Equal(["text", null, null, "more"], new[] { "a", "b", "c", "d" }.Select(key => Get(cache, key)));
        Assert.False(File.Exists(FilesOf("another")));
        Assert.False(File.Exists(Path.Combine(Folder, "stray")));
    }

    [Fact]
    public void What_is_damaged_counts_as_absent()
    {
        using var game = new TestGame();
        _ = new Surroundings();
        var cache = new DownloadedDataCacheOperations();
        Register(cache, "a", "text");
        File.Delete(FilesOf("text"));
        Assert.Null(Get(cache, "a"));
        Register(cache, "a", "text");
        Assert.Equal("text", Get(cache, "a"));

        File.WriteAllText(Path.Combine(Folder, "Config.dat"), "nonsense");
        cache = new DownloadedDataCacheOperations();
        Assert.Null(Get(cache, "a"));
        Register(cache, "a", "text");
        Assert.Equal("text", Get(new DownloadedDataCacheOperations(), "a"));
        Assert.Empty(TestGame.Logged(LogSeverity.Fatal));
    }

    [Fact]
    public void Packages_remember_their_version()
    {
        using var game = new TestGame();
        Preferences.SetText("LocalDownloadedZipFileArtsVersions_KEY", "7-2;broken;x-y;-;8;good-night-4");
        var versions = new ZipFileVersionInfo();
        versions.StoreVersion("12", 1);
        versions.StoreVersion("12", 3);
        versions.StoreVersion("12", 1);
        Assert.Equal("7-2;good-night-4;12-3", Preferences.GetText("LocalDownloadedZipFileArtsVersions_KEY"));
        Assert.Equal([2, 4, 3, 1], new[] { "7", "good-night", "12", "8" }.Select(new ZipFileVersionInfo().ReadVersion));
    }
}
