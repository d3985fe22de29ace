using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The version of the older store that an earlier version of the game has left in the preferences.</summary>
public class LastStoredVersionAndDataProviderLegacy(string suffix)
{
    private readonly string key = "LAST_STORED_VERSION_" + suffix;

    public string? GetVersion() => Preferences.Has(key) ? Preferences.GetText(key) : null;
}

/// <summary>Fetches a record from the earlier generation of our own cloud.</summary>
public class OrvaneCloudLegacyDataImporter : OrvaneObject
{
    private const string StorageVersion = "v1";
    private const string SlotName = "default_slot";
    private const string PreferenceSuffix = "ORVANE_CLOUD";

    [Inject] private readonly CloudConfig config;

    public async Task<ResultValue<bool, string>> LoadData(string token)
    {
        var connection = new ConnectionWrapper(
            config.OrvaneCloudDefaultBaseEndpointLegacy, config.OrvaneCloudDefaultAuthorizationTokenLegacy, token, config.AppID,
            SlotName, StorageVersion, config.IsOrvaneCloudAsDefault, deviceId: "");
        var lastVersion = new LastStoredVersionAndDataProviderLegacy(PreferenceSuffix).GetVersion();
        using var load = new OrvaneCloudLoad(connection);
        using var response = await Async.WaitFor(load.Load(lastVersion, OrvaneCloudLoad.Retries));
        return LegacyText.Of(response.CloudData);
    }
}

/// <summary>What the older clouds answer: a text, or failure. An empty text is a failure.</summary>
internal static class LegacyText
{
    public static ResultValue<bool, string> None { get; } = new(false, "");

    public static ResultValue<bool, string> Of(string? text) => text.HasValue() ? new(true, text) : None;
}
