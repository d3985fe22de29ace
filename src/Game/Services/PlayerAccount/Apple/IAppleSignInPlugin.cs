namespace Orvane.Services;

public enum AppleCredentialState { Revoked, Authorized, NotFound, Transferred }

public enum AppleAuthorizationErrorCode { Unknown, Canceled, InvalidResponse, NotHandled, Failed }

public sealed record AppleError(AppleAuthorizationErrorCode Code, string Text)
{
    public override string ToString() => Text;
}

/// <summary>The system's way to sign in with an Apple id.</summary>
public interface IAppleSignInPlugin
{
    bool IsCurrentPlatformSupported { get; }

    IAppleAuthManager CreateManager();
}

/// <summary>Answers on the main thread: a credential's state at any time, all else from within <see cref="Update"/>.</summary>
public interface IAppleAuthManager
{
    /// <summary>Once a frame.</summary>
    void Update();

    void SetCredentialsRevokedCallback(Action<string> onRevoked);

    void GetCredentialState(string userId, Action<AppleCredentialState> onState, Action<AppleError> onError);

    /// <summary>Asks for neither name nor address; success gives the user id.</summary>
    void LoginWithAppleId(Action<string> onSuccess, Action<AppleError> onError);
}
