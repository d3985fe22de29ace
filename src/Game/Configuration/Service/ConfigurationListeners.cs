using Orvane.Services;

namespace Orvane.Configuration;

internal sealed class OrvaneRemoteValuesV2Listener : IRemoteValuesProviderListener
{
    public void OnConfigDownloadingStarted() => OrvaneRVv2.Downloading.Started.LogEvent();

    public void OnConfigDownloadedWithSuccess(float timeInSeconds) => OrvaneRVv2.Downloading.Success.LogEvent(timeInSeconds);

    public void OnConfigDownloadedFailed(float timeInSeconds, int errorCode) =>
        OrvaneRVv2.Downloading.Failed.LogEvent(timeInSeconds, errorCode);

    public void OnConfigDownloadedExceptionOnUserSide(string errorMessage) =>
        OrvaneRVv2.Downloading.OnUserSideException.LogEvent(errorMessage);

    public void OnConfigProvided(string source) => OrvaneRVv2.ConfigTypeUsed.LogEvent(source);

    public void OnDownloadedConfigDecodingFailed(string errorMessage) =>
        OrvaneRVv2.Downloading.ResponseDecodingFailed.LogEvent(errorMessage);

    public void OnKeyNotFoundInConfigFromRemote(string key) => OrvaneRVv2.Errors.KeyNotFoundInConfigFromRemote.LogEvent(key);
}

internal sealed class ConfiguratorListener : IConfiguratorEventsListener
{
    public void OnDefaultValuesUsed(string key) => ConfiguratorService.GenericResolve.OnDefaultValuesUsed.LogEvent(key);

    public void OnExpectedResolved() => ConfiguratorService.GenericResolve.OnExpectedResolved.LogEvent();
}

internal sealed class CountryCodeEvent : ICountryCodeEvent
{
    public void OnCountryCodeSet(string countryCode) => PlayerInfo.CountryCode.LogEvent(countryCode);
}
