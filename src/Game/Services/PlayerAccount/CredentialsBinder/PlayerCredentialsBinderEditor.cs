/*
 * Stands in for the backend with a list in memory that mirrors a text file. The constructor loads
 * the file, lookups search the list, and each change rewrites the file in full. A binding is
 * recognised by type and identifier together, so the same text under two types makes two bindings.
 * Tasks are returned already completed, as nothing here waits.
 */
using System.Globalization;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Keeps the bindings in a file, for developers without a backend. Its players have no credential.</summary>
public class PlayerCredentialsBinderEditor : OrvaneObject, IPlayerCredentialsBinder, IPlayerCredentialsResetter
{
    private const string BinderDBFileName = "PlayerCredentialsBinder.dat";

    private readonly List<PlayerCredentialAssociation> _playerCredentialAssociations = [];
    private readonly StorageDirectoriesProvider _storageDirectoriesProvider = new();

    public PlayerCredentialsBinderEditor() => Load();

    private string FilePath => Path.Combine(_storageDirectoriesProvider.ProvideBackendStorageDirectory(), BinderDBFileName);

    /// <summary>
    /// Returns each binding that matches at least one of the credentials, so two credentials of one
    /// player give that player twice. No match gives an empty list.
    /// </summary>
    public Task<List<PlayerCredentialAssociation>> GetPlayerIds(List<CredentialWithType> credentials) =>
        Task.FromResult(_playerCredentialAssociations.FindAll(association => credentials.Exists(credential => IsOf(association, credential))));

    public Task<PlayerAuthorizationId> CreatePlayer(List<CredentialWithType> credentials)
    {
        // A new GUID serves as the player's id, and the credential stays empty.
        var player = new PlayerAuthorizationId(Guid.NewGuid().ToString(), "");
        _playerCredentialAssociations.AddRange(credentials.Select(credential => new PlayerCredentialAssociation(credential.Type, credential.Id, player)));
        Store();
        return Task.FromResult(player);
    }

    public Task<bool> UpdatePlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        foreach (var credential in credentials)
        {
            var bound = new PlayerCredentialAssociation(credential.Type, credential.Id, player);
            // FindIndex gives -1 when the credential is not bound yet. A bound one is overwritten
            // in place, so it moves to the new player instead of belonging to both.
            var place = _playerCredentialAssociations.FindIndex(association => IsOf(association, credential));
            if (place >= 0) _playerCredentialAssociations[place] = bound;
            else _playerCredentialAssociations.Add(bound);
        }

        // Written once, after all credentials are in place.
        Store();
        return Task.FromResult(true);
    }

    public Task<bool> IsRefused(PlayerAuthorizationId player) => Task.FromResult(false);

    /// <summary>Forgets all bindings, whichever are named.</summary>
    public Task<bool> UnbindPlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        _playerCredentialAssociations.Clear();
        Store();
        return Task.FromResult(true);
    }

    private static bool IsOf(PlayerCredentialAssociation association, CredentialWithType credential) =>
        association.CredentialType == credential.Type && association.CredentialToken == credential.Id;

    private void Load()
    {
        // Without a file, as on a first run, the list stays empty.
        if (!File.Exists(FilePath)) return;

        foreach (var line in File.ReadAllText(FilePath).Split('\n'))
        {
            // Takes only lines of exactly three parts with a whole number first. This also skips
            // the empty piece that follows the last line break.
            if (line.Split(';') is not [var typeText, var id, var player] || !int.TryParse(typeText, CultureInfo.InvariantCulture, out var type)) continue;

            var credential = new CredentialWithType((PlayerCredentialType)type, id);
            // The later line wins: after 0;a;p1 and then 0;a;p2, only p2 is bound to a.
            // CreatePlayer appends without searching, so the file can hold such pairs.
            _playerCredentialAssociations.RemoveAll(association => IsOf(association, credential));
            _playerCredentialAssociations.Add(new PlayerCredentialAssociation(credential.Type, id, new PlayerAuthorizationId(player, "")));
        }
    }

    /// <summary>
    /// An Apple id abc bound to player p1 becomes 3;abc;p1. Load splits at semicolons and line
    /// breaks, so neither identifier may contain them.
    /// </summary>
    private void Store() => Files.Write(FilePath, string.Concat(_playerCredentialAssociations.Select(association =>
        $"{(int)association.CredentialType};{association.CredentialToken};{association.AuthorizationId.Id}\n")));
}
