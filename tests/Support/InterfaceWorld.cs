using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Platform.Plugins;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Tests;

/// <summary>All that screens are made of: themes, popups, views and the services behind them, each started when it is first asked for.</summary>
public sealed class InterfaceWorld : IDisposable
{
    private readonly int _errorsAtStart;

    /// <param name="changePopupCanvas">Rewrites the template of the popups' canvas.</param>
    public InterfaceWorld(Func<string, string>? changePopupCanvas = null)
    {
        StaticInstance<CachedCrashReporter>.Initialize(new CachedCrashReporter());
        Orl.AddInterface<IConfigurationProvider>(new TestSources().Build());
        Orl.Remove(typeof(IUserIdProvider));
        Orl.AddInterface<ILifetimeScopeProvider>(Game.Scopes);
        NativePlugins.Register();
        if (changePopupCanvas is not null)
        {
            const string canvas = "AppDependencies/PopupCanvas";
            PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
            Files.Write(Path.Combine(PersistentData.MadeAssets, canvas + ".xml"), changePopupCanvas(Assets.Need<string>(canvas)));
        }

        NoCloud.Install();
        NoAds.Install();
        var spawner = new AppDependencySpawner(new Node("services"), Game.Services, new AppDependenciesEventsCache());
        spawner.RegisterPrefab<NativeCallbacksProvider>(provider => provider.Initialize());
        spawner.RegisterSingleton(() => new CommonHelper_Android());
        spawner.RegisterService<UserStateProviderService>();
        spawner.RegisterService<ComponentsViewService>();
        spawner.RegisterAutoDiscoveryServices();
        UseCases.RegisterAutoDiscoveryServices();
        Orvane.Library.Components.Register();
        Controllers.Register();
        PopupViews.Register();
        _errorsAtStart = TestGame.Logged(LogSeverity.Error).Count();
    }

    public TestGame Game { get; } = new();

    public HeadlessHost Host => Game.Host;

    public IPopupSystem Popups => Orl.Get<IPopupsSpawn>()!.PopupSystem;

    /// <summary>What went wrong since the world stands.</summary>
    public IEnumerable<string> Errors => TestGame.Logged(LogSeverity.Error).Skip(_errorsAtStart);

    /// <summary>Popups' holders that are on the screen.</summary>
    public static int Holders => Node.FindByName("Popups")?.Children.Count ?? 0;

    public void Dispose() => Game.Dispose();
}
