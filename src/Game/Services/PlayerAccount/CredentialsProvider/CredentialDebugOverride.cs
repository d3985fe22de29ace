/*
 * Lets one credential's identifier be replaced while its sign-in state stays real.
 * CredentialsProviderBuilder asks the override about each type and, on true, wraps that source in
 * the proxy. The version here answers false, which leaves the sources unwrapped.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Services;

/// <summary>Lets a developer pass for somebody else.</summary>
public interface ICredentialDebugOverride : IDisposable
{
    bool GetCredentialOverride(PlayerCredentialType type, [NotNullWhen(true)] out string? id);
}

/// <summary>Leaves every credential as it is.</summary>
[AutoRegisterUseCase]
public class NoCredentialOverride : OrvaneUseCase, ICredentialDebugOverride
{
    public bool GetCredentialOverride(PlayerCredentialType type, [NotNullWhen(true)] out string? id)
    {
        id = null;
        return false;
    }
}

/// <summary>Is signed in when its source is, under another identifier.</summary>
public class AuthInfoDebugOverrideProxy(SpecificAuthProvider source, string userIdOverride) : OrvaneObject, IAuthInfoProvider
{
    /// <summary>
    /// The proxy takes over the source and disposes it, since the wrapped entry replaces it in the
    /// provider list.
    /// </summary>
    [AutoDispose] private readonly SpecificAuthProvider _sourceProvider = source;
    private readonly string _userIdOverride = userIdOverride;

    public OrvaneEventSource<bool> OnSigningStatusChanged
    {
        get => _sourceProvider.Provider.OnSigningStatusChanged;
        set => _sourceProvider.Provider.OnSigningStatusChanged = value;
    }

    /// <summary>
    /// Only the presence of the source's identifier matters; its value is dropped.
    /// </summary>
    public Optional<string> GetAuthorizedUserId() => new(_sourceProvider.Provider.GetAuthorizedUserId().HasValue ? _userIdOverride : null);
}
