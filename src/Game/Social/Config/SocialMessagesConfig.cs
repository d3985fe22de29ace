using Orvane.Configuration;

namespace Orvane.Social;

/// <param name="GoodVibesCoinsProbabilities">Chance of coins for the first, second and third good vibe.</param>
public readonly record struct SocialMessagesConfig(double[] GoodVibesCoinsProbabilities) : IConfig;

public sealed class SocialMessagesConfigProvider : IConfigGenerator
{
    private readonly SocialMessagesConfig config = new([0.7, 0.4, 0.2]);

    public void CreateConfig()
    {
    }

    public IConfig GetConfig() => config;

    public bool CheckConfigResolveAsExpected() => true;
}
