using System.Runtime;
using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Configuration.Sku;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Library;
using Orvane.Platform;
using Orvane.Platform.Plugins;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Desktop;

/// <summary>Runs the game in its window.</summary>
internal static class Game
{
    public const string FirstScene = "DirectorScene";

    private const string HasWork = "HasWork";

    private static string TitleNote => "title-" + Device.Game;

    /// <summary>The application has started, which a picture that is opened straight away does without a bootstrapper, and no loading screen lies over what it shows.</summary>
    public static bool IsUncovered => Node.FindComponents<Bootstrapper>().All(bootstrapper => bootstrapper.Starting.IsCompletedSuccessfully)
        && Orl.Get<IOpenedSceneInfo>() is { IsApplicationStarted: true } && Orl.Get<ILoadingScreenManager>() is { IsActive: false };

    public static int Play(Options options)
    {
        AdoptDeviceId(options.DataFolder);
        using var host = WindowHost.Open(SettingsOf(options));
        if (host is null)
            // The running copy has come to the front, and that is all it can do.
            return options is { Art: null, Capture: null, IsTrial: false, Measures: false }
                ? 0
                : throw new HostException("This game is running already: close it first.");

        using var errors = new ErrorWatch();
        // By then the first picture is there, which this would hold up.
        var beginning = Begin(host, options, _ =>
        {
            CompileAsLastTime(options);
            if (options is { Art: null, StandIn: null }) ProgressSaverFacade.OnWorkSaved.Add(() =>
            {
                Preferences.SetInt(HasWork, 1);
                NoteGame();
            });
        });
        _ = TellFailure();
        if (options is { IsForPlayer: true, StandIn: null }) _ = NoteReturn();
        if (options.Capture is { } file) _ = CaptureLater(host, file, options);
        if (options.IsTrial) _ = TrialRun.Play(host.Loop);
        host.Run();
        if (beginning.Exception is { } failed && MissingPart.IsBehind(failed)) throw failed;
        return beginning.IsFaulted ? 1 : options.Capture is null && !options.IsTrial ? 0 : errors.Report();

        // The next plain start leads back here.
        void NoteGame() => DeviceNotes.Write(Options.LastGameNote, options.Game);

        // Whoever has done something here before is at home, and may only take the day's gift. A first look is no work, though it opens a picture by itself.
        async Task NoteReturn()
        {
            if (await Task.WhenAny(beginning) is not { IsCompletedSuccessfully: true }) return;

            NoteHome();
            // A sister game may lead back before this one has made way for it.
            SystemEvents.LinkArrived += _ => NoteHome();
        }

        void NoteHome()
        {
            // Earlier versions left no mark, but finished pictures.
            if (Preferences.Has(HasWork) || Orl.Get<IUserState>()!.PlayableContent.AllItems.ThatWereFinished().Any()) NoteGame();
        }

        async Task TellFailure()
        {
            try
            {
                await beginning;
            }
            catch (Exception failure) when (MissingPart.IsBehind(failure))
            {
                host.Loop.Quit();
            }
            catch (Exception failure)
            {
                host.TellFailed();
                StartFailure.Show(failure, options);
                // Whoever names a picture sits at the console.
                if (options.Art is not null) host.Loop.Quit();
            }
        }
    }

