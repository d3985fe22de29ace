using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The applications of the family, and which of them this is.</summary>
public record struct ApplicationInfoConfig(IReadOnlyList<ApplicationInfoDto> ApplicationInfos, GameplaySkuType GameplayType) : IConfig;

public sealed class ApplicationsBaseInfoConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private GenericConfigurationResult<IReadOnlyList<ApplicationInfoDto>> applications;

    public override void CreateConfig()
    {
        try
        {
            applications = new([.. RemoteValues.GetJson("ApplicationsBaseInfo").AsArray.Select(Read)], false);
        }
        catch (Exception)
        {
            OVL.Fatal("Failed to get ApplicationsBaseInfo from RemoteValues");
            applications = new([], true);
        }
    }

    public override IConfig GetConfig() => new ApplicationInfoConfig(applications.Value, GameplaySkuTypeTranslator.GetSkuType(GameplayType));

    public override bool CheckConfigResolveAsExpected() => !applications.IsFallbackValue;

    private static ApplicationInfoDto Read(JsonNode app)
    {
        string? Text(string key) => app[key].IsNull ? null : app[key].Value;

        var fullName = Text("fullName");
        return new ApplicationInfoDto(
            Text("appName"),
            Text("bundleId"),
            Text("scheme"),
            Text("iOSAppId"),
            Text("logoUrl"),
            Text("iconUrl"),
            fullName,
            Text("shortName") ?? fullName);
    }
}
