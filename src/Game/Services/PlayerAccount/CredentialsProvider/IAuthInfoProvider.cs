namespace Orvane.Services;

/// <summary>One source of a credential.</summary>
public interface IAuthInfoProvider : IDisposable
{
    /// <summary>Also when only the identifier has changed; true while signed in.</summary>
    OrvaneEventSource<bool> OnSigningStatusChanged { get; set; }

    Optional<string> GetAuthorizedUserId();
}

/// <summary>A source, and the type of the credential that it gives.</summary>
public class SpecificAuthProvider(IAuthInfoProvider provider, PlayerCredentialType type) : OrvaneObject
{
    [AutoDispose] public IAuthInfoProvider Provider { get; } = provider;

    public PlayerCredentialType Type { get; } = type;
}

public class DeviceIdAuthProvider : OrvaneObject, IAuthInfoProvider
{
    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public Optional<string> GetAuthorizedUserId() => new(new DeviceMethods().GetDeviceID());
}

/// <summary>The id in the player's record, which changes when another record takes its place.</summary>
public class UserIdAuthProvider : OrvaneObject, IAuthInfoProvider
{
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    private string _cachedUserId;

    public UserIdAuthProvider()
    {
        _cachedUserId = _userIdProvider.GetUserId();
        _userIdProvider.OnUserIdChanged += CreateHandler(Reread);
    }

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public Optional<string> GetAuthorizedUserId() => new(_cachedUserId);

    private void Reread()
    {
        var userId = _userIdProvider.GetUserId();
        if (userId == _cachedUserId) return;

        _cachedUserId = userId;
        OnSigningStatusChanged.Invoke(true);
    }
}
