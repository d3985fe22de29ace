using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.Social;

public interface IFriendSuggestionComponent : ISocialActionComponent
{
    void Create(Node parent, FriendData friend);
}

/// <summary>The tile with somebody who could be a friend.</summary>
[AutoRegisterComponent]
public sealed class FriendSuggestionComponent : SocialActionComponent, IFriendSuggestionComponent
{
    public void Create(Node parent, FriendData friend) =>
        Controller = new FriendSuggestionController(Spawn<IFriendSuggestionView>("Social/SocialFriendSuggestion", parent), friend);
}

public sealed class FriendSuggestionController : SocialActionController
{
    [Inject] private readonly ISocialAvatarsProvider avatars = null!;
    [AutoDispose] private readonly OrvaneResource<Sprite> avatar;

    public FriendSuggestionController(IFriendSuggestionView view, FriendData friend) : base(view.OnAddFriendClicked, view.OnDismissClicked)
    {
        avatar = avatars.GetAvatar(friend.AvatarId);
        view.Initialize(friend.Name, avatar.Resource);
    }
}

public interface IFriendSuggestionView
{
    OrvaneEventSource OnAddFriendClicked { get; set; }
    OrvaneEventSource OnDismissClicked { get; set; }

    void Initialize(string name, Sprite? sprite);
}

public sealed class FriendSuggestionView : SocialActionView, IFriendSuggestionView
{
    [Field] private TileCaption friendName = null!;
    [Field] private Image avatar = null!;
    [Field] private Button acceptButton = null!;
    [Field] private Button skipButton = null!;

    public OrvaneEventSource OnAddFriendClicked { get; set; } = new();
    public OrvaneEventSource OnDismissClicked { get; set; } = new();

    public void Initialize(string name, Sprite? sprite)
    {
        friendName.Show(GetDependency<ILocalizationProvider>().GetTranslationSafe("SocialTab/ACTION_SUGGESTED_INVITATION_TITLE"), name);
        avatar.Sprite = sprite;
        acceptButton.Clicked.AddListener(() => OnAddFriendClicked.Invoke());
        skipButton.Clicked.AddListener(() => OnDismissClicked.Invoke());
    }
}
