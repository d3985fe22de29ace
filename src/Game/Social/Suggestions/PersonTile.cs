using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>Behind a tile that shows another player.</summary>
public abstract class PersonTileController : SocialActionController
{
    [Inject] private readonly ISocialAvatarsProvider avatars = null!;
    [AutoDispose] private readonly OrvaneResource<Sprite> avatar;

    protected PersonTileController(OrvaneEventSource accepted, OrvaneEventSource dismissed, Action<string, Sprite?> show, FriendData friend)
        : base(accepted, dismissed)
    {
        avatar = avatars.GetAvatar(friend.AvatarId);
        show(friend.Name, avatar.Resource);
    }
}

/// <summary>A card with another player's picture and name, a button and a cross.</summary>
public abstract class PersonTileView : SocialActionView
{
    [Field] private TileCaption friendName = null!;
    [Field] private Image avatar = null!;
    [Field] private Button acceptButton = null!;
    [Field] private Button skipButton = null!;

    /// <summary>What is said of the player, with room for the name.</summary>
    protected abstract string CaptionTerm { get; }

    public void SetName(string name) => friendName.Show(CaptionTerm, () => name);

    public void SetAvatar(Sprite? sprite) => avatar.Sprite = sprite;

    protected void Initialize(string name, Sprite? sprite, OrvaneEventSource accepted, OrvaneEventSource dismissed)
    {
        SetName(name);
        SetAvatar(sprite);
        acceptButton.Clicked.AddListener(accepted.Invoke);
        skipButton.Clicked.AddListener(dismissed.Invoke);
    }
}
