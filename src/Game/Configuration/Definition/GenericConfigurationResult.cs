namespace Orvane.Configuration;

/// <summary>A resolved value.</summary>
/// <param name="IsFallbackValue">A built-in value or a fallback variant stands in for the configured one.</param>
public readonly record struct GenericConfigurationResult<T>(T Value, bool IsFallbackValue);
