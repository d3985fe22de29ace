using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>Shows a collection that a friend has given.</summary>
public interface IShowCouponClaimedDialog : IDisposable
{
    Task ShowClaimedDialog(string categoryId, Optional<string> friendName, Optional<string> friendAvatarId);
}

/// <inheritdoc cref="IShowCouponClaimedDialog"/>
[AutoRegisterUseCase]
public sealed class ShowCouponClaimedDialog : OrvaneUseCase, IShowCouponClaimedDialog
{
    public async Task ShowClaimedDialog(string categoryId, Optional<string> friendName, Optional<string> friendAvatarId)
    {
        // An id that matches no collection ends the call without a dialog: the task completes
        // normally and only the log tells. Callers cannot see the difference, so a stored claim
        // then still counts as shown.
        if (GetCollectionById(categoryId) is not { } collection)
        {
            OVL.Error($"[ShowCouponClaimedDialog] Collection not found for reward ID: {categoryId}. Cannot show claim dialog.");
            return;
        }

        using var dialog = UsingObjectScope(CreateComponent<ISocialCouponClaimComponent>);
        // Awaited so that the dialog lives until the player confirms; returning the task would
        // dispose it at once.
        await Async.WaitFor(dialog.Controller.Show(collection, friendName, friendAvatarId));
    }

    /// <summary>
    /// Uses the same lookup as the claim, so a hidden collection that could be claimed can also be
    /// shown.
    /// </summary>
    private IUnlockableContentCollection? GetCollectionById(string id) => GetDependency<IUserState>().FindGiftableCollection(id);
}

public interface ISocialCouponClaimComponent : IDisposable
{
    ISocialCouponClaimController Controller { get; }
}

[AutoRegisterComponent]
public sealed class SocialCouponClaimComponent : SocialDialogComponent, ISocialCouponClaimComponent
{
    public SocialCouponClaimComponent() => Controller = new SocialCouponClaimController(Open<ISocialCouponClaimView>());

    [AutoDispose] public ISocialCouponClaimController Controller { get; }
}

public interface ISocialCouponClaimController : IDisposable
{
    /// <summary>Ends when the player confirms.</summary>
    Task Show(IUnlockableContentCollection collection, Optional<string> friendName, Optional<string> friendAvatarId);
}

public sealed class SocialCouponClaimController(ISocialCouponClaimView view) : OrvaneObject, ISocialCouponClaimController
{
    public Task Show(IUnlockableContentCollection collection, Optional<string> friendName, Optional<string> friendAvatarId)
    {
        // Both calls come before the wait, so the collection and the friend are set when the
        // player can confirm.
        view.TryLoadCollectionImage(collection);
        view.SetFriendData(friendName, friendAvatarId);
        return Async.WaitFor(view.OnConfirm);
    }
}

public interface ISocialCouponClaimView : IDisposable
{
    OrvaneEventSource OnConfirm { get; set; }

    void TryLoadCollectionImage(IUnlockableContentCollection collection);

    /// <summary>The friend is shown only with both.</summary>
    void SetFriendData(Optional<string> friendName, Optional<string> friendAvatarId);
}

[AutoRegisterPopupView(nameof(PopupType.SocialCouponClaimDialog))]
public sealed class SocialCouponClaimView : ClaimedCollectionView, ISocialCouponClaimView
{
    [Field] private LayoutElement collectionImageLayoutElement = null!;
    [Field] private Button confirmButton = null!;
    [Field] private Text friendNameText = null!;
    [Field] private Image friendAvatar = null!;
    [Field] private Node friendInfoSection = null!;

    /// <summary>Stands in the friend's place when it is not known who that is.</summary>
    [Field] private Node anonymousSection = null!;

    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    /// <summary>
    /// Kept in a field because the sprite must outlast SetFriendData; it is disposed together with
    /// the view.
    /// </summary>
    [AutoDispose] private OrvaneResource<Sprite>? _avatarResource;

    public void TryLoadCollectionImage(IUnlockableContentCollection collection)
    {
        // The ratio is height to width, so the width is the height divided by it: a height of 300
        // with a ratio of 1.5 would give 200.
        collectionImageLayoutElement.PreferredWidth = collectionImageLayoutElement.PreferredHeight / SocialHelper.PreviewHeightToWidthRatio;
        ShowCollection(collection);
    }

    public void SetFriendData(Optional<string> friendName, Optional<string> friendAvatarId)
    {
        var (name, avatarId) = (friendName.GetValueOrDefault(""), friendAvatarId.GetValueOrDefault(""));
        // A missing value counts as empty. A friend with a name but no avatar id is therefore
        // shown as anonymous, like one who was not found.
        var isKnown = name.Length > 0 && avatarId.Length > 0;
        // Exactly one of the two sections is active after these two lines, whatever was set
        // before.
        friendInfoSection.SetActive(isKnown);
        anonymousSection.SetActive(!isKnown);
        // Returns before the avatar is requested, so no lookup is made with an empty id.
        if (!isKnown) return;

        friendNameText.Content = name;
        _avatarResource = UsingObjectScope(() => _avatarsProvider.GetAvatar(avatarId));
        friendAvatar.Sprite = _avatarResource.Resource;
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Links the button to the base view's OnConfirm; without it the controller's Show would
        // not end on a click.
        confirmButton.Clicked.AddListener(OnConfirmClick);
    }
}
