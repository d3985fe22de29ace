using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Orvane.Engine;

public enum NetworkReach { None, Carrier, Local }

/// <summary>Who the program says it runs on: an Android phone outside any editor, unless it was started otherwise.</summary>
public static class Device
{
    private static string? id;

    public static DeviceProfile Profile { get; internal set; } = DeviceProfile.Phone;

    /// <summary>Whether the application uses its own offline fakes instead of the local backend and stand-ins.</summary>
    public static bool IsEditor { get; internal set; }

    /// <summary>Developer features, such as the console.</summary>
    public static bool IsDeveloper { get; internal set; }

    /// <summary>The names of what a developer wants the device to say of itself.</summary>
    public static IReadOnlyCollection<string> Pretences { get; set; } = [];

    /// <summary>True until the end begins.</summary>
    public static bool IsPlaying { get; internal set; } = true;

    /// <summary>Local even without internet, for the local backend needs none; set to none to try the program offline.</summary>
    public static NetworkReach Network { get; set; } = NetworkReach.Local;

    /// <summary>Which of the five games this run plays, as it was named at start: coloring, diamond, crossstitch, jigsaw or blockjigsaw.</summary>
    public static string Game { get; internal set; } = "coloring";

    public static string ApplicationId { get; internal set; } = "com.orvanedale.coloring";
    public static string ApplicationVersion { get; internal set; } = "1.0.0";

    public static string AndroidRelease => "14";
    public static int AndroidApiLevel => 34;

    /// <summary>What the player's computer runs, as it calls itself.</summary>
    public static string HostSystem => RuntimeInformation.OSDescription;

    public static string SystemText => $"Android OS {AndroidRelease} / API-{AndroidApiLevel}";
    public static string Name => Environment.MachineName;
    public static string Model => $"Orvane {Profile.Name}";

    /// <summary>The system's language, such as "en-US".</summary>
    public static string Language { get; internal set; } = CultureInfo.CurrentUICulture.Name;

    /// <summary>Whether the language was named when the program was started.</summary>
    public static bool IsLanguageGiven { get; internal set; }

    /// <summary>Whether dark or light colours were named when the program was started. They hold for that run.</summary>
    public static bool AreColorsGiven { get; internal set; }

    public static TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    /// <summary>A random name made at the first start. It chooses experiments and signs in, so it outlives the persistent data folder.</summary>
    public static string Id => id ??= ReadId();

    internal static string? IdFile { get; set; }

    internal static void ForgetId() => id = null;

    private static string ReadId()
    {
        if (IdFile is null) return Guid.NewGuid().ToString();
        if (Kept() is { } known) return known;

        // Two games that start together for the first time must end up with one id.
        using var turn = Files.TakeTurn(IdFile + ".lock");
        if (Kept() is null) Files.Write(IdFile, Encoding.UTF8.GetBytes(Guid.NewGuid().ToString()), isPrivate: true);
        return Kept()!;

        static string? Kept() => File.Exists(IdFile) && Guid.TryParse(Encoding.UTF8.GetString(Files.Read(IdFile)), out var id) ? id.ToString() : null;
    }
}
