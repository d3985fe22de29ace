/*
 * Holds the scene nodes of the friends screen and shows or hides them at the controller's word.
 * Initialize turns button clicks into the two events; the Change methods switch the feed, the
 * friends list and the hint for a player without friends. They work independently, except that the
 * state of the feed also sets the height of the hint's picture.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface ISocialFriendsView : IDisposable
{
    OrvaneEventSource OnClearAllNotificationsButtonClicked { get; set; }
    OrvaneEventSource OnAddFriendButtonClicked { get; set; }
    IPullToRefreshView PullToRefresh { get; }
    Node FriendsContainer { get; }
    Node MessagesContainer { get; }

    void Initialize();
    void SetActiveState(bool isActive);

    /// <summary>Of the feed and its header.</summary>
    void ChangeOffersActiveState(bool isActive);

    void ChangeFriendsTileActiveState(bool isActive);

    /// <summary>Of the hint for a player without friends.</summary>
    void ChangeTutorialActiveState(bool isActive);
}

public sealed class FriendsScreenView : OrvaneSceneObject, ISocialFriendsView
{
    private const float PictureHeight = 720;

    // A new player is greeted by a suggestion, and the button under the picture has to stay in sight.
    private const float PictureHeightUnderFeed = 432;

    [Field] private Node messagesHeader = null!;
    [Field] private Node messagesContainer = null!;
    [Field] private Node friendsHeader = null!;
    [Field] private Node friendsContainer = null!;
    [Field] private Button clearAllButton = null!;
    [Field] private Button onAddFriendButton = null!;
    [Field] private Button tutorialAddFriendButton = null!;
    [Field] private Node tutorialHolder = null!;
    [Field] private LayoutElement tutorialPicture = null!;
    [Field] private PullToRefreshView pullToRefreshView = null!;

    public OrvaneEventSource OnClearAllNotificationsButtonClicked { get; set; } = new();
    public OrvaneEventSource OnAddFriendButtonClicked { get; set; } = new();
    public IPullToRefreshView PullToRefresh => pullToRefreshView;
    public Node FriendsContainer => friendsContainer;
    public Node MessagesContainer => messagesContainer;

    /// <summary>
    /// Hides the base member of the same name, so a call through a base-typed reference does not
    /// end up here. Listeners are added on each call; FriendsScreenController calls it once, in its
    /// constructor.
    /// </summary>
    public new void Initialize()
    {
        clearAllButton.Clicked.AddListener(() => OnClearAllNotificationsButtonClicked.Invoke());
        onAddFriendButton.Clicked.AddListener(() => OnAddFriendButtonClicked.Invoke());
        // Both add buttons raise the same event, so the controller needs one subscription for the
        // two.
        tutorialAddFriendButton.Clicked.AddListener(() => OnAddFriendButtonClicked.Invoke());
        pullToRefreshView.Initialize();
    }

    public void SetActiveState(bool isActive) => SocialScreens.Show(this, isActive);

    public void ChangeOffersActiveState(bool isActive)
    {
        messagesHeader.SetActive(isActive);
        messagesContainer.SetActive(isActive);
        // With a feed the picture shrinks from 720 to 432, which frees 288 for the tiles; without
        // one it grows back.
        tutorialPicture.PreferredHeight = isActive ? PictureHeightUnderFeed : PictureHeight;
    }

    public void ChangeFriendsTileActiveState(bool isActive)
    {
        friendsHeader.SetActive(isActive);
        friendsContainer.SetActive(isActive);
    }

    public void ChangeTutorialActiveState(bool isActive) => tutorialHolder.SetActive(isActive);

    protected override void OnDispose()
    {
        // Disposing the view takes its node out of the scene as well; the step is skipped if this
        // object already compares equal to null.
        if (this != null) Node.SafeDestroy();
        base.OnDispose();
    }
}
