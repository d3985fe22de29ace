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
    private double deafUntil;

    public void Connect(Action onSignIn, Action onSignOut)
    {
        signIn.Clicked.AddListener(() => Click(onSignIn));
        tryAgain.Clicked.AddListener(() => Click(onSignIn));
        signOut.Clicked.AddListener(() => Click(onSignOut));
    }

    public void Show(LoginStatus status)
    {
        signIn.Node.SetActive(status is LoginStatus.SignOut or LoginStatus.NoConnection);
        signOut.Node.SetActive(status is LoginStatus.SignIn or LoginStatus.CloudSaved);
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
