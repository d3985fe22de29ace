/*
 * Builds the tile that offers to add somebody back. Create spawns the view and constructs a
 * controller, whose base PersonTileController fetches the avatar and calls the view's Initialize
 * from its constructor. A tap on either button then reaches the controller through the view's two
 * event sources.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Social;

public interface ISocialInviteBackComponent : ISocialActionComponent
{
    void Create(Node parent, FriendData friend);
}

/// <summary>The tile with somebody who has added the player.</summary>
[AutoRegisterComponent]
public sealed class SocialInviteBackComponent : SocialActionComponent, ISocialInviteBackComponent
{
    /// <summary>
    /// Spawns a new view and replaces Controller on each call, so the use case calls it once,
    /// before Offer.
    /// </summary>
    public void Create(Node parent, FriendData friend) =>
        Controller = new InviteSuggestionController(Spawn<IInviteBackView>("Social/SocialInviteSuggestion", parent), friend);
}

public sealed class InviteSuggestionController(IInviteBackView view, FriendData friend)
    : PersonTileController(view.OnAcceptInvitation, view.OnSkipButton, view.Initialize, friend);

public interface IInviteBackView
{
    OrvaneEventSource OnAcceptInvitation { get; set; }
    OrvaneEventSource OnSkipButton { get; set; }

    void Initialize(string name, Sprite? sprite);
    void SetName(string name);
    void SetAvatar(Sprite? sprite);
    void Hide();
}

public sealed class InviteBackView : PersonTileView, IInviteBackView
{
    public OrvaneEventSource OnAcceptInvitation { get; set; } = new();
    public OrvaneEventSource OnSkipButton { get; set; } = new();
    protected override string CaptionTerm => "SocialTab/ACTION_RECEIVED_INVITATION_TITLE";

    public void Initialize(string name, Sprite? sprite) => Initialize(name, sprite, OnAcceptInvitation, OnSkipButton);
}
