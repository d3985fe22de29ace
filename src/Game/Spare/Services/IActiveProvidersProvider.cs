using Orvane.Tools;

namespace Orvane.Services;

/// <summary>Tells the mediation which providers it may use.</summary>
public interface IActiveProvidersProvider
{
    List<AdProviderType> GetEnabledProviders(bool shouldUseProductionAds);
}

/// <summary>The providers that the console has left on, for a mediation that asks for them.</summary>
public sealed class ActiveProvidersProvider : IActiveProvidersProvider
{
    public List<AdProviderType> GetEnabledProviders(bool shouldUseProductionAds) => DebugConsoleAds.GetEnabledProviders(shouldUseProductionAds);
}
