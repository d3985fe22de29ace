namespace Orvane.Services;

/// <summary>Tells the mediation which providers it may use.</summary>
public interface IActiveProvidersProvider
{
    List<AdProviderType> GetEnabledProviders(bool shouldUseProductionAds);
}
