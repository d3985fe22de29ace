using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>
/// What generators have in common: short names for their sources, and the order in which a value is looked for.
/// One that overrides nothing but <see cref="GetConfig"/> makes its record anew at each look-up.
/// </summary>
public abstract class ConfigGenerator(ISpecificConfiguratorProviders providers) : IConfigGenerator
{
    protected const string DefaultVariant = "default";

    protected IEnvironmentProvider Environment => providers.Environment;
    protected IDevelopersSettings DevelopersSettings => providers.DevelopersSettings;
    protected IRemoteValuesProvider RemoteValues => providers.RemoteValues;
    protected IDeveloperValuesProvider DeveloperValues => providers.DeveloperValues;
    protected INormalExperimentProvider NormalExperiment => providers.NormalExperimentProvider;
    protected IApplicationRecognition Application => providers.DeviceRecognition.Application;
    protected IPlatformRecognition Platform => providers.DeviceRecognition.Platform;
    protected IDeviceTypeRecognition DeviceType => providers.DeviceRecognition.DeviceType;
    protected GameplayType GameplayType => providers.GameplayType.GameplayType;
    protected ISKUConfiguration SKU => providers.SKUConfiguration;
    protected ISKUEconomy Economy => providers.SKUConfiguration.SKUEconomy;
    protected ISKUGameplay Gameplay => providers.SKUConfiguration.SKUGameplay;

    public abstract IConfig? GetConfig();

    public virtual void CreateConfig()
    {
    }

    public virtual bool CheckConfigResolveAsExpected() => true;

    /// <summary>What a developer set for this run goes before the makers' value.</summary>
    /// <param name="nameInLog">The key, unless the log knows the value by another name.</param>
    protected JsonNode GetDeveloperOrRemoteJson(string key, string? nameInLog = null)
    {
        if (DeveloperValues.GetJson(key) is not { } developerValue) return RemoteValues.GetJson(key);

        OVL.Info($"Config is using developer value: {nameInLog ?? key}: {developerValue}");
        return developerValue;
    }
}

/// <summary>A generator whose record is made once, while the configuration is built.</summary>
public abstract class KeptConfigGenerator<T>(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
    where T : IConfig
{
    private T? config;

    public sealed override void CreateConfig() => config = Create();

    public sealed override IConfig? GetConfig() => config;

    protected abstract T Create();
}

internal static class ExperimentVariants
{
    /// <summary>Registers the experiment and gives the player's variant.</summary>
    public static IExperimentVariant Choose(
        this IExperimentsProvider experiments, string name, JsonNode config, string fallbackVariant)
    {
        experiments.RegisterExperiment(name, config, fallbackVariant);
        return experiments.GetVariant(name);
    }

    /// <summary>Tells the listener that a fallback variant stands in, as "prefix::variant".</summary>
    public static void ReportFallback(this IConfiguratorEventsListener listener, IExperimentVariant variant, string prefix)
    {
        if (variant.IsFallback) listener.OnDefaultValuesUsed($"{prefix}::{variant.VariantName}");
    }

    public static JsonNode GetData(this IExperimentVariant variant) =>
        variant.VariantData
        ?? throw new InvalidOperationException($"The experiment {variant.ExperimentName} has no variant '{variant.VariantName}'.");
}
