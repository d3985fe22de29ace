using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct AppSetIdConfig(bool IsDummyAdapter) : IConfig;
