/*
 * Collects the credentials that can be read from the sign-in sources now, and merges their change
 * events into one. At start the service has the builder choose the sources and hands the list to
 * CredentialsProvider, which owns and disposes them. Nothing is cached, so listeners call
 * GetPlayerCredentials again after a change.
 */
namespace Orvane.Services;

/// <summary>What this device can prove right now.</summary>
public interface IPlayerCredentialsProvider
{
    OrvaneEventSource OnPlayerCredentialsChanged { get; set; }

    List<CredentialWithType> GetPlayerCredentials();
}

[AutoRegister]
public class CredentialsProviderService : OrvaneService<CredentialsProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IPlayerCredentialsProvider)];

    public override bool ShouldAutoStart => true;

    protected override void OnStart()
    {
        using var builder = new CredentialsProviderBuilder();
        Service = new CredentialsProvider(builder.BuildProviders());
    }
}

/// <inheritdoc cref="IPlayerCredentialsProvider"/>
public class CredentialsProvider : OrvaneObject, IPlayerCredentialsProvider
{
    [AutoDispose] private readonly List<SpecificAuthProvider> _authInfoProviders;

    public CredentialsProvider(List<SpecificAuthProvider> authInfoProviders)
    {
        _authInfoProviders = authInfoProviders;
        // The flag is ignored, because signing in and signing out both change the credentials.
        foreach (var entry in authInfoProviders) entry.Provider.OnSigningStatusChanged += CreateHandler<bool>(_ => OnPlayerCredentialsChanged.Invoke());
    }

    public OrvaneEventSource OnPlayerCredentialsChanged { get; set; } = new();

    public List<CredentialWithType> GetPlayerCredentials()
    {
        List<CredentialWithType> credentials = [];
        // Sources without an identifier, or with an empty one, are left out. The result keeps the
        // order of the sources and may be empty.
        foreach (var entry in _authInfoProviders)
            if (entry.Provider.GetAuthorizedUserId().TryGetValue(out var id) && id.Length > 0) credentials.Add(new(entry.Type, id));
        return credentials;
    }
}
