namespace Orvane.BusinessLogic;

/// <summary>What a new player finds unlocked.</summary>
public readonly record struct NewUserContentUnlockerConfig(
    IReadOnlyList<string> FeaturedContentCollectionsIds,
    int NumberOfCollectionsUnlockedOnStart) : IConfig;
