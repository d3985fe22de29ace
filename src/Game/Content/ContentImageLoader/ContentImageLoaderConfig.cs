/*
 * Turns the remote flag useKtx2 into the config that chooses the format of content images.
 * CreateConfig has to run first: it fills the two fields that GetConfig and
 * CheckConfigResolveAsExpected hand out, and until then both are false.
 */
using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="UseKtx2">Content images come as KTX2 textures instead of the usual image format.</param>
public readonly record struct ContentImageLoaderConfig(bool UseKtx2) : IConfig;

public sealed class ContentImageLoaderConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string REMOTE_KEY = "ContentImageLoader";

    private bool useKtx2;
    private bool wasRead;

    public override void CreateConfig()
    {
        try
        {
            var value = RemoteValues.GetJson(REMOTE_KEY)["useKtx2"];
            if (value.IsNull) OVL.Fatal("ContentImageLoaderConfig: Remote config key 'useKtx2' is missing, defaulting UseKtx2=false");
            useKtx2 = value.AsBool;
            // A missing key is logged above but does not end the method; the catch below is what
            // reports the config as unresolved.
            wasRead = true;
        }
        catch (Exception failure)
        {
            OVL.Fatal($"ContentImageLoaderConfig: failed to load remote config, defaulting UseKtx2=false. {failure.Message}");
            useKtx2 = false;
            wasRead = false;
        }
    }

    public override IConfig GetConfig() => new ContentImageLoaderConfig(useKtx2);

    public override bool CheckConfigResolveAsExpected() => wasRead;
}
