using Orvane.Configuration;

namespace Orvane.Content;

public readonly record struct ArtPreviewConfig(float TintFactorValue) : IConfig
{
    public const int SECONDS_BEFORE_SHOWING_NO_CONNECTION = 5;
}

public sealed class ArtPreview(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string PREVIEW_TINT_FACTOR_KEY = "PreviewTintFactor";
    private const string DEFAULT_VARIANT_NAME = DefaultVariant;
    private const float DefaultTintFactor = 0.1f;

    private GenericConfigurationResult<float> tintFactor = new(DefaultTintFactor, false);

    public override void CreateConfig()
    {
        if (!SKU.EnableUsingTintFactorFromRemoteForArtPreview) return;

        try
        {
            var json = GetDeveloperOrRemoteJson(PREVIEW_TINT_FACTOR_KEY);
            var variant = experiments.Choose(PREVIEW_TINT_FACTOR_KEY, json, DEFAULT_VARIANT_NAME);
            listener.ReportFallback(variant, PREVIEW_TINT_FACTOR_KEY);
            tintFactor = new(variant.GetData()["tint_factor"].AsFloat, false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            tintFactor = new(DefaultTintFactor, true);
        }
    }

    public override IConfig GetConfig() => new ArtPreviewConfig(tintFactor.Value);

    public override bool CheckConfigResolveAsExpected() => !tintFactor.IsFallbackValue;
}
