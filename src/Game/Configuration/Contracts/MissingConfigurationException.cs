/*
 * Names the missing key in its message; handlers of InvalidOperationException catch it too.
 */
namespace Orvane.Configuration;

public sealed class MissingConfigurationException(string key)
    : InvalidOperationException($"Missing configuration for key: {key}");
