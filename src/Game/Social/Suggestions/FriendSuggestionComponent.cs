/*
 * Builds the suggestion tile: Create spawns the view from its resource path and wraps it in a
 * controller. The controller passes the view's two event sources and its Initialize method to
 * PersonTileController, whose constructor fetches the avatar and calls Initialize straight away.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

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

public sealed class FriendSuggestionController(IFriendSuggestionView view, FriendData friend)
    : PersonTileController(view.OnAddFriendClicked, view.OnDismissClicked, view.Initialize, friend);

public interface IFriendSuggestionView
{
    OrvaneEventSource OnAddFriendClicked { get; set; }
    OrvaneEventSource OnDismissClicked { get; set; }

    void Initialize(string name, Sprite? sprite);
}

public sealed class FriendSuggestionView : PersonTileView, IFriendSuggestionView
{
    public OrvaneEventSource OnAddFriendClicked { get; set; } = new();
    public OrvaneEventSource OnDismissClicked { get; set; } = new();
    protected override string CaptionTerm => "SocialTab/ACTION_SUGGESTED_INVITATION_TITLE";

    /// <summary>
    /// Ties the two buttons to the sources that the properties hold at this moment. Listeners are
    /// added on each call, so a view is initialized once.
    /// </summary>
    public void Initialize(string name, Sprite? sprite) => Initialize(name, sprite, OnAddFriendClicked, OnDismissClicked);
}
