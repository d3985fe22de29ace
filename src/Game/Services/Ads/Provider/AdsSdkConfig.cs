using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>What the makers have set for the SDK. The application only hands it on.</summary>
public readonly record struct AdsSdkConfig(JsonNode Settings) : IConfig;

public sealed class AdsSdkConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<AdsSdkConfig>(providers)
{
    protected override AdsSdkConfig Create()
    {
        try
        {
            return new(GetDeveloperOrRemoteJson("AdsSdk"));
        }
        catch (Exception failure) when (failure is KeyDoesntExistException or ConfigIsUnavailableException)
        {
            return new(new JsonObject());
        }
    }
}
