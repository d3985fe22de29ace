namespace Orvane.Engine;

public enum NetworkReach { None, Carrier, Local }

/// <summary>Who the program says it runs on: an Android phone outside any editor, unless it was started otherwise.</summary>
public static class Device
{
    public static DeviceProfile Profile { get; internal set; } = DeviceProfile.Phone;

    /// <summary>Whether the application uses its own offline fakes instead of the local backend and stand-ins.</summary>
    public static bool IsEditor { get; internal set; }

    /// <summary>Developer features, such as the console.</summary>
    public static bool IsDeveloper { get; internal set; }

    /// <summary>True until the end begins.</summary>
    public static bool IsPlaying { get; internal set; } = true;

    public static NetworkReach Network { get; set; } = NetworkReach.Local;
}
