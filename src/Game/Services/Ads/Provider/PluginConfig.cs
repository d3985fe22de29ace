using Orvane.Engine;

namespace Orvane.Services;

public interface IPluginConfig
{
    IProviderConfig? GetProviderConfig(AdProviderType providerType);
    List<AdProviderType> GetAllConfiguredProviderTypes();
}

public interface IProviderConfig
{
    AdProviderType ProviderType { get; }
    string? AppID(bool isAndroid);
    List<ISubProviderConfig> GetSubProviderConfigs();
}

public interface ISubProviderConfig
{
    AdSubProviderType SubProviderType { get; }
    string AppID(bool isAndroid);
}

public static class OrvaneAdsPluginConfig
{
    public const string PLUGIN_CONFIG_NAME = "OrvaneAds_PluginConfig";

    public static PluginConfig Load() =>
        CachedResourceDatabase<PluginConfig>.Get(PLUGIN_CONFIG_NAME) ?? throw new InvalidOperationException($"{PLUGIN_CONFIG_NAME} is missing.");
}

/// <summary>The providers that this build knows. An app id left empty comes with the downloaded configuration.</summary>
public sealed class PluginConfig : DataAsset, IPluginConfig
{
    [Field] private List<ProviderConfig> providerConfigs = [];

    public IProviderConfig? GetProviderConfig(AdProviderType providerType) => providerConfigs.Find(config => config.ProviderType == providerType);

    public List<AdProviderType> GetAllConfiguredProviderTypes()
    {
        var types = providerConfigs.ConvertAll(config => config.ProviderType);
        if (types.Distinct().Count() < types.Count) OVL.Warning("Duplicated provider configs");
        return types;
    }
}

public sealed class ProviderConfig() : IProviderConfig
{
    [Field] private AdProviderType providerType;
    [Field] private string? appID_iOS;
    [Field] private string? appID_Android;
    [Field] private List<SubProviderConfig> subprovidersConfig = [];

    public ProviderConfig(AdProviderType type, string? iosId, string? androidId) : this() =>
        (providerType, appID_iOS, appID_Android) = (type, iosId, androidId);

    public AdProviderType ProviderType => providerType;

    public string? AppID(bool isAndroid) => isAndroid ? appID_Android : appID_iOS;

    public List<ISubProviderConfig> GetSubProviderConfigs() => [.. subprovidersConfig];
}

public sealed class SubProviderConfig : ISubProviderConfig
{
    [Field] private string appID_iOS = "";
    [Field] private string appID_Android = "";

    [Field] public AdSubProviderType SubProviderType { get; private set; }

    public string AppID(bool isAndroid) => isAndroid ? appID_Android : appID_iOS;
}
