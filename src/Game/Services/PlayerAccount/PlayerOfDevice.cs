using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Who played last on this device, in whichever game: so a game that starts for the first time has the same player, also where the backend knows nobody.</summary>
internal static class PlayerOfDevice
{
    private const string Note = "player";

    public static PlayerAuthorizationId? Read() =>
        DeviceNotes.Read(Note)?.Split('\n') is [{ Length: > 0 } id, { Length: > 0 } credential] ? new(id, credential) : null;

    public static void Keep(PlayerAuthorizationId player) => DeviceNotes.Write(Note, $"{player.Id}\n{player.CredentialToken}", isPrivate: true);

    public static void Forget() => DeviceNotes.Write(Note, "");
}
