namespace Orvane.Engine;

/// <summary>What the program asks of the system. A host without a window only keeps what was asked, for tests to look at.</summary>
public static class SystemActions
{
    private static readonly string[] FamilySchemes = ["http", "https", "mailto"];

    /// <summary>Schemes besides those of web and mail that may be opened: those of the family's own programs.</summary>
    public static IReadOnlyCollection<string> OwnSchemes { get; set; } = [];

    internal static ISystemActions Current { get; set; } = new KeptActions();

    /// <summary>The text of the clipboard; empty when there is none.</summary>
    public static string Clipboard { get => Current.Clipboard; set => Current.Clipboard = value; }

    /// <summary>Shows an address in the player's browser, or in the program that its scheme belongs to.</summary>
    /// <returns>Whether the address may be opened and somebody took it.</returns>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !(FamilySchemes.Contains(uri.Scheme) || OwnSchemes.Contains(uri.Scheme)))
        {
            Log.Warning("An address was not opened: only web and mail addresses and the family's own are.");
            return false;
        }

        return Current.Open(uri.AbsoluteUri);
    }

    /// <summary>A short tick that is felt on a phone; nothing on a desk.</summary>
    public static void Tick() => Current.Tick();

    public static void Restart() => Current.Restart();

    public static void Quit() => GameLoop.Current.Quit();
}

/// <summary>The working of <see cref="SystemActions"/>, by the host that runs.</summary>
public interface ISystemActions
{
    string Clipboard { get; set; }
    bool Open(string address);
    void Tick();
    void Restart();
}

/// <summary>Does nothing but remember.</summary>
public sealed class KeptActions : ISystemActions
{
    public string Clipboard { get; set; } = "";
    public List<string> Opened { get; } = [];
    public int Ticks { get; private set; }
    public int Restarts { get; private set; }

    public bool Open(string address)
    {
        Opened.Add(address);
        return true;
    }

    public void Tick() => Ticks++;
    public void Restart() => Restarts++;
}
