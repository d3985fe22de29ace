namespace Orvane.MultiMetaGame;

/// <summary>What a player gets for reaching a level of the shared game.</summary>
public readonly record struct RewardsPerLevel(int Level, int Coins, int Experience, Optional<string> CategoryToUnlock);
