/*
 * Carries the number of coins as an immutable configuration value, compared by content.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.RidevaZazer.Pelmora.CoreBusinessLogic.PremiumCurrencyTransactions.Config;

public readonly record struct PremiumCurrencyConfig(int CoinsOnStart) : IConfig;
