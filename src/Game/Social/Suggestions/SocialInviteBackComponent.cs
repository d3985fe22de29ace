using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.Social;

public interface ISocialInviteBackComponent : ISocialActionComponent
{
    void Create(Node parent, FriendData friend);
}

/// <summary>The tile with somebody who has added the player.</summary>
[AutoRegisterComponent]
public sealed class SocialInviteBackComponent : SocialActionComponent, ISocialInviteBackComponent
{
    public void Create(Node parent, FriendData friend) =>
        Controller = new InviteSuggestionController(Spawn<IInviteBackView>("Social/SocialInviteSuggestion", parent), friend);
}

public sealed class InviteSuggestionController : SocialActionController
{
    [Inject] private readonly ISocialAvatarsProvider avatars = null!;
    [AutoDispose] private readonly OrvaneResource<Sprite> avatar;

    public InviteSuggestionController(IInviteBackView view, FriendData friend) : base(view.OnAcceptInvitation, view.OnSkipButton)
    {
        avatar = avatars.GetAvatar(friend.AvatarId);
        view.Initialize(friend.Name, avatar.Resource);
    }
}

public interface IInviteBackView
{
    OrvaneEventSource OnAcceptInvitation { get; set; }
    OrvaneEventSource OnSkipButton { get; set; }

    void Initialize(string name, Sprite? sprite);
    void SetName(string name);
    void SetAvatar(Sprite? sprite);
    void Hide();
}

public sealed class InviteBackView : SocialActionView, IInviteBackView
{
    [Field] private TileCaption friendName = null!;
    [Field] private Image avatar = null!;
    [Field] private Button acceptButton = null!;
    [Field] private Button skipButton = null!;

    public OrvaneEventSource OnAcceptInvitation { get; set; } = new();
    public OrvaneEventSource OnSkipButton { get; set; } = new();

    public void Initialize(string name, Sprite? sprite)
    {
        SetName(name);
        SetAvatar(sprite);
        acceptButton.Clicked.AddListener(() => OnAcceptInvitation.Invoke());
        skipButton.Clicked.AddListener(() => OnSkipButton.Invoke());
    }

    public void SetName(string name) =>
        friendName.Show(GetDependency<ILocalizationProvider>().GetTranslationSafe("SocialTab/ACTION_RECEIVED_INVITATION_TITLE"), name);

    public void SetAvatar(Sprite? sprite) => avatar.Sprite = sprite;
}
