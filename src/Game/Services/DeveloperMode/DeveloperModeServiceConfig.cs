namespace Orvane.Services;

/// <param name="ForceDebugMode">None: nobody has ever switched the developer mode.</param>
public readonly record struct DeveloperModeServiceConfig(
    bool? ForceDebugMode,
    bool IsDebugConsoleEnable,
    Optional<string> DeveloperApiKey,
    bool IsDiamondGameplay) : IConfig;
