namespace Orvane.Services;

/// <summary>Knows as whom the player has signed in, in the player's own words.</summary>
public interface IAccountNames
{
    /// <summary>The name of the last sign-in; none when it is not known.</summary>
    string? Of(LoginType type);
}
