using System.Globalization;
using System.Reflection;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Tests;

/// <summary>
/// A game without window, start-up or services of its own, but with everything that objects and services are tied into.
/// Make it inside the test, not in a constructor: the thread that makes it is the
/// main thread.
/// </summary>
public sealed class TestGame : IDisposable
{
    private static readonly OrvaneObjectRepository Repository = OrvaneObjectRepository.Build(
    [
        typeof(OrvaneObject).Assembly, typeof(IAnalyticsLogger).Assembly, typeof(Platform.InstalledApp).Assembly, typeof(TestGame).Assembly, Assembly.GetEntryAssembly()!,
        .. Assembly.GetEntryAssembly()!.GetReferencedAssemblies().Where(name => name.Name!.StartsWith("Orvane.Gameplays.")).Select(Assembly.Load),
    ]);

    /// <param name="preferences">A file for preferences that outlive the game.</param>
    public TestGame(string? preferences = null)
    {
        // As the program does when it begins, whatever the machine's language.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Host = new HeadlessHost(preferences: preferences);
        Scopes = new LifetimeScopesManager();
        Services = new ServicesProvider(Scopes);
        Orl.Initialize();
        Orl.SetServiceProvider(Services);
        Orl.AddInterface<IAnalyticsLogger>(new AnalyticsLogger(new CachedAnalytics()));
        OVL.ClearCache();
        Install(
            new OrvaneInitializer(Scopes, new DependenciesInjector(Repository), new AutoDisposer(Repository), (_, _) => { }),
            Scopes);
    }

    public HeadlessHost Host { get; }
    public LifetimeScopesManager Scopes { get; }
    public ServicesProvider Services { get; }

    /// <summary>What was logged at this severity since the game began.</summary>
    public static IEnumerable<string> Logged(LogSeverity severity) =>
        OVL.GetCopyCache().Where(log => log.LogSeverity == severity).Select(log => log.Message);

    /// <summary>Brings a template to life.</summary>
    public static Node Spawn(string template)
    {
        PersistentData.MadeAssets ??= Path.Combine(PersistentData.Folder, "made");
        var name = $"Test{Guid.NewGuid():N}";
        Files.Write(Path.Combine(PersistentData.MadeAssets, name + ".xml"), template);
        return Assets.Need<Template>(name).Instantiate();
    }

    public void Dispose()
    {
        try
        {
            Host.Dispose();
        }
        finally
        {
            Install(null, null);
            Orl.SetServiceProvider(null);
            Orl.Initialize();
            StaticInstances.ResetAll();
        }
    }

    public static void Install(IOrvaneInitializer? initializer, ILifetimeScopeProvider? scopes)
    {
        OrvaneObject.RegisterInitializer(initializer);
        OrvaneObject.RegisterObjectsLifetimeScopeProvider(scopes);
        OrvaneSceneObject.RegisterInitializer(initializer);
        OrvaneSceneObject.RegisterObjectsLifetimeScopeProvider(scopes);
    }
}
