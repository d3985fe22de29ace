/*
 * Runs the attribution flow of the current platform at start. Android fetches the store's
 * referrer, reports it, then asks the backend about it; an Apple device waits for a page link and
 * reports its page as the campaign. With neither flag set, Run ends at once.
 */
namespace Orvane.Services;

/// <summary>Tells analytics where the player came from: the store's referrer once, and at each start what the backend makes of it.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class AttributionSystemInitializer : OrvaneUseCase, IAutoRunUseCase
{
    [Inject] private readonly AttributionConfig _config;
    [AutoDispose] private readonly InstallReferrerTracker _referrerTracker = new();
    [AutoDispose] private readonly AttributionInfoReporter _attributionReporter = new();
    /// <summary>
    /// This and the next one are made only on their own platform. They are fields rather than
    /// locals so that disposal can reach them while Run is still waiting.
    /// </summary>
    [AutoDispose] private InstallReferrerFetcher? _installReferrerFetcher;
    [AutoDispose] private DeepLinkAttributionInfoProvider? _infoProvider;

    public async Task Run()
    {
        if (_config.IsAndroid)
        {
            _installReferrerFetcher = new InstallReferrerFetcher();
            var details = await Async.WaitFor(_installReferrerFetcher.GetReferrerDetailsAsync());
            // Logged before the backend is asked, so the referrer is reported even if no answer
            // comes.
            _referrerTracker.LogReferrerDetailsIfNotLoggedYet(details);

            using var provider = new AttributionInfoProvider();
            if (await Async.WaitFor(provider.GetAttributionInfo(details)) is { } response) _attributionReporter.LogAttributionData(response);
        }
        else if (_config.IsIOS)
        {
            _infoProvider = new DeepLinkAttributionInfoProvider();
            // Without a page from an earlier run, this waits for a fitting link, so the event may
            // come long after the start.
            _attributionReporter.LogAttributionDataCampaignOnly(await Async.WaitFor(_infoProvider.GetAttributionPageName()));
        }
    }
}
