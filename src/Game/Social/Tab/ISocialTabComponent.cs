using Orvane.UI;

namespace Orvane.Social;

/// <summary>The friends' tab of the menu: the player's profile above the feed and the list of friends.</summary>
public interface ISocialTabComponent : ITabComponent
{
    OrvaneEventSource<bool> OnActivityChanged { get; set; }
    ISocialProfileScreenController ProfileController { get; }
    ISocialFriendsScreenController FriendsController { get; }
    IParentingController SocialActionsParentingController { get; }
    bool IsActive { get; }

    void RunLoadingScreen();
    void HideLoadingScreen();
}
