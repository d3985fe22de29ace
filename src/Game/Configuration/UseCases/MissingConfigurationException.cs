namespace Orvane.Framework.Configuration.UseCases;

public sealed class MissingConfigurationException(string key)
    : InvalidOperationException($"Missing configuration for key: {key}");
