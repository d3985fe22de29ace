/*
 * Gathers the backend's address, key and game details, and decides whether the editor's file
 * replaces the backend.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct CredentialsBinderConfig(
    bool UseEditorConfig,
    string ServerUrl,
    string ApiKey,
    string GameId,
    string PlatformString) : IConfig;

public sealed class CredentialsBinder(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string ENV_KEY = "PLAYER_ACCOUNT";

    /// <summary>
    /// The address must end in a slash, because requests append names such as create_player_id
    /// directly.
    /// </summary>
    public override IConfig GetConfig() => new CredentialsBinderConfig(
        UseEditorConfig: Platform.IsEditor && !Environment.IsEnvironmentSimulated,
        Environment.GetHost(ENV_KEY) + "/api/v1/player_account/",
        Environment.GetApiKey(ENV_KEY),
        Application.AppID,
        Platform.PlatformName);
}
