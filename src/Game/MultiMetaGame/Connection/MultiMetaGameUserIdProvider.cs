using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Who the player is to the journey's backend.</summary>
public interface IMultiMetaGameUserIdProvider
{
    OrvaneEventSource OnPlayerAccountChanged { get; set; }

    /// <summary>Its texts are empty until the installation has an account.</summary>
    PlayerAuthorizationId GetAccountId();
}

[AutoRegister]
public sealed class MultiMetaGameUserIdProvider : OrvaneObject, IMultiMetaGameUserIdProvider
{
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;

    public MultiMetaGameUserIdProvider() => _playerAccountProvider.OnPlayerAccountChanged += CreateHandler(OnPlayerAccountChanged);

    public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();

    public PlayerAuthorizationId GetAccountId() => _playerAccountProvider.PlayerId;
}
