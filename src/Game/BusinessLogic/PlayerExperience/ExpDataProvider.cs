/*
 * Works out the experience an art is worth from its base value, the player's country and the
 * current event. ExpDataProviderUseCase builds a factory and a provider for each question, reads
 * one number and disposes of both. The factory chooses the zero provider when experience is off.
 */
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <inheritdoc cref="IExpDataProvider"/>
public class ExpDataProvider(int expMultiplier, int baseExpForArt) : OrvaneObject, IExpDataProvider
{
    [Inject] private readonly ICountryTier _countryTier = null!;
    [Inject] private readonly EconomyConfig _economyConfig;

    /// <summary>
    /// 1 outside the tier 2 countries, so the base value stays as it is there.
    /// </summary>
    private int CountryTierMultiplier => _countryTier.IsUserFromT2Country ? _economyConfig.Tier2CountriesExpMultiplier : 1;

    /// <summary>
    /// With a base of 10, a country multiplier of 2 and an event multiplier of 3, this gives 60
    /// with the multiplier and 10 without it. The latter leaves out the country too, whereas
    /// GetExpForArtWithOutEventsMultiplier gives 20.
    /// </summary>
    public int GetBaseArtExpReward(bool withMultiplier) => withMultiplier ? baseExpForArt * GetExpMultiplierInGameplay() : baseExpForArt;

    public int GetExpForArtWithOutEventsMultiplier() => baseExpForArt * CountryTierMultiplier;

    public int GetExpMultiplierInGameplay() => CountryTierMultiplier * expMultiplier;
}

/// <summary>For games without experience.</summary>
public class DisableExpDataProvider : OrvaneObject, IExpDataProvider
{
    public int GetBaseArtExpReward(bool withMultiplier) => 0;

    public int GetExpForArtWithOutEventsMultiplier() => 0;
}

public class ExpDataProviderFactory(IExpMultiplierProvider expMultiplierProvider) : OrvaneObject
{
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly ExpInGameplayManagerConfig _config;

    public IExpDataProvider CreateForArt(string artId)
    {
        // Checked before the art is looked up, so with experience off even an unknown id is worth
        // 0.
        if (!_config.IsExpEnable) return new DisableExpDataProvider();

        // An art that is not in the library gets the general value per picture instead of failing.
        return Create(_userState.PlayableContent.AllItems.Find(artId)?.Exp() ?? DBs.GameConfigDB.expPerPicture);
    }

    /// <summary>With the multiplier of this moment; a later one does not change it.</summary>
    public ExpDataProvider Create(int expPerPicture) => new(expMultiplierProvider.GetExpMultiplier(), expPerPicture);
}

public interface IExpDataProviderUseCase : IDisposable
{
    int GetExpForArt(string artId);

    /// <inheritdoc cref="IExpDataProvider.GetExpForArtWithOutEventsMultiplier"/>
    int GetBaseExpForArt(string artId);
}

/// <inheritdoc cref="IExpDataProviderUseCase"/>
[AutoRegisterUseCase]
public class ExpDataProviderUseCase : OrvaneUseCase, IExpDataProviderUseCase
{
    public int GetExpForArt(string artId) => Read(artId, provider => provider.GetBaseArtExpReward(withMultiplier: true));

    public int GetBaseExpForArt(string artId) => Read(artId, provider => provider.GetExpForArtWithOutEventsMultiplier());

    private int Read(string artId, Func<IExpDataProvider, int> read)
    {
        // A new provider for each call picks up the event multiplier of that moment, since a
        // provider keeps the one it was created with.
        using var factory = new ExpDataProviderFactory(GetDependency<IExpMultiplierProvider>());
        using var provider = factory.CreateForArt(artId);
        // The number is read before the using declarations dispose of the provider and then the
        // factory.
        return read(provider);
    }
}
