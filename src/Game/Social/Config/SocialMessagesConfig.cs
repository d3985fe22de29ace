using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Social.Config;

/// <param name="GoodVibesCoinsProbabilities">Chance of coins for the first, second and third good vibe.</param>
public readonly record struct SocialMessagesConfig(double[] GoodVibesCoinsProbabilities) : IConfig;
