/*
 * Defines the kinds of credential, pairs a credential with its player, and translates kinds to and
 * from the names used in the backend's JSON. Requests call GetCredentialType when writing a body
 * and ParseCredentialType when reading an answer. A new kind needs an entry in both switches to
 * make the round trip.
 */
namespace Orvane.Services;

/// <summary>What a player can be known by.</summary>
public enum PlayerCredentialType
{
    /// <summary>
    /// The editor's binder writes these numbers to its file, so changing one would give stored
    /// bindings another type.
    /// </summary>
    DeviceId = 0,
    /// <summary>
    /// Has no name in PlayerCredentialTypeHelper, so it is written as "unknown".
    /// </summary>
    CloudPersistentUserId = 1,
    NativeCloudToken = 2,
    AppleId = 3,
    GoogleId = 4,
    FacebookId = 5,
    AppSetId = 6,
    UserId = 7,
}

public readonly struct CredentialWithType(PlayerCredentialType type, string id)
{
    public PlayerCredentialType Type { get; } = type;

    /// <summary>A secret: the backend gives the player's credential to whoever knows it.</summary>
    public string Id { get; } = id;
}

/// <summary>A credential and the player whom it is bound to.</summary>
public sealed class PlayerCredentialAssociation(PlayerCredentialType credentialType, string credentialToken, PlayerAuthorizationId authorizationId)
{
    public PlayerCredentialType CredentialType { get; } = credentialType;

    /// <summary>The credential's identifier; empty when the backend has told of the association.</summary>
    public string CredentialToken { get; } = credentialToken;

    public PlayerAuthorizationId AuthorizationId { get; } = authorizationId;
}

/// <summary>The backend's names of the credential types.</summary>
public static class PlayerCredentialTypeHelper
{
    private const string DeviceId = "device_id";
    private const string NativeCloudToken = "native_cloud_token";
    private const string AppleId = "apple_id";
    private const string GoogleId = "google_id";
    private const string FacebookId = "facebook_id";
    private const string AppSetId = "app_set_id";
    /// <summary>
    /// Names a type of credential. The body builder uses the same text as a field name for the
    /// player's id, which is a separate use.
    /// </summary>
    private const string UserId = "player_id";
    private const string Unknown = "unknown";

    public static string GetCredentialType(PlayerCredentialType type) => type switch
    {
        PlayerCredentialType.DeviceId => DeviceId,
        PlayerCredentialType.NativeCloudToken => NativeCloudToken,
        PlayerCredentialType.AppleId => AppleId,
        PlayerCredentialType.GoogleId => GoogleId,
        PlayerCredentialType.FacebookId => FacebookId,
        PlayerCredentialType.AppSetId => AppSetId,
        PlayerCredentialType.UserId => UserId,
        _ => Unknown,
    };

    /// <summary>
    /// Stricter than the other direction: even "unknown" is rejected. GetPlayerIdsRequest does not
    /// catch the exception, so one unlisted name ends the whole lookup.
    /// </summary>
    public static PlayerCredentialType ParseCredentialType(string name) => name switch
    {
        DeviceId => PlayerCredentialType.DeviceId,
        NativeCloudToken => PlayerCredentialType.NativeCloudToken,
        AppleId => PlayerCredentialType.AppleId,
        GoogleId => PlayerCredentialType.GoogleId,
        FacebookId => PlayerCredentialType.FacebookId,
        AppSetId => PlayerCredentialType.AppSetId,
        UserId => PlayerCredentialType.UserId,
        _ => throw new FormatException("Unknown credential type: " + name),
    };
}
