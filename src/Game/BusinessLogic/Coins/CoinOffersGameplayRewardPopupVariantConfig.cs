namespace Orvane.BusinessLogic;

/// <param name="Stages">Coins of the successive offers within one gameplay.</param>
public readonly record struct CoinOffersGameplayRewardPopupVariantConfig(string VariantName, IReadOnlyList<int> Stages) : IConfig;
