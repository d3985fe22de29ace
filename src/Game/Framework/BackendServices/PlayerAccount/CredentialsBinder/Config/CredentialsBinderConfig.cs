using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.BackendServices.PlayerAccount.CredentialsBinder.Config;

public readonly record struct CredentialsBinderConfig(
    bool UseEditorConfig,
    string ServerUrl,
    string ApiKey,
    string GameId,
    string PlatformString) : IConfig;
