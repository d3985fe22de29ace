namespace Orvane.Content;

/// <param name="AesConfigKey">Opens the enciphered catalogue of the library.</param>
public readonly record struct ContentConfig(string AesConfigKey) : IConfig;
