using System.Text;

namespace Orvane.Engine;

/// <summary>
/// Short texts that all programs of the device share, a file each, such as the size of the window. They can be read
/// before anything else is there. Losing one is no harm, so no failure is one.
/// </summary>
public static class DeviceNotes
{
    /// <summary>None when there is no such note.</summary>
    public static string? Read(string name)
    {
        try
        {
            var file = Path.Combine(PersistentData.OfDevice, name);
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Write(string name, string text)
    {
        if (Read(name) == text) return;

        try
        {
            Files.Write(Path.Combine(PersistentData.OfDevice, name), Encoding.UTF8.GetBytes(text), waitsForDisk: false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The note '{name}' is not kept: {exception.Message}");
        }
    }
}
