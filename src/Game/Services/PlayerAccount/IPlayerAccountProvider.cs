namespace Orvane.Services;

/// <summary>A player of the backend, and the secret that proves it.</summary>
public sealed record PlayerAuthorizationId(string Id, string CredentialToken)
{
    // The secret must not get into a log.
    public override string ToString() => Id;
}

/// <summary>Which player of the backend this installation is.</summary>
public interface IPlayerAccountProvider
{
    /// <summary>Its texts are empty until there is a player.</summary>
    PlayerAuthorizationId PlayerId { get; }

    OrvaneEventSource OnPlayerAccountChanged { get; set; }
}
