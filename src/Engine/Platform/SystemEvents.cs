namespace Orvane.Engine;

/// <summary>What the system tells the running program, on the main thread. Pause and focus reach the behaviours' callbacks.</summary>
public static class SystemEvents
{
    private static string? laterLink;

    /// <summary>The link with which the program was started; it is not raised again as an event.</summary>
    public static string? LaunchLink { get; internal set; }

    /// <summary>The latest link of all: whoever hears of a resume finds the one that caused it here.</summary>
    public static string? LastLink => laterLink ?? LaunchLink;

    /// <summary>A link that arrived while the program runs; raised before the resume that it may cause.</summary>
    public static event Action<string>? LinkArrived;

    public static event Action? MemoryRanLow;

    /// <summary>Whether the system, or the choice made at start, asks for dark colours.</summary>
    public static bool IsDark { get; private set; }

    public static event Action<bool>? DarkModeChanged;

    /// <summary>The program ends. The tasks are awaited for some seconds, while frames go on.</summary>
    public static event Func<Task>? Closing;

    /// <summary>A chance for what could not be written so far: before this game makes way for another one, and twice at the end. Whoever still cannot write it tells why.</summary>
    public static event Func<Exception?>? SavingRest;

    /// <summary>Writes all that still waits, as the end of the program does.</summary>
    /// <returns>Why something is not written yet.</returns>
    public static Exception? Save()
    {
        Preferences.Flush();
        return SaveRest() ?? Preferences.Store.Failure;
    }

    /// <returns>Why something is not written yet. Whoever refuses, all others are asked, too.</returns>
    internal static Exception? SaveRest()
    {
        Exception? refusal = null;
        foreach (var save in Delegate.EnumerateInvocationList(SavingRest)) refusal = save() ?? refusal;
        return refusal;
    }

    internal static Task Close() => Task.WhenAll((Closing?.GetInvocationList() ?? []).Select(static async listener =>
    {
        try
        {
            await ((Func<Task>)listener)();
        }
        catch (Exception exception)
        {
            Log.Failure(exception);
        }
    }));

    /// <summary>The player is back from one of the system's own screens, which a phone reports as regained focus.</summary>
    public static void TellReturn() => GameLoop.Current.NotifyFocus(true);

    public static void TellLink(string link)
    {
        laterLink = link;
        Guarded.Raise(LinkArrived, link);
    }

    internal static void TellLowMemory() => Guarded.Raise(MemoryRanLow);

    public static void TellDarkMode(bool isDark)
    {
        if (IsDark == isDark) return;

        IsDark = isDark;
        Guarded.Raise(DarkModeChanged, isDark);
    }

    internal static void Reset()
    {
        (LaunchLink, laterLink, IsDark) = (null, null, false);
        LinkArrived = null;
        MemoryRanLow = null;
        DarkModeChanged = null;
        Closing = null;
        SavingRest = null;
    }
}
