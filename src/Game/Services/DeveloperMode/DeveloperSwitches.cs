using Orvane.Engine;

namespace Orvane.Services;

/// <summary>What --pretend makes a developer's phone say of itself, to reach screens that players here never meet.</summary>
public static class DeveloperSwitches
{
    /// <summary>The social network's application is there, and the game's own share popup offers it.</summary>
    public const string SharePopup = "share-popup";

    /// <summary>No sister game is installed, until its page in the store has installed it.</summary>
    public const string Alone = "alone";

    public static bool IsOn(string name) => Device.Pretences.Contains(name);

    public static void Set(string name, bool isOn) => Device.Pretences = [.. isOn ? Device.Pretences.Union([name]) : Device.Pretences.Except([name])];
}
