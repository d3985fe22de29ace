/*
 * Immutable setting that says whether a dummy adapter is used, false by default.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.AppSetId.Config;

public readonly record struct AppSetIdConfig(bool IsDummyAdapter) : IConfig;
