namespace Orvane.Framework;

/// <summary>Whether the player is signed in, with whichever provider.</summary>
public interface IUserRequestAuth
{
    OrvaneEventSource<bool> OnSigningStatusChanged { get; set; }
    bool IsSignedIn { get; }
    bool WasEverSignedIn { get; }
}
