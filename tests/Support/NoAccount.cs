using Orvane.Services;

namespace Orvane.Tests;

/// <summary>For worlds without a backend: the player never gets an account, so nothing is asked in their name.</summary>
public sealed class NoAccount : IPlayerAccountProvider
{
    public PlayerAuthorizationId PlayerId { get; } = new("", "");
    public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();

    public static void Install() => Orl.AddInterface<IPlayerAccountProvider>(new NoAccount());
}
