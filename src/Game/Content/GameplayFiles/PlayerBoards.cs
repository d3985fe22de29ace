using Orvane.Engine;

namespace Orvane.Content;

/// <summary>
/// Where the player's work on arts lies: in the data folder itself, until people take turns at this computer. From then on each has a
/// folder, and it is exchanged together with the record.
/// </summary>
public static class PlayerBoards
{
    /// <summary>The device's note of the names that were used on it, a line each, the latest also in its earlier place.</summary>
    public const string NamesNote = "accounts.txt";

    private const string FolderKey = "PlayerBoards_Folder", FolderOfPlayers = "Players";

    private static string? ofOpenArt;

    /// <summary>Whoever has one name alone, in several games or at several computers, stays where they are.</summary>
    public static bool AreApart =>
        Preferences.Has(FolderKey) || (DeviceNotes.Read(NamesNote) ?? "").Split('\n').Distinct(StringComparer.OrdinalIgnoreCase).Count() > 1;

    public static string Folder => Path.Combine(PersistentData.Folder, ofOpenArt ?? Current);

    private static string Current => Preferences.GetText(FolderKey);

    /// <summary>Whether somebody with whom the player takes turns has a board of this art.</summary>
    public static bool OthersHave(string artId)
    {
        var players = new DirectoryInfo(Path.Combine(PersistentData.Folder, FolderOfPlayers));
        // Who is new here has no folder before their first board.
        return (players.Exists ? players.EnumerateDirectories() : []).Select(static player => Path.Combine(FolderOfPlayers, player.Name)).Prepend("")
            .Any(folder => folder != Current && Directory.Exists(Path.Combine(PersistentData.Folder, folder, FilesInfo.GetArtFolderName(artId))));
    }

    /// <summary>An art that is open stays where it was opened, whoever's record comes meanwhile.</summary>
    public static void Hold(bool isArtOpen) => ofOpenArt = isArtOpen ? Current : null;

    /// <summary>Somebody else is the player from now on. The record is still that of whoever has played here so far, and so are the boards.</summary>
    /// <param name="lastRecord">With which the successor has left this device. What it tells of may lie among the boards of all, from before there were folders.</param>
    public static void Part(string player, string successor, string? lastRecord)
    {
        if (!Preferences.Has(KeyOf(player))) Preferences.SetText(KeyOf(player), Current);
        if (Preferences.Has(KeyOf(successor))) return;

        Preferences.SetText(KeyOf(successor), Copy(() => new RecordDocument(lastRecord ?? "").Arts.Where(static art => art.IsStarted), from: ""));
    }

    /// <summary>The record stays, and is this player's from now on: they go on with copies of the boards.</summary>
    public static void Inherit(string player)
    {
        if (Preferences.GetText(KeyOf(player), otherwise: Current) == Current) return;

        // Those that are not begun, too: the record hears of an open art's beginning only when it is left.
        Preferences.SetText(KeyOf(player), Copy(() => Orl.Get<IPlayerDataManager>()!.PlayerData.ArtProgressPersistentInfos, Current));
        TakeUp(player);
        if (ofOpenArt is not null) ofOpenArt = Current;
    }

    /// <summary>To be called in the frame in which this player's record takes the place of another one.</summary>
    /// <returns>Whether they have boards of their own here.</returns>
    public static bool TakeUp(string player)
    {
        if (!Preferences.Has(KeyOf(player))) return false;

        Preferences.SetText(FolderKey, Preferences.GetText(KeyOf(player)));
        Preferences.Remove(KeyOf(player));
        return true;
    }

    /// <summary>Tells of somebody who may come back where their boards are.</summary>
    private static string KeyOf(string player) => "PlayerBoards_FolderOf_" + player;

    /// <summary>Of finished arts the record tells enough.</summary>
    /// <returns>The folder; the same one when there is no room for another.</returns>
    private static string Copy(Func<IEnumerable<IArtProgressPersistentInfo>> arts, string from)
    {
        var folder = Path.Combine(FolderOfPlayers, Guid.NewGuid().ToString("N"));
        try
        {
            if (ProgressFiles.WriteRest() is { } refusal) throw new IOException(refusal.Message, refusal);

            foreach (var art in arts().Where(art => !art.IsFinished && Files.IsPlainSegment(art.ArtId)))
            {
                var board = new DirectoryInfo(Path.Combine(PersistentData.Folder, from, FilesInfo.GetArtFolderName(art.ArtId)));
                foreach (var file in board.Exists ? board.GetFiles() : [])
                {
                    var copy = Path.Combine(PersistentData.Folder, folder, board.Name, file.Name);
                    Files.Write(copy, Files.Read(file.FullName), waitsForDisk: false);
                    Files.FlushBeside(copy);
                }
            }

            return folder;
        }
        // Whatever it is, it keeps nobody from signing in.
        catch (Exception exception)
        {
            Log.Warning($"The boards cannot be copied, and are shared: {exception.Message}");
            _ = Jobs.Run(() => Files.DeleteFolder(Path.Combine(PersistentData.Folder, folder)));
            return from;
        }
    }
}
