namespace Orvane.Social;

/// <param name="GoodVibesCoinsProbabilities">Chance of coins for the first, second and third good vibe.</param>
public readonly record struct SocialMessagesConfig(double[] GoodVibesCoinsProbabilities) : IConfig;
