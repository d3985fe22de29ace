namespace Orvane.Services;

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
    [AutoDispose] private readonly AttributionRecordsProvider _attributionRecordsProvider = new();
    private readonly PrefsValue<bool> wasLogged = new("UserSourceLoggerUseCase_WasLogged", false);

    [LogEvent("UserSource", "ASA", ["token", "payload"])]
    public OrvaneEventSource<string, string> OnUserSourceLoggedEvent { get; set; } = new();

    public Task Run() => TryLogUserSource();

    private Task TryLogUserSource() => config.IsEnabled && !wasLogged.Value ? LogUserSourceAsync() : Task.CompletedTask;

    private async Task LogUserSourceAsync()
    {
        var token = new AdServicesBridge().GetAdServicesToken();
        var records = "";
        if (token is not null)
        {
            await Async.Delay(SecondsUntilRecordsExist);
            records = await Async.WaitFor(_attributionRecordsProvider.GetAttributionRecordsAsync(token));
        }

        wasLogged.Value = records is not null;
        OnUserSourceLoggedEvent.Invoke(token ?? "", records ?? "");
    }
}
