using Orvane.Configuration;

namespace Orvane.MultiMetaGame;

/// <summary>A list of the family's applications that the makers keep under one key.</summary>
public abstract class AppKeysGenerator(ISpecificConfiguratorProviders providers, string key, string nameInLog) : ConfigGenerator(providers)
{
    private GenericConfigurationResult<IReadOnlyList<string>> apps;

    public sealed override void CreateConfig()
    {
        try
        {
            apps = new([.. RemoteValues.GetJson(key).AsArray.Select(app => app.Value)], false);
        }
        catch (Exception)
        {
            OVL.Fatal($"Failed to get {nameInLog} from RemoteValues");
            apps = new([], true);
        }
    }

    public sealed override IConfig GetConfig() => CreateRecord(apps.Value);

    public sealed override bool CheckConfigResolveAsExpected() => !apps.IsFallbackValue;

    protected abstract IConfig CreateRecord(IReadOnlyList<string> apps);
}
