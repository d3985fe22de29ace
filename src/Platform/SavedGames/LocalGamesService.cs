using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>An account that is always signed in, with its saved games in files.</summary>
[AutoRegister]
public sealed class LocalGamesService : OrvaneObject, IGamesService
{
    // The device's own id, a credential too, cannot be told from it.
    public string UserId => Convert.ToHexStringLower(SHA256.HashData($"games {Device.Id}".ToBytes())[..16]);

    public void Authenticate(Action<SignInStatus> onEnded) => Async.RunAfterFrame(() => onEnded(SignInStatus.Success));

    public void OpenWithAutomaticConflictResolution(string snapshotName, Action<ISnapshot?> onOpened) => Async.RunAfterFrame(() =>
        onOpened(Files.IsPlainSegment(snapshotName) ? new Snapshot(this, PhoneFiles.PathOf(Path.Combine("saved-games", snapshotName))) : null));

    private sealed class Snapshot(LocalGamesService service, string file) : ISnapshot
    {
        public void Read(Action<byte[]?> onRead) => service.Async.RunAfterFrame(() =>
        {
            byte[]? bytes = null;
            PhoneFiles.Try(() => bytes = File.Exists(file) ? File.ReadAllBytes(file) : []);
            onRead(bytes);
        });

        public void Commit(byte[] bytes, string description, Action<bool> onCommitted) => service.Async.RunAfterFrame(() =>
        {
            var wasWritten = false;
            PhoneFiles.Try(() =>
            {
                Files.Write(file, bytes, isPrivate: true);
                wasWritten = true;
                Files.Write(file + ".txt", description);
            });
            onCommitted(wasWritten);
        });
    }
}
