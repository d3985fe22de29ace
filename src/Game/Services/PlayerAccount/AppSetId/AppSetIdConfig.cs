namespace Orvane.Services;

public readonly record struct AppSetIdConfig(bool IsDummyAdapter) : IConfig;
