using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The record that this device has last exchanged with the cloud, and its version there.</summary>
public interface ILastStoredVersionAndDataProvider
{
    string? GetVersion();

    string? GetData();
}

/// <inheritdoc cref="ILastStoredVersionAndDataProvider"/>
public class LastStoredVersionAndDataProvider(string userId) : ILastStoredVersionAndDataProvider
{
    private const string LastPlayerKey = "LAST_STORED_PLAYER_ORVANE_CLOUD";

    private readonly string versionKey = "LAST_STORED_VERSION_ORVANE_CLOUD_" + userId;
    private readonly string dataKey = "LAST_STORED_DATA_ORVANE_CLOUD_" + userId;

    public string? LastStoredVersion => Read(versionKey);

    public string? LastStoredData => Read(dataKey);

    public string? GetVersion() => LastStoredVersion;

    public string? GetData() => LastStoredData;

    public void Set(string version, string data)
    {
        Set(version);
        Preferences.SetText(dataKey, data);
    }

    public void Set(string version) => Preferences.SetText(versionKey, version);

    public void ForgetVersion() => Preferences.Remove(versionKey);

    /// <summary>
    /// A version says that the local record has grown from the cloud's. That ends when the device is somebody else for a while:
    /// a player who comes back must have the cloud's record looked at again before a save goes over it.
    /// </summary>
    public void BecomeCurrent()
    {
        if (userId.IsNullOrEmpty()) return;

        if (Read(LastPlayerKey) is { } last && last != userId) ForgetVersion();
        Preferences.SetText(LastPlayerKey, userId);
    }

    private static string? Read(string key) => Preferences.Has(key) ? Preferences.GetText(key) : null;
}
