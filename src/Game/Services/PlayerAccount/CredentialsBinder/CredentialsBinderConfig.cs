namespace Orvane.Services;

public readonly record struct CredentialsBinderConfig(
    bool UseEditorConfig,
    string ServerUrl,
    string ApiKey,
    string GameId,
    string PlatformString) : IConfig;
