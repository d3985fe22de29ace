using System.Text;

namespace Orvane.Engine;

/// <summary>
/// Short texts that all programs of the device share, a file each, such as the size of the window. They can be read
/// before anything else is there. Losing one is no harm, so no failure is one.
/// </summary>
public static class DeviceNotes
{
    /// <summary>None when there is no such note.</summary>
    /// <param name="name">The note's.</param>
    /// <param name="folder">That of the device, for whoever asks before the program runs on it.</param>
    public static string? Read(string name, string? folder = null)
    {
        try
        {
            var file = Path.Combine(folder ?? PersistentData.OfDevice, name);
            if (!File.Exists(file)) return null;
            // Before the program runs, no frame waits for another one that holds the note.
            return GameLoop.IsRunning ? File.ReadAllText(file) : Encoding.UTF8.GetString(Files.Read(file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <param name="isPrivate">Only its owner may read the note.</param>
    public static void Write(string name, string text, bool isPrivate = false)
    {
        if (Read(name) == text) return;

        try
        {
            Files.Write(Path.Combine(PersistentData.OfDevice, name), Encoding.UTF8.GetBytes(text), isPrivate, waitsForDisk: false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The note '{name}' is not kept: {exception.Message}");
        }
    }
}
