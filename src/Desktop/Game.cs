using Orvane.Configuration.Sku;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Platform.Plugins;

namespace Orvane.Desktop;

/// <summary>Runs the game in its window.</summary>
internal static class Game
{
    public const string FirstScene = "DirectorScene";

    /// <summary>The folder of all games of the player.</summary>
    public static string UserData => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Orvane");

    public static int Play(Options options)
    {
        using var host = WindowHost.Open(SettingsOf(options));
        if (host is null) return 0;

        var times = options.IsDeveloper ? new StartTimes(host.Loop) : null;
        var opening = Task.Run(() => LocalWorld.Open(options));
        StartPicture.Show(host);
        times?.Mark("first picture");
        var library = opening.GetAwaiter().GetResult();
        times?.Mark("backend, keys and addresses");
        times?.WatchFrames();
        Exception? broken = null;
        _ = Begin();
        if (options.Capture is { } file) _ = CaptureLater(host, file, options);
        host.Run();
        return broken is null ? 0 : throw broken;

        async Task Begin()
        {
            try
            {
                if (options.Art is { } art)
                {
                    await ArtLauncher.Open(art, library);
                    return;
                }

                if (options.Backend is null) _ = Task.Run(() => library.Prepare(options.Game));
                await Start();
            }
            catch (Exception exception) when (exception is AssetException or HostException)
            {
                broken = exception;
                host.Loop.Quit();
            }
        }
    }

    public static HostSettings SettingsOf(Options options) => new()
    {
        Title = "Orvane",
        Icon = $"Sprites/apps/{(options.Game == "diamond" ? "diamondpainting" : options.Game)}",
        DataFolder = options.DataFolder ?? Path.Combine(UserData, options.Game),
        Profile = options.Profile,
        Game = options.Game,
        ApplicationId = $"com.orvanedale.{options.Game}",
        IsEditor = options.IsEditor,
        IsDeveloper = options.IsDeveloper,
        WindowSize = options.Size,
        IsDark = options.IsDark,
        Language = options.Language,
        LaunchLink = options.Link,
    };

    /// <summary>Begins the application, in whatever host runs.</summary>
    public static Task Start()
    {
        Prepare();
        return Scenes.Load(FirstScene).Task;
    }

    /// <summary>Puts in place what the application finds when it begins.</summary>
    public static void Prepare()
    {
        Assets.Variant = new GameplayTypeProvider().GameplayType.ToString();
        NativePlugins.Register();
    }

    private static async Task CaptureLater(WindowHost host, string file, Options options)
    {
        await Waits.UnscaledSeconds((float)options.After);
        host.Loop.AtEndOfFrame(() =>
        {
            var (width, height) = options.Size ?? (Screen.Width / 2, Screen.Height / 2);
            Files.Write(file, Looks.Capture(width, height));
            Console.WriteLine(file);
            host.Loop.Quit();
        });
    }
}
