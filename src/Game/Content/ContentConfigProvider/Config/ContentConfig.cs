using Orvane.Framework.Configuration.Configs;

namespace Orvane.RidevaZazer.Pelmora.Content.ContentConfigProvider.Config;

/// <param name="AesConfigKey">Opens the enciphered catalogue of the library.</param>
public readonly record struct ContentConfig(string AesConfigKey) : IConfig;
