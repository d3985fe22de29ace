/*
 * Immutable setting that pairs a switch with a Url, null by default.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Attribution.Config;

public readonly record struct AttributionInfoAdServiceProviderConfig(bool IsEnabled, string Url) : IConfig;
