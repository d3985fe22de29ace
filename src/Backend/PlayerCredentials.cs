using System.Buffers.Text;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Orvane.Backend;

/// <summary>The secret with which a player proves who they are. It is kept nowhere: it follows from the player id and a key.</summary>
public static class PlayerCredentials
{
    public static string CredentialOf(this LocalBackendOptions options, string playerId) => options.Seal("PLAYER_CREDENTIALS", playerId);

    /// <summary>Whether the credential is that player's; the time that this takes tells nothing about it.</summary>
    public static bool IsPlayer(this LocalBackendOptions options, [NotNullWhen(true)] string? playerId, string? credential) =>
        !string.IsNullOrEmpty(playerId) && Doorkeeper.AreSame(credential, options.CredentialOf(playerId));

    /// <summary>A digest of the text that only the holder of the named key can make.</summary>
    internal static string Seal(this LocalBackendOptions options, string keyName, string text) =>
        Base64Url.EncodeToString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(options.Keys[keyName]), Encoding.UTF8.GetBytes(text)));
}
