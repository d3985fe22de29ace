namespace Orvane.ArtScene;

public sealed record RewardSystemConfig(RewardSystemScreenPosition Position) : IConfig;

/// <summary>Where the rewards of a gameplay appear.</summary>
public enum RewardSystemScreenPosition
{
    LeftBottom = 0,
    TopRight = 1,
}
