using BenchmarkDotNet.Attributes;
using Orvane.Gameplays.Coloring.Tests;
using Orvane.Services;

namespace Orvane.Benchmarks;

/// <summary>What ads cost while none is on the screen.</summary>
public class AdsBenchmarks
{
    private OpenedMenu? menu;
    private string cachedConfig = "";

    [GlobalSetup]
    public void Open()
    {
        menu = new OpenedMenu();
        cachedConfig = new TextFileAccess("AdsCachedConfig.dat").Load()!;
        menu.Program.Host.Seconds(5);
    }

    [GlobalCleanup]
    public void Close() => menu?.Dispose();

    /// <summary>All that the main thread does for ads at the start: the cache and the download are read, and the services are built.</summary>
    [Benchmark, Bound("20 ms")]
    public void Start()
    {
        var configs = Orl.Get<IMediationConfigProvider>()!;
        configs.LoadConfigWithoutSaving(cachedConfig);
        configs.LoadConfig(cachedConfig);
        using var manager = new AdsManager();
        using var banners = new BannerServices();
        using var personalization = new AdsPersonalizationService();
        menu!.Program.Host.Frames(3);
    }

    /// <summary>A whole frame of the menu at rest with both kinds of ads loaded: the ads' share cannot be more than this.</summary>
    [Benchmark, Bound("0.02 ms")]
    public void FrameWithoutAd() => menu!.Program.Host.Frame();
}
