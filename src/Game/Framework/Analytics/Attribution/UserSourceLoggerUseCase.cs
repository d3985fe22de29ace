using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The token by which an Apple device tells of the ad that led here. No other device has one.</summary>
public sealed class AdServicesBridge
{
    public string? GetAdServicesToken() => null;
}

/// <summary>Reports that token and what the backend knows of it, until this has worked once.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class UserSourceLoggerUseCase : OrvaneUseCase, IAutoRunUseCase
{
    private const float SecondsUntilRecordsExist = 10;

    [Inject] private readonly AttributionInfoAdServiceProviderConfig config;
    private readonly PrefsValue<bool> wasLogged = new("UserSourceLoggerUseCase_WasLogged", false);

    [LogEvent("UserSource", "ASA", ["token", "payload"])]
    public OrvaneEventSource<string, string> OnUserSourceLoggedEvent { get; set; } = new();

    public async Task Run()
    {
        if (!config.IsEnabled || wasLogged.Value) return;

        var token = new AdServicesBridge().GetAdServicesToken();
        var records = token is null ? "" : await GetAttributionRecordsAsync(token);
        wasLogged.Value = records is not null;
        OnUserSourceLoggedEvent.Invoke(token ?? "", records ?? "");
    }

    private async Task<string?> GetAttributionRecordsAsync(string token)
    {
        await Async.Delay(SecondsUntilRecordsExist);
        var response = await Async.WaitFor(new WebRequest(config.Url, "POST") { Text = token, ContentType = "text/plain", Timeout = 5, Retries = 3 }.Send());
        if (!response.IsSuccess) OVL.Error(response.Error);
        return response.Status == 200 ? response.Text : null;
    }
}
