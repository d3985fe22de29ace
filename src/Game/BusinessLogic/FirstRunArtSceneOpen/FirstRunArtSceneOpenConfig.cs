using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <param name="ArtToOpen">None: any art.</param>
public readonly record struct FirstRunArtSceneOpenConfig(bool ShouldOpenArtScene, string? ArtToOpen) : IConfig;

public sealed class FirstRunArtSceneOpenConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "ArtSceneOpenInFtue";
    private const string DEFAULT_VARIANT_NAME = DefaultVariant;
    private const string SHOULD_ENABLE = "shouldEnable";
    private const string ART_TO_OPEN = "artToOpen";

    private GenericConfigurationResult<FirstRunArtSceneOpenConfig> config;

    public override void CreateConfig()
    {
        try
        {
            var data = experiments.Choose(CONFIG_KEY, RemoteValues.GetJson(CONFIG_KEY), DEFAULT_VARIANT_NAME).GetData();
            config = new(new(data[SHOULD_ENABLE].AsBool, data.Has(ART_TO_OPEN) ? data[ART_TO_OPEN].Value : null), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            config = new(default, true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;
}
