using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Framework;

/// <summary>Tells analytics where the player came from: the store's referrer once, and at each start what the backend makes of it.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class AttributionSystemInitializer : OrvaneUseCase, IAutoRunUseCase
{
    private const string STATUS_DETECTED = "detected";
    private const string STATUS_NOT_DETECTED = "not_detected";

    [Inject] private readonly AttributionConfig config;
    [Inject] private readonly ICountryCodeProvider countryCodeProvider = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;
    [Inject] private readonly IUserIdProvider userIdProvider = null!;
    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IAnalyticsLogger analyticsLogger = null!;
    [AutoDispose] private readonly InstallReferrerFetcher installReferrerFetcher = new();
    private readonly PrefsValue<bool> wasReferrerLogged = new("InstallReferrerTracker_WasReferrerDetailsLogged", false);

    [LogEvent("UserSource", "InstallReferrer", ["referrer", "referrerClickTime", "appInstallTime", "instantExperienceLaunched"])]
    public OrvaneEventSource<string, string, string, bool> OnReferrerDetailsArrived { get; set; } = new();

    public Task Run() => config.IsAndroid ? LogReferrer() : config.IsIOS ? LogPageLink() : Task.CompletedTask;

    private async Task LogPageLink()
    {
        const string notSet = "not_set";
        using var pages = new DeepLinkAttributionInfoProvider();
        var campaign = new JsonObject
        {
            ["ad_group"] = notSet,
            ["ad_set"] = notSet,
            ["campaign"] = await Async.WaitFor(pages.GetAttributionPageName()) is { Length: > 0 } page ? page : notSet,
            ["provider"] = notSet,
            ["source_type"] = notSet,
            ["status"] = STATUS_DETECTED,
            ["status_code"] = 200,
            ["additional_payload"] = JsonScalar.Null,
        };
        LogVerdict("Detected", campaign.ToString());
    }

    private async Task LogReferrer()
    {
        var details = await Async.WaitFor(installReferrerFetcher.GetReferrerDetailsAsync());
        if (!wasReferrerLogged.Value)
        {
            OnReferrerDetailsArrived.Invoke(
                details.Referrer, Format(details.ReferrerClickTime), Format(details.AppInstallTime), details.InstantExperienceLaunched);
            wasReferrerLogged.Value = true;
        }

        if (await GetAttributionInfo(details) is { } response) LogAttributionData(response);

        static string Format(DateTime time) => time.ToString(EventParametersGenerator.TimeFormat, CultureInfo.InvariantCulture);
    }

    private async Task<JsonNode?> GetAttributionInfo(ReferrerDetails details)
    {
        var installDate = installTime.HasInstallTime ? installTime.InstallTimeUtc : dateProvider.UtcNow;
        var response = await Async.WaitFor(new WebRequest(config.ServiceUrl)
        {
            Headers = [new("Authorization", $"token {config.AuthorizationToken}")],
            Query =
            [
                new("app_id", config.BundleID),
                new("platform", config.PlatformName),
                new("country", countryCodeProvider.CountryCode),
                new("install_date", installDate.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)),
                new("install_referrer", details.Referrer),
                new("user_id", userIdProvider.GetUserId()),
            ],
        }.Send());
        if (response.IsSuccess && JsonNode.TryParse(response.Text, out var json) && json.IsObject) return json;

        // Playing without a network is nothing wrong.
        OVL.Warning($"OrvaneAttribution - Could not retrieve attribution info. Error: {(response.IsSuccess ? "the answer is no object" : response.Error)}");
        return null;
    }

    private void LogAttributionData(JsonNode response)
    {
        var status = response["status"].Value;
        if (status is not (STATUS_DETECTED or STATUS_NOT_DETECTED))
        {
            OVL.Error($"OrvaneAttribution - invalid response: {response["status_code"].AsInt} - {status}");
            return;
        }

        LogVerdict(status == STATUS_DETECTED ? "Detected" : "NotDetected", response);
    }

    private void LogVerdict(string label, object response) =>
        analyticsLogger.LogEvent("UserSource", "OrvaneAttribution", label, new Dictionary<string, object?> { ["response"] = response }, null);
}
