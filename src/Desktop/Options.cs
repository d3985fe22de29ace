using System.Globalization;
using Orvane.Backend;
using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Platform;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed class Options
{
    public const string Help = """
        ./play [options] [link]
        ./play convert FOLDER/ID: makes a picture of an artist's files; its --help tells more

          --game NAME         coloring, diamond, crossstitch, jigsaw or blockjigsaw; with --developer also dummy or template.
                              Otherwise the one that was played last; with --art, --capture, --measure and --try coloring
          --art ID|FILE       opens one picture straight away: a sample, a drawing or a package
          --profile NAME      phone or tablet, whatever the window; otherwise its shape decides, at any time
          --size WxH          size of the window, such as 540x960
          --dark, --light     the colours of this run; otherwise those chosen in the settings, or the system's
          --language NAME     the language, such as fr or French; otherwise that of the system
          --data DIR          folder for everything that is kept, which all five games may share; DIR/Orvane, if DIR holds other things
          --backend HOST:PORT a backend that runs already; otherwise the game brings its own
          --keys FILE         the keys.json of that backend, if it lies in another data folder
          --values NAME       usual, or everything: also ads that interrupt, and short waits
          --sign-in NAME      the account beside the social one: usual, apple or none
          --identity NAME     player (usual), or editor: the program's own offline fakes
          --developer         the developers' console and the log
          --pretend NAME      with --developer: alone (no sister game is installed), or share-popup (the game's own is used)
          --capture FILE      write the picture as PNG and end
          --after SECONDS     when to capture; usual is 3
          --measure           print how long the start takes and what the resting game costs, and end
          --try               do a part of a picture, leave it, find it again, and end; errors are printed, and fail it
          --help              this text
        """;

    public const string LastGameNote = "last-game";

    /// <summary>What a sister game takes over from the game that opens it.</summary>
    private static readonly string[] OfDevice =
        ["--profile", "--size", "--dark", "--light", "--language", "--data", "--backend", "--keys", "--values", "--identity", "--developer"];

    private string? game;
    private string? namedFolder;
    private double? after;

    public static readonly string[] Games = [.. InstalledApp.All.Select(app => app.Game)];

    /// <summary>Gameplays for developers, which borrow all else from colour by number.</summary>
    public static readonly Dictionary<string, SceneNames> StandIns = new()
    {
        ["dummy"] = SceneNames.ArtSceneDummyGameplay,
        ["template"] = SceneNames.ArtSceneNewGameTemplate,
    };

    public string? StandIn { get; private set; }

    /// <summary>The one that is named, or that the link belongs to, or else that is open, or was played last. It stays the same when another one is played meanwhile.</summary>
    public string Game => field ??= game ?? InstalledApp.ByLink(Link)?.Game ?? (IsForPlayer ? OpenOrPlayedLast : null) ?? Games[0];

    /// <summary>One that is open comes to the front, even if it was only looked at: all five are one program to the player.</summary>
    private string? OpenOrPlayedLast
    {
        get
        {
            var last = DeviceNotes.Read(LastGameNote, DataFolder);
            var games = Games.OrderByDescending(game => game == last).ToList();
            return games.Find(game => WindowHost.IsOpen(Path.Combine(DataFolder, game))) ?? games.Find(game => game == last);
        }
    }

    public List<string> Pretences { get; } = [];
    public List<string> DeviceArguments { get; } = [];
    public DeviceProfile Profile { get; private set; } = DeviceProfile.Phone;

    /// <summary>It was named. Otherwise the shape of the window decides.</summary>
    public bool HasProfile { get; private set; }

    public (int Width, int Height)? Size { get; private set; }
    public bool? IsDark { get; private set; }
    public string? Language { get; private set; }

    /// <summary>One that was named is made when it is first asked for.</summary>
    public string DataFolder => field ??= namedFolder is null ? PhoneFolder.Usual : PhoneFolder.In(namedFolder);

    public string? Backend { get; private set; }
    public string? KeyFile { get; private set; }
    public bool HasEverythingOn { get; private set; }
    public PlatformAccount SignIn { get; private set; }
    public bool IsEditor { get; private set; }
    public bool IsDeveloper { get; private set; }
    public string? Capture { get; private set; }
    public bool Measures { get; private set; }
    public bool IsTrial { get; private set; }
    public double After => after ?? (IsLook ? 1 : 3);
    public bool WantsHelp { get; private set; }

    /// <summary>The things to look at; only for ./look.</summary>
    public List<string> Looks { get; } = [];

    /// <summary>Only for ./play convert.</summary>
    public Conversion? Conversion { get; private set; }

    public bool IsLook { get; private set; }
    public bool LooksAtAll { get; private set; }
    public string? Link { get; private set; }

    /// <summary>Somebody plays, and does not only want a picture or figures.</summary>
    public bool IsForPlayer => this is { IsLook: false, Conversion: null, Capture: null, Art: null, Measures: false, IsTrial: false };

    /// <summary>A picture to be opened without the menu.</summary>
    public string? Art { get; private set; }

    /// <exception cref="FormatException">An option is unknown or wrong; the message says how it is.</exception>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var argument))
        {
            var isOfDevice = OfDevice.Contains(argument);
            var place = arguments.Length - rest.Count - 1;
            switch (argument)
            {
                case "look" when !options.IsLook && options.Looks.Count == 0: options.IsLook = true; break;
                case "convert" when options is { IsLook: false, Conversion: null }:
                    var stem = rest.TryPeek(out var first) && !first.StartsWith('-') ? Path.GetFullPath(Value()) : "";
                    (options.Conversion, options.IsEditor) = (new Conversion(stem, "new_pictures", Path.GetFullPath("artifacts/converted")), true);
                    options.WantsHelp = stem.Length == 0;
                    break;
                case "--encipher" when options.Conversion is { Stem: "" } conversion:
                    (options.Conversion, options.WantsHelp) = (conversion with { Enciphers = true }, false);
                    break;
                case "--collection" when options.Conversion is { } conversion: options.Conversion = conversion with { Collection = Value() }; break;
                case "--to" when options.Conversion is { } conversion: options.Conversion = conversion with { Folder = Path.GetFullPath(Value()) }; break;
                case "--game" when options.Conversion is null:
                    var game = OneOf([.. Games, .. StandIns.Keys]);
                    (options.game, options.StandIn) = StandIns.ContainsKey(game) ? (Games[0], game) : (game, null);
                    break;
                case "--art": options.Art = Value(); break;
                case "--profile": (options.Profile, options.HasProfile) = (DeviceProfile.Named(OneOf("phone", "tablet")), true); break;
                case "--size": options.Size = ReadSize(Value()); break;
                case "--dark": options.IsDark = true; break;
                case "--light": options.IsDark = false; break;
                case "--language": options.Language = ReadLanguage(Value()); break;
                case "--data": options.namedFolder = Path.GetFullPath(Value()); break;
                case "--backend": options.Backend = Value(); break;
                case "--keys": options.KeyFile = Path.GetFullPath(Value()); break;
                case "--values": options.HasEverythingOn = OneOf("usual", "everything") == "everything"; break;
                case "--sign-in": options.SignIn = Enum.Parse<PlatformAccount>(OneOf("usual", "apple", "none"), ignoreCase: true); break;
                case "--identity": options.IsEditor = OneOf("player", "editor") == "editor"; break;
                case "--developer": options.IsDeveloper = true; break;
                case "--pretend": options.Pretences.Add(OneOf(DeveloperSwitches.Alone, DeveloperSwitches.SharePopup)); break;
                case "--capture": options.Capture = Path.GetFullPath(Value()); break;
                case "--measure": options.Measures = true; break;
                case "--try": options.IsTrial = true; break;
                case "--after":
                    var seconds = Value();
                    options.after = double.TryParse(seconds, CultureInfo.InvariantCulture, out var given) && given >= 0 ? given : throw new FormatException($"--after takes seconds, not '{seconds}'.");
                    break;
                case "--all": options.LooksAtAll = true; break;
                case "--help" or "-h": options.WantsHelp = true; break;
                default:
                    if (argument.StartsWith("--")) throw new FormatException($"There is no option {argument}; --help tells them all.");
                    if (options.IsLook) options.Looks.Add(argument);
                    else options.Link = Uri.TryCreate(argument, UriKind.Absolute, out _) ? argument : throw new FormatException($"'{argument}' is neither an option nor a link; --help tells them all.");
                    break;
            }

            if (isOfDevice) options.DeviceArguments.AddRange(arguments[place..^rest.Count]);

            string Value() => rest.TryDequeue(out var value) ? value : throw new FormatException($"{argument} needs a value; --help tells more.");

            string OneOf(params string[] known)
            {
                var value = Value();
                return known.Contains(value) ? value : throw new FormatException($"{argument} is one of {string.Join(", ", known)}, not '{value}'.");
            }
        }

        if (options.Size is var (width, height) && DeviceProfile.For(width, height) is var shape && (!options.HasProfile || shape.Name == options.Profile.Name)) options.Profile = shape;
        if (options is { StandIn: not null, IsDeveloper: false }) throw new FormatException($"--game {options.StandIn} needs --developer.");
        if (options is { Pretences.Count: > 0, IsDeveloper: false }) throw new FormatException("--pretend needs --developer.");
        if (options is { Backend: not null, HasEverythingOn: true })
            throw new FormatException("The values are the backend's: give --values to the one that --backend names.");

        return options;
    }

    /// <summary>By its code, whole or only its first half, or by its name in English or in itself.</summary>
    private static string ReadLanguage(string text)
    {
        var known = Enum.GetNames<AvailableLanguageCodes>().Select(name => name.Replace('_', '-')).ToList();
        return known.Find(code => text.Equals(code, StringComparison.OrdinalIgnoreCase))
            ?? known.Find(code => new CultureInfo(code.Split('-')[0]) is var language
                && new[] { language.Name, language.EnglishName, language.NativeName }.Contains(text, StringComparer.OrdinalIgnoreCase))
            ?? throw new FormatException($"--language is one of {string.Join(", ", known)}, not '{text}'.");
    }

    private static (int, int) ReadSize(string text) =>
        text.Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width is > 0 and < 16384 && height is > 0 and < 16384
            ? (width, height) : throw new FormatException($"--size is written as 540x960, not '{text}'.");
}
