using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.Coins.CoinsOfferReward.Config;

/// <param name="Stages">Coins of the successive offers within one gameplay.</param>
public readonly record struct CoinOffersGameplayRewardPopupVariantConfig(string VariantName, IReadOnlyList<int> Stages) : IConfig;
