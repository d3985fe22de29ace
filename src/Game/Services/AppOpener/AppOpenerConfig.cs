namespace Orvane.Services;

public readonly record struct AppOpenerConfig(AdapterPlatform AdapterPlatform, string AppId) : IConfig;

public enum AdapterPlatform
{
    Editor = 0,
    Android = 1,
    iOS = 2,
}
