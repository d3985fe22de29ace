using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.NewUserContentUnlocker.Configuration;

/// <summary>What a new player finds unlocked.</summary>
public readonly record struct NewUserContentUnlockerConfig(
    IReadOnlyList<string> FeaturedContentCollectionsIds,
    int NumberOfCollectionsUnlockedOnStart) : IConfig;
