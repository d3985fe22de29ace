using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>Which mediation configuration the ads use and which providers may serve them.</summary>
public readonly record struct MediationConfig(
    Optional<string> MediationVariantOverride,
    ConfigDownloaderServiceType MediationEndpointType,
    bool ShouldUseProductionAds,
    string CachedMediationConfigFileName,
    string FakeMediationConfigFileName,
    bool ShouldUseFakeLocalConfig,
    IReadOnlyList<AdProviderType> EnabledProviders,
    bool ShouldUseOnlyDummy) : IConfig;
