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

public sealed class MediationConfigGeneratorSelection(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private string? variantOverride;
    private string endpointType = "";
    private bool useFakeLocalConfig;

    public override void CreateConfig()
    {
        variantOverride = ResolveVariantOverride();
        endpointType = ResolveEndpointType();
        useFakeLocalConfig = DevelopersSettings.IsFakeMediationConfigEnabled;
    }

    public override IConfig GetConfig() => new MediationConfig(
        variantOverride is null or "none" ? new Optional<string>() : new Optional<string>(variantOverride),
        endpointType == "development" ? ConfigDownloaderServiceType.Development : ConfigDownloaderServiceType.Production,
        ShouldUseProductionAds: !Platform.IsEditor && !Platform.IsStandaloneSystemTest,
        CachedMediationConfigFileName: "AdsCachedConfig.dat",
        FakeMediationConfigFileName: "FakeMediationConfig.json",
        useFakeLocalConfig,
        Platform.IsEditor ? [AdProviderType.Dummy] : DebugProvidersStateReader.GetEnabledProviders(),
        ShouldUseOnlyDummy: Platform.IsEditor);

    private string? ResolveVariantOverride()
    {
        try
        {
            if (DeveloperValues.GetString("MediationVariantOverride") is not { Length: > 0 } variant) return null;

            OVL.Info("Mediation Config is overridden");
            return variant;
        }
        catch (Exception failure)
        {
            OVL.Error($"Could not read Mediation Config Variant Override due to: {failure}");
            return null;
        }
    }

    private string ResolveEndpointType()
    {
        try
        {
            if (DeveloperValues.GetString("MediationEndpointType")?.ToLowerInvariant() is not { } type)
                return DevelopersSettings.OrvaneMediationConfigDownloaderServiceType.ToLowerInvariant();

            OVL.Info($"Mediation Config Type: {type}");
            return type;
        }
        catch (Exception failure)
        {
            OVL.Error($"Could not read Mediation Config Variant Type due to: {failure}");
            return "production";
        }
    }
}
