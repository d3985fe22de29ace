/*
 * Opens a popup with a suggested friend and turns the player's answer into one task result.
 * Creating the component opens the view and builds its controller; Show then fills in name and
 * picture and returns a task that ends with the first answer. The add button, the back button and
 * the disposal of the view raise events that lead to the controller's Resolve. Neither answer
 * closes the popup: that happens when the owner disposes the component.
 */
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

public enum FriendSuggestionPopupResult
{
    AddFriendTapped = 0,
    Dismissed = 1,
}

public interface IFriendSuggestionPopupComponent : IDisposable
{
    IFriendSuggestionPopupController Controller { get; }
}

/// <summary>Introduces somebody who could be a friend. Its popup is open for as long as the component lives.</summary>
[AutoRegisterComponent]
public sealed class FriendSuggestionPopupComponent : OrvaneComponent, IFriendSuggestionPopupComponent
{
    private readonly IFriendSuggestionPopupView view;

    public FriendSuggestionPopupComponent()
    {
        view = GetDependency<IViewPopupProvider>().GetPopupSync<IFriendSuggestionPopupView>()
            ?? throw new InvalidOperationException("The popup with the suggested friend could not be opened.");
        Controller = new FriendSuggestionPopupController(view);
    }

    [AutoDispose] public IFriendSuggestionPopupController Controller { get; }

    protected override void OnDispose()
    {
        view.Close();
        base.OnDispose();
    }
}

public interface IFriendSuggestionPopupController : IDisposable
{
    Task<FriendSuggestionPopupResult> Show(FriendData candidate);
}

public sealed class FriendSuggestionPopupController : OrvaneObject, IFriendSuggestionPopupController
{
    [Inject] private readonly ISocialAvatarsProvider avatars = null!;
    private readonly IFriendSuggestionPopupView view;
    private readonly AsyncTrigger<FriendSuggestionPopupResult> result = new();
    [AutoDispose] private OrvaneResource<Sprite>? avatar;

    public FriendSuggestionPopupController(IFriendSuggestionPopupView view)
    {
        this.view = view;
        view.OnAddFriendClicked += CreateHandler(() => Resolve(FriendSuggestionPopupResult.AddFriendTapped));
        view.OnDismissed += CreateHandler(() => Resolve(FriendSuggestionPopupResult.Dismissed));
    }

    public Task<FriendSuggestionPopupResult> Show(FriendData candidate)
    {
        // Kept in a field because the sprite has to outlive this method; AutoDispose releases it
        // with the controller. Show is meant for one call: a second would wait on the same trigger
        // and replace the avatar held for disposal.
        avatar = avatars.GetAvatar(candidate.AvatarId);
        view.Initialize(candidate.Name, avatar.Resource);
        return Async.WaitFor(result);
    }

    private void Resolve(FriendSuggestionPopupResult answer)
    {
        // Closing the popup after a tap on the add button can raise OnDismissed as well; this
        // check keeps that second answer out of the trigger.
        if (!result.WasTriggered) result.Invoke(answer);
    }
}

public interface IFriendSuggestionPopupView
{
    OrvaneEventSource OnAddFriendClicked { get; set; }

    /// <summary>Raised once, at the latest when the popup goes.</summary>
    OrvaneEventSource OnDismissed { get; set; }

    void Initialize(string nickname, Sprite? avatar);
    void Close();
}

[AutoRegisterPopupView(nameof(PopupType.FriendSuggestionPopup))]
public sealed class FriendSuggestionPopupView : GenericUiDocumentPopup, IFriendSuggestionPopupView
{
    private Element? avatarElement;
    private Element? nicknameLabel;
    private bool dismissedFired;

    public OrvaneEventSource OnAddFriendClicked { get; set; } = new();
    public OrvaneEventSource OnDismissed { get; set; } = new();

    public void Initialize(string nickname, Sprite? avatar)
    {
        if (nicknameLabel is not null) (nicknameLabel.HasMarkup, nicknameLabel.Text) = (false, nickname);
        if (avatarElement is not null && avatar != null) avatarElement.Style.BackgroundImage = avatar;
    }

    public void Close() => ClosePopup();

    protected override void Initialize()
    {
        (avatarElement, nicknameLabel) = (Root.Find("avatar"), Root.Find("nickname"));
        Root.Find("add-friend-button")?.Clicked.AddListener(() => OnAddFriendClicked.Invoke());
    }

    protected override void OnBackButton() => FireDismissedOnce();

    protected override void OnFullyClosed() { }

    protected override void OnDispose()
    {
        // Ends the wait in Show when the view goes without an answer; without it the awaiting
        // caller could hang.
        FireDismissedOnce();
        base.OnDispose();
    }

    private void FireDismissedOnce()
    {
        if (dismissedFired) return;

        // Set before Invoke, so a handler that disposes the view and so comes back here finds the
        // flag and stops.
        dismissedFired = true;
        OnDismissed.Invoke();
    }
}
