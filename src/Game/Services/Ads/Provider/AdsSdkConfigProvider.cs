using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Configuration.Providers;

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
