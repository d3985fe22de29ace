using Orvane.Framework.Configuration.Configs;

namespace Orvane.RidevaZazer.Pelmora.Content.ContentAPI.Config;

/// <param name="IsPremiumContentAvailable">Collections that are marked as premium belong to this build's library.</param>
public readonly record struct ContentAPIConfig(bool IsPremiumContentAvailable) : IConfig;
