using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>One account in the sign-in popup, with the one of its four buttons that fits its status.</summary>
public sealed class CloudAccountRow : Behaviour
{
    /// <summary>"Sign in" takes the place of "Sign out" at once, and the second half of a double click would hit it.</summary>
    private const double DoubleClickSeconds = 0.4;

    [Field] private Button signIn = null!;
    [Field] private Button signOut = null!;
    [Field] private Node transition = null!;
    [Field] private Button tryAgain = null!;

    /// <summary>Tells what the row is for, while nobody is signed in.</summary>
    [Field] private Node kind = null!;

    [Field] private Text account = null!;
    private double deafUntil;

    public void Connect(Action onSignIn, Action onSignOut)
    {
        signIn.Clicked.AddListener(() => Click(onSignIn));
        tryAgain.Clicked.AddListener(() => Click(onSignIn));
        signOut.Clicked.AddListener(() => Click(onSignOut));
    }

    /// <param name="name">As whom the player is signed in, if that is known.</param>
    public void Show(LoginStatus status, string? name)
    {
        var isSignedIn = status is LoginStatus.SignIn or LoginStatus.CloudSaved;
        account.Content = isSignedIn ? name ?? "" : "";
        kind.SetActive(account.Content.Length == 0);
        signIn.Node.SetActive(status is LoginStatus.SignOut or LoginStatus.NoConnection);
        signOut.Node.SetActive(isSignedIn);
        transition.SetActive(status == LoginStatus.SignInTransition);
        tryAgain.Node.SetActive(status is LoginStatus.SignInFailed or LoginStatus.TryAgainTransition);
    }

    public void SetAvailable(bool isAvailable) => signIn.IsInteractable = signOut.IsInteractable = tryAgain.IsInteractable = isAvailable;

    private void Click(Action action)
    {
        if (GameTime.UnscaledNow < deafUntil) return;

        deafUntil = GameTime.UnscaledNow + DoubleClickSeconds;
        action();
    }
}
