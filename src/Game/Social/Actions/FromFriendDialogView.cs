/*
 * Shows a friend's picture and name in a popup and passes on its closing. A subclass calls
 * ShowFriend with the friend's data, and AnimParentTransform gives access to the stage.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>A popup with something from a friend on its stage, and the friend as its emblem.</summary>
public abstract class FromFriendDialogView : SocialDialogView
{
    [Field] private Node animParent = null!;
    [Field] private Image avatarImage = null!;
    [Field] private Text friendNameText = null!;
    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [AutoDispose] private OrvaneResource<Sprite>? _avatar;

    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();

    public Node AnimParentTransform => animParent;

    protected void ShowFriend(string avatarId, string friendName)
    {
        // Held in a field that is disposed with the view, so that the sprite's resource is kept
        // while the image shows it.
        _avatar = UsingObjectScope(() => _avatarsProvider.GetAvatar(avatarId));
        avatarImage.Sprite = _avatar.Resource;
        friendNameText.Content = friendName;
        // Bound to the event object of this moment: one assigned to OnCloseButtonClicked later is
        // not invoked by it.
        ReportClosing(OnCloseButtonClicked.Invoke);
    }
}
