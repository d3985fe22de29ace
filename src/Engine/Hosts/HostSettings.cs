namespace Orvane.Engine;

/// <summary>How a run of the program was started.</summary>
public sealed record HostSettings
{
    public string Title { get; init; } = "Orvane";

    /// <summary>The path of the sprite that the system shows for the program.</summary>
    public string? Icon { get; init; }

    /// <summary>The path of a template that the application shows at once: it is read while the window is made.</summary>
    public string? FirstPicture { get; init; }

    /// <summary>The folder for the application's data, with preferences and logs beside it.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder that stands for the whole device: all games that are given the same one have one device id.</summary>
    public string DeviceFolder
    {
        get => field ?? DataFolder;
        init;
    }

    public DeviceProfile Profile { get; init; } = DeviceProfile.Phone;

    /// <summary>The shape of the window chooses the profile, whenever it changes.</summary>
    public bool FollowsWindow { get; init; }

    public bool IsEditor { get; init; }
    public bool IsDeveloper { get; init; }
    public IReadOnlyCollection<string> Pretences { get; init; } = [];

    /// <summary>The part of the command line that makes another start of the program one on the same device.</summary>
    public IReadOnlyList<string> DeviceArguments { get; init; } = [];
    public string Game { get; init; } = "coloring";
    public string ApplicationId { get; init; } = Device.ApplicationId;
    public string ApplicationVersion { get; init; } = Device.ApplicationVersion;

    /// <summary>The window's size; none takes most of the screen's height.</summary>
    public (int Width, int Height)? WindowSize { get; init; }

    /// <summary>Dark or light colours; none follows the system.</summary>
    public bool? IsDark { get; init; }

    /// <summary>Two letters; none follows the system.</summary>
    public string? Language { get; init; }

    public string? LaunchLink { get; init; }

    /// <summary>Somebody plays, and answers what the program asks at its end.</summary>
    public bool IsPlayed { get; init; }

    /// <summary>Nobody sees the window: the picture goes to files only, and time runs as fast as it can be drawn.</summary>
    public bool IsUnseen { get; init; }
}