    /// <summary>Opens the window, shows the first picture, and brings up the world around the game and the game itself behind it.</summary>
    /// <param name="onWorld">Is given the world before this call returns.</param>
    public static async Task Begin(WindowHost host, Options options, Action<LocalWorld>? onWorld = null)
    {
        GameplayScenes.StandIn = options.StandIn is { } standIn ? Options.StandIns[standIn] : null;
        SignInOffer.Account = options.SignIn;
        var times = options.IsDeveloper || options.Measures ? new StartTimes(host.Loop, options.Measures) : null;
        // The texts take longer than the window.
        if (DeviceNotes.Read(TitleNote) is { } title) host.Title = title;
        StartPicture.ShowGround(host, options);
        times?.Mark("window seen");
        var opening = Task.Run(() => LocalWorld.Open(options, host.Loop.Clock.Calendar));
        Choose();
        Foundations.ReadAhead();
        StartPicture.Show(host);
        times?.Mark("first picture");
        NameWindow(host);
        var world = opening.GetAwaiter().GetResult();
        onWorld?.Invoke(world);
        times?.Mark("backend, keys and addresses");
        times?.WatchFrames();
        if (options.IsDeveloper) Log.Plain($"Analytics events: {world.EventsPage()}");
        if (options.Art is { } art)
        {
            await ArtLauncher.Open(art, world.Library);
            return;
        }

        if (options.Backend is null) _ = Task.Run(() => world.Library.Prepare(options.Game));
        NativePlugins.Register();
        await Scenes.Load(FirstScene).Task;
        await Node.FindComponents<Bootstrapper>()[0].Starting;
        host.TellStarted();
    }

    public static HostSettings SettingsOf(Options options) => new()
    {
        Title = InstalledApp.Family,
        Icon = InstalledApp.ByGame(options.Game).IconPath,
        FirstPicture = StartPicture.Path,
        DataFolder = Path.Combine(options.DataFolder, options.StandIn ?? options.Game),
        DeviceFolder = options.DataFolder,
        Profile = options.Profile,
        FollowsWindow = options is { HasProfile: false, Capture: null },
        Game = options.Game,
        ApplicationId = InstalledApp.ByGame(options.Game).PackageId,
        IsEditor = options.IsEditor,
        IsDeveloper = options.IsDeveloper,
        Pretences = options.Pretences,
        DeviceArguments = options.DeviceArguments,
        WindowSize = options.Size,
        IsDark = options.IsDark,
        Language = options.Language,
        LaunchLink = options.Link,
        IsPlayed = options.IsForPlayer,
    };

    /// <summary>Its title and the task bar say which game it is, in the player's language, and by which name shared pictures call it.</summary>
    private static void NameWindow(WindowHost host)
    {
        Terms.LanguageChanged += Name;
        Name();

        void Name()
        {
            if (!Terms.TryTranslate($"Games/{Device.Game}", out var name)) return;

            var title = $"{name} · {InstalledApp.Family}";
            host.Title = title;
            DeviceNotes.Write(TitleNote, title);
        }
    }

    /// <summary>From here on the game's own assets are found.</summary>
    public static void Choose()
    {
        Assets.Variant = RunningGame.Type.ToString();
        if (!Directory.Exists(Path.Combine(AppContext.BaseDirectory, "built", Assets.Variant)))
            throw new HostException($"The game '{Device.Game}' is missing from this program: install it again.");
    }

    /// <summary>Earlier versions kept a device id for each game; the first of them becomes that of all.</summary>
    private static void AdoptDeviceId(string folder)
    {
        var shared = Path.Combine(folder, "device");
        if (File.Exists(shared) || Options.Games.Select(game => Path.Combine(folder, game, "device")).FirstOrDefault(File.Exists) is not { } own) return;

        Files.Write(shared, File.ReadAllBytes(own), isPrivate: true);
    }

    /// <summary>The runtime notes what it compiled at a start, and has it compiled beside the next one.</summary>
    private static void CompileAsLastTime(Options options)
    {
        ProfileOptimization.SetProfileRoot(options.DataFolder);
        ProfileOptimization.StartProfile($"start-{options.Game}");
    }

    private static async Task CaptureLater(WindowHost host, string file, Options options)
    {
        await Waits.UnscaledSeconds((float)options.After);
        host.Loop.AtEndOfFrame(() =>
        {
            var (width, height) = options.Size ?? (Screen.Width / 2, Screen.Height / 2);
            host.Loop.Quit();
            try
            {
                Files.Write(file, Looks.Capture(width, height));
                Console.WriteLine(file);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The picture could not be written to '{file}': {exception.Message}");
            }
        });
    }
}
