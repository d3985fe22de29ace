namespace Orvane.Engine;

/// <summary>
/// Small values that the program keeps between runs, one entry a key: a text, a 32-bit float or a 32-bit integer.
/// Reads see a write at once. All writes of a frame are kept together at its end, and from then on survive the
/// program's being killed; the main thread never waits for the disk. Main thread only.
/// </summary>
public static class Preferences
{
    internal static PreferenceStore Store { get; set; } = new(file: null);

    /// <summary>Whether they were damaged, and are now as they were some time ago: other files know more.</summary>
    public static bool AreEarlier => Store.AreEarlier;

    public static bool Has(string key) => Store.Find(key) is not null;

    /// <summary>The stored text; the other value when there is none, or an entry of another kind.</summary>
    public static string GetText(string key, string otherwise = "") => Store.Find(key) as string ?? otherwise;

    public static int GetInt(string key, int otherwise = 0) => Store.Find(key) is int value ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Store.Find(key) is float value ? value : otherwise;

    public static void SetText(string key, string value) => Store.Set(key, value);

    public static void SetInt(string key, int value)
    {
        if (Store.Find(key) is int known && known == value) return;

        Store.Set(key, value);
    }

    /// <summary>Keeps a float; scroll positions and the like may be written each frame. A value that is no number is refused.</summary>
    public static void SetFloat(string key, float value)
    {
        if (!float.IsFinite(value)) throw new ArgumentException($"The preference '{key}' cannot keep {value}.");
        if (Store.Find(key) is float known && known == value) return;

        Store.Set(key, value);
    }

    /// <summary>What the player has chosen last, in whichever program of the device.</summary>
    public static string GetChoice(string key) => DeviceNotes.Read(key) ?? GetText(key);

    public static void SetChoice(string key, string value)
    {
        SetText(key, value);
        DeviceNotes.Write(key, value);
    }

    public static void Remove(string key) => Store.Remove(key);

    public static void RemoveAll() => Store.RemoveAll();

    /// <summary>Hands over what this frame has written so far, without waiting for the frame's end.</summary>
    public static void Flush() => Store.Commit();
}
