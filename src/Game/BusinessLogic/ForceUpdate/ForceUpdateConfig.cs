using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <param name="ActiveState">Whether the player is asked to update at all.</param>
/// <param name="IsForceUpdateEnabled">The application cannot be used without the update.</param>
public readonly record struct ForceUpdateConfig(
    AppUpdateState ActiveState,
    bool IsForceUpdateEnabled,
    string? IOSAppId) : IConfig;

public enum AppUpdateState
{
    Disabled = 0,
    Enabled = 1,
}

public sealed class ForceUpdateAppProvider(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string Key = "AppForceUpdate";
    private const string UpdateKey = "isUpdateEnable";
    private const string AppIdKey = "app_id";

    private GenericConfigurationResult<JsonNode> update;

    public override void CreateConfig()
    {
        try
        {
            var variant = experiments.Choose(Key, GetDeveloperOrRemoteJson(Key, "ForceUpdateApp"), DefaultVariant);
            listener.ReportFallback(variant, Key);
            variant.GetData()[AppIdKey] = Environment.GetValue("IOS_APP_STORE_ID");
            update = new(variant.GetData(), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Error($"Error while getting ForceUpdateApp config: {failure}");
            update = new(new JsonObject { ["name"] = DefaultVariant, [UpdateKey] = false }, true);
        }
    }

    public override IConfig GetConfig() => new ForceUpdateConfig(
        update.Value[UpdateKey].AsBool ? AppUpdateState.Enabled : AppUpdateState.Disabled,
        update.Value["isForceUpdateEnable"].AsBool,
        update.Value.Has(AppIdKey) ? update.Value[AppIdKey].Value : null);

    public override bool CheckConfigResolveAsExpected() => !update.IsFallbackValue;
}
