using System.Diagnostics;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IMediationConfigDownloader
{
    /// <summary>Ends only with a document, however many tries that takes.</summary>
    Task<string> Download(string formatVersion, int timeout);
}

/// <summary>One try.</summary>
public sealed record MediationConfigDownloadingResult(float DownloadTime, IReadOnlyList<string> ErrorMessages)
{
    public string? ConfigData { get; init; }
    public string? Version { get; init; }
    public string? ConfigVariation { get; init; }
    public bool WithSuccess => ConfigData is not null;

    public JsonArray ErrorMessagesJson => [.. ErrorMessages.Select(message => (JsonNode)message.GetReadableString())];
}

public sealed class MediationConfigDownloader(
    IMediationConfigDownloaderServiceInfo endpoint, IUserIdProvider userIdProvider, ICountryCodeProvider countryCodeProvider,
    Optional<string> variantOverride, IAdsMediationEventsSender eventsSender) : OrvaneObject, IMediationConfigDownloader
{
    private const string CONFIG_KEY = "config";
    private const string WARNINGS_KEY = "warnings";
    private const string VARIANT_KEY = "variant";
    private const string Source = "MediationConfigDownloader. Download. ";

    private readonly MediationConfigDownloadRetryPolicy retryPolicy = new(eventsSender, new SafeModeStatePersistentContainer());

    public bool IsDownloading { get; private set; }

    public Task<string> Download(string formatVersion, int timeout) => retryPolicy.Download(() => DownloadMediationConfig(formatVersion, timeout));

    public async Task<MediationConfigDownloadingResult> DownloadMediationConfig(string formatVersion, int timeout)
    {
        if (DBs.BuildSettingsDB.DisableMediationConfigDownloading) return new(0, ["Skipping downloading due to build setting"]);
        if (IsDownloading) return Failed(0, [], "AlreadyDownloading", Source);

        OVL.Debug(Source + "Start...");
        IsDownloading = true;
        var stopwatch = Stopwatch.StartNew();
        var response = await CreateRequest(formatVersion, timeout).Send(Async.CancellationToken);
        IsDownloading = false;
        var time = (float)stopwatch.Elapsed.TotalSeconds;
        OVL.Debug(Source + (response.IsSuccess ? "Success" : $"Failed. Error: {response.Error}"));
        return response.IsSuccess ? Read(response.Text, time) : new(time, [$"ClientSide - {response.Error}"]);
    }

    protected override void OnDispose()
    {
        retryPolicy.Dispose();
        base.OnDispose();
    }

    private WebRequest CreateRequest(string formatVersion, int timeout)
    {
        var request = new WebRequest(endpoint.Endpoint)
        {
            Timeout = timeout,
            Headers = [new("Authorization", $"Token {endpoint.AuthorizationToken}")],
            Query =
            [
                new("platform", "android"),
                new("country", countryCodeProvider.CountryCode),
                new("user_id", userIdProvider.GetUserId()),
                new("format_version", formatVersion),
                new("game_id", Device.ApplicationId),
                new("system_info", SystemInfoProvider.GetSystemInfo(isAndroidDevice: true)),
                new("device_model", Device.Model),
                new("system_memory_size", $"{Hardware.MemoryMegabytes}"),
                new("app_version", Device.ApplicationVersion),
            ],
        };
        if (variantOverride.TryGetValue(out var variant)) request.Query.Add(new("variant_override", variant));
        return request;
    }

    private MediationConfigDownloadingResult Read(string text, float time)
    {
        if (!JsonNode.TryParse(text, out var json) || !json.IsObject) return Failed(time, [], "ClientSide - Response is not json");

        List<string> warnings = [.. json[WARNINGS_KEY].Children.Select(warning => $"ServerSide - {warning}")];
        if (!json.Has(CONFIG_KEY)) return Failed(time, warnings, "ClientSide - Response doesn't have config key");

        var config = json[CONFIG_KEY];
        return new(time, warnings)
        {
            ConfigData = config.ToString(),
            Version = config["version"].Value,
            ConfigVariation = config.Has(VARIANT_KEY) ? config[VARIANT_KEY].Value : null,
        };
    }

    private MediationConfigDownloadingResult Failed(float time, List<string> warnings, string error, string source = Source + "Failed. ")
    {
        OVL.Error(source + error);
        return new(time, [.. warnings, error]);
    }
}
