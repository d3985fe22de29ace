using Orvane.Engine;
using Orvane.Platform.Plugins;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>Knows which games are installed, and opens each. It also stands in for the store.</summary>
public sealed class Launcher
{
    private readonly HashSet<InstalledApp> installedMeanwhile = [];

    public Launcher()
    {
        foreach (var app in InstalledApp.All) SystemActions.Register(app.Scheme, link => Start(app, link.OriginalString));
        SystemActions.Register("market", link => StorePage.Show(this, link));
    }

    public Opener AppOpenerNative_CreateInstance(Activity activity, bool areLogsEnabled) => new(this);

    internal bool IsInstalled(InstalledApp app) =>
        !DeveloperSwitches.IsOn(DeveloperSwitches.Alone) || app == InstalledApp.Running || installedMeanwhile.Contains(app);

    /// <param name="app">The game.</param>
    /// <param name="referrer">What its first start is told about the way here.</param>
    internal void Install(InstalledApp app, string referrer)
    {
        installedMeanwhile.Add(app);
        PhoneFiles.Try(() => Files.Write(PhoneFiles.PathOf(Path.Combine("..", app.Game, InstallSource.ReferrerFile)), referrer));
    }

    /// <summary>A game that runs already is handed the link by the new start.</summary>
    internal bool Start(InstalledApp app, string? link = null)
    {
        if (app == InstalledApp.Running)
        {
            if (link is not null) SystemEvents.TellLink(link);
            SystemEvents.TellReturn();
            return true;
        }

        var hasStarted = IsInstalled(app) && SystemActions.StartProgram(link is null ? ["--game", app.Game] : ["--game", app.Game, link]);
        PhoneSheet.Show<OpeningSheet>("Prefabs/Phone/Opening").Tell(app, hasStarted);
        return hasStarted;
    }

    public sealed class Opener(Launcher launcher)
    {
        public void OpenApp(string? packageId, string message)
        {
            if (InstalledApp.ByPackageId(packageId) is { } app) launcher.Start(app);
            else Log.Warning("An application that is not of the family was not opened.");
        }

        public bool IsAppInstalled(string scheme) => InstalledApp.ByLink(scheme) is { } app && launcher.IsInstalled(app);

        public void Dispose() { }
    }
}
