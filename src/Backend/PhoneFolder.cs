using Orvane.ContentMaker;
using Orvane.Engine;

namespace Orvane.Backend;

/// <summary>The data folder: what games and backends keep for one phone. In it they replace and clear away files by their names.</summary>
public static class PhoneFolder
{
    private const string Name = "Orvane";

    /// <summary>Whoever takes a folder makes this file before all others.</summary>
    private const string Mark = "device.lock";

    /// <summary>A developer may put these into a new folder before the first start.</summary>
    private static readonly string[] Preparations = ["troubles.json", "older-record.json", "backup.json"];

    public static string Usual => Path.Combine(PersistentData.OfUser, Name);

    /// <summary>The folder that was named, when it is new, empty or ours. In any other, such as a home folder or a stick, ours is one inside it.</summary>
    public static string In(string named)
    {
        // The program itself is unpacked into a folder called "Orvane", and goes with it.
        string[] places = [named, Path.Combine(named, Name), Path.Combine(named, Name + " data")];
        // In this order: a game that starts in the same moment may take the free place in between, and then it is known by the mark.
        var free = Array.Find(places, IsFree) ?? places[^1];
        var place = Array.Find(places, IsOurs) ?? free;
        try
        {
            Folders.MakePrivate(place);
            var mark = Path.Combine(place, Mark);
            if (!File.Exists(mark)) Files.TakeTurn(mark).Dispose();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Whoever writes there next tells the player.
        }

        return place;
    }

    private static bool IsFree(string folder) => !Path.Exists(folder) || Directory.Exists(folder)
        && Directory.EnumerateFileSystemEntries(folder, "*", new EnumerationOptions { AttributesToSkip = 0 }).All(static entry => Preparations.Contains(Path.GetFileName(entry)));

    /// <summary>Also without the mark, which some earlier versions did not make: by a game that has run there, or by the keys of a backend.</summary>
    private static bool IsOurs(string folder) => File.Exists(Path.Combine(folder, Mark))
        || GameWriter.Games.Any(game => File.Exists(Path.Combine(folder, game, "running")) || File.Exists(Path.Combine(folder, game, "preferences.db")))
        || KeyRing.IsOurs(Path.Combine(folder, "keys.json"));
}
