namespace Orvane.Content;

public readonly record struct PlayerDataConfig(AccessMethod AccessMethod) : IConfig;

/// <summary>How the stored player record is reached.</summary>
public enum AccessMethod
{
    Migration = 0,
    Prefs = 1,
}
