/*
 * Settles whether banners are enabled and holds the request to show them with. Initialize asks the
 * configurations and safe mode, has the builder make the request, and logs the outcome. Before
 * that, AreBannersEnabled warns and returns false.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>Decides once a run whether there are banners, and prepares their request.</summary>
public sealed class BannerInitializer(ISafeModeStateProvider safeMode)
{
    private bool? _bannersEnabled;
    private IBannerRequestBuilder _bannerRequestBuilder = null!;

    public BannerRequest BannerRequest { get; private set; } = BannerRequest.Empty;

    public void Initialize(IBannerRequestBuilder bannerRequestBuilder)
    {
        _bannerRequestBuilder = bannerRequestBuilder;
        TryInitialize();
        Banners.Initialized.LogEvent(AreBannersEnabled());
    }

    public bool AreBannersEnabled()
    {
        if (_bannersEnabled is null) OVL.Warning("Banners are not initialized yet");
        return _bannersEnabled == true;
    }

    private void TryInitialize()
    {
        var configs = Orl.Get<IConfigurationProvider>()!;
        // A decision once made is kept, so a second Initialize does not change it. The request
        // comes last because && stops at the first false, and nothing is built when banners are
        // off.
        _bannersEnabled ??= configs.CreateConfig<NormalExperimentConfig>().EnableBanners
            && configs.CreateConfig<AdsBannerConfig>().AreBannersEnabled && !safeMode.IsSafeMode && TryPrepareRequest();
    }

    private bool TryPrepareRequest()
    {
        try
        {
            BannerRequest = _bannerRequestBuilder.GetBannerRequest();
            // A request without placements has nothing to load, so it switches banners off.
            if (BannerRequest.WaterfallPlacements.Count > 0) return true;

            OVL.Debug("No placements for banners");
        }
        catch (Exception failure)
        {
            OVL.Error(failure.Message);
            Orl.Get<ICrashReporterLogger>()!.LogException(failure);
        }
        // Reached without placements and after an exception, so a failed request costs the banners
        // and not the start.
        return false;
    }
}
