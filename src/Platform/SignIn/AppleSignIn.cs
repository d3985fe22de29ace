using Orvane.Services;

namespace Orvane.Platform;

/// <summary>The sign-in that --sign-in apple offers. A file "apple-revoked" in the game's folder takes its permission back.</summary>
[AutoRegister]
public class AppleSignIn : OrvaneObject, IAppleSignInPlugin
{
    public bool IsCurrentPlatformSupported => true;

    public IAppleAuthManager CreateManager() => new Manager();

    private sealed class Manager : IAppleAuthManager
    {
        private const int UpdatesBetweenLooks = 120;

        private readonly string revocation = PhoneFiles.PathOf("apple-revoked");
        private readonly Queue<Action> answers = [];
        private Action<string>? onRevoked;
        private int updates;

        public void Update()
        {
            while (answers.TryDequeue(out var answer)) answer();
            if (++updates % UpdatesBetweenLooks == 0 && TakeRevocation()) onRevoked?.Invoke("by the phone's owner");
        }

        public void SetCredentialsRevokedCallback(Action<string> onRevoked) => this.onRevoked = onRevoked;

        public void GetCredentialState(string userId, Action<AppleCredentialState> onState, Action<AppleError> onError) =>
            onState(TakeRevocation() ? AppleCredentialState.Revoked : AppleCredentialState.Authorized);

        public void LoginWithAppleId(Action<string> onSuccess, Action<AppleError> onError) => AccountSheet.Ask(LoginType.Native, choice =>
        {
            answers.Enqueue(() =>
            {
                if (choice.Account is { } account) onSuccess(AccountSheet.IdOf("apple", account));
                else onError(new AppleError(choice.HasFailed ? AppleAuthorizationErrorCode.Failed : AppleAuthorizationErrorCode.Canceled, "No account was chosen."));
            });
            return Task.CompletedTask;
        });

        private bool TakeRevocation()
        {
            if (!File.Exists(revocation)) return false;

            PhoneFiles.Try(() => File.Delete(revocation));
            return true;
        }
    }
}
