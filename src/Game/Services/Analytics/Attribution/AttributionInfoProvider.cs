/*
 * Gathers the player, installation, country and app settings for an attribution request and hands
 * them to a requester that it keeps for its lifetime.
 */
namespace Orvane.Services;

/// <summary>Asks the backend what it makes of this installation's referrer.</summary>
public sealed class AttributionInfoProvider : OrvaneObject
{
    [Inject] private readonly AttributionConfig _config;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    [Inject] private readonly IInstallTimeProvider _installTimeProvider = null!;
    private readonly AttributionInfoRequester _attributionInfoRequester;

    /// <summary>
    /// The injected providers are read here already, so they must be filled before this body runs.
    /// The user id and install date are fixed from now on; without a recorded install time, the
    /// current UTC time stands in for it.
    /// </summary>
    public AttributionInfoProvider() => _attributionInfoRequester = new AttributionInfoRequester(
        _userIdProvider.GetUserId(), _installTimeProvider.HasInstallTime ? _installTimeProvider.InstallTimeUtc : _dateProvider.UtcNow);

    /// <returns>None without an answer that can be read.</returns>
    public Task<AttributionInfoResponse?> GetAttributionInfo(ReferrerDetails details) => Async.WaitFor(_attributionInfoRequester.Request(
        new AttributionInfoRequestParams(
            _config.ServiceUrl, _config.AuthorizationToken, _config.BundleID, _config.PlatformName, _countryCodeProvider.CountryCode, details.Referrer)));
}
