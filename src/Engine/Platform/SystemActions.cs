namespace Orvane.Engine;

/// <summary>What the program asks of the system. A host without a window only keeps what was asked, for tests to look at.</summary>
public static class SystemActions
{
    private static readonly string[] DesktopSchemes = ["http", "https", "mailto"];
    private static readonly Dictionary<string, Func<Uri, bool>> Openers = [];

    internal static ISystemActions Current { get; set; } = new KeptActions();

    /// <summary>The text of the clipboard; empty when there is none.</summary>
    public static string Clipboard { get => Current.Clipboard; set => Current.Clipboard = value; }

    public static Keyring Keyring => Current.Keyring;

    /// <summary>Shows a web or mail address to players whose system has no program for it.</summary>
    public static Action<Uri>? Reader { get; set; }

    /// <summary>Lets the program itself open the addresses of a scheme.</summary>
    public static void Register(string scheme, Func<Uri, bool> open) => Openers[scheme] = open;

    /// <summary>Shows an address in the player's browser, or gives it to whoever has registered its scheme.</summary>
    /// <returns>Whether the address may be opened and somebody took it.</returns>
    public static bool Open(string address)
    {
        if (Uri.TryCreate(Network.Resolve(address), UriKind.Absolute, out var uri))
        {
            if (Openers.TryGetValue(uri.Scheme, out var open)) return open(uri);
            if (DesktopSchemes.Contains(uri.Scheme))
            {
                if (Current.Open(uri.AbsoluteUri)) return true;
                Reader?.Invoke(uri);
                return Reader is not null;
            }
        }

        Log.Warning("An address was not opened: only web and mail addresses and the family's own are.");
        return false;
    }

    /// <summary>Starts this same program once more, on the same device and without a shell.</summary>
    public static bool StartProgram(params string[] arguments) => Current.StartProgram(arguments);

    /// <summary>Whether the program that was started on this data folder can be used, for which it is given some time.</summary>
    public static Task<bool> IsThere(string folder) => Current.IsThere(folder);

    /// <summary>One of the user's folders; their home where the system has no such folder.</summary>
    public static string FolderOf(Environment.SpecialFolder folder) => Current.FolderOf(folder);

    /// <summary>Lets the player choose where a file goes; frames go on meanwhile.</summary>
    /// <returns>With the suggestion's ending. None when they have cancelled; the suggestion on a system that has no dialog for it.</returns>
    public static async Task<string?> AskWhereToSave(string suggestion)
    {
        var ending = Path.GetExtension(suggestion);
        while (await Current.AskWhereToSave(suggestion) is { } file)
        {
            if (file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)) return file;

            suggestion = file + ending;
            // The dialog asks before it replaces a file, but it has only looked for the name without the ending.
            if (!File.Exists(suggestion)) return suggestion;
        }

        return null;
    }

    /// <summary>A short tick that is felt on a phone; nothing on a desk.</summary>
    public static void Tick() => Current.Tick();

    public static void Restart() => Current.Restart();

    public static void Quit() => GameLoop.Current.Quit();

    internal static void Reset()
    {
        Openers.Clear();
        Reader = null;
    }
}

/// <summary>The working of <see cref="SystemActions"/>, by the host that runs.</summary>
public interface ISystemActions
{
    string Clipboard { get; set; }
    Keyring Keyring { get; }
    bool Open(string address);
    bool StartProgram(string[] arguments);
    Task<bool> IsThere(string folder);
    string FolderOf(Environment.SpecialFolder folder);
    Task<string?> AskWhereToSave(string suggestion);
    void Tick();
    void Restart();
}

/// <summary>Does nothing but remember. The user's folders lie within the application's.</summary>
public sealed class KeptActions : ISystemActions
{
    public string Clipboard { get; set; } = "";
    public Keyring Keyring { get; } = new(usesSystem: false);
    public List<string> Opened { get; } = [];

    /// <summary>Whether the system knows a program for web and mail addresses.</summary>
    public bool HasBrowser { get; set; } = true;

    /// <summary>The command lines of the programs that were started.</summary>
    public List<string> Started { get; } = [];

    /// <summary>Whether a program that was started can be used.</summary>
    public bool HasOthers { get; set; }

    /// <summary>What the player makes of the suggested file.</summary>
    public Func<string, string?> SaveDialog { get; set; } = suggestion => suggestion;

    public int Ticks { get; private set; }
    public int Restarts { get; private set; }

    public bool Open(string address)
    {
        if (HasBrowser) Opened.Add(address);
        return HasBrowser;
    }

    public bool StartProgram(string[] arguments)
    {
        Started.Add(string.Join(' ', arguments));
        return true;
    }

    public Task<bool> IsThere(string folder) => Task.FromResult(HasOthers);

    public string FolderOf(Environment.SpecialFolder folder) => Path.Combine(PersistentData.Folder, folder.ToString());

    public Task<string?> AskWhereToSave(string suggestion) => Task.FromResult(SaveDialog(suggestion));

    public void Tick() => Ticks++;

    public void Restart() => Restarts++;
}
