namespace Orvane.Social;

/// <summary>Tells the analytics what happens among friends.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class SocialEvents : OrvaneUseCase, IAutoRunUseCase
{
    private const string Category = "Social";
    private const int LongestMessage = 100;

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [Inject] private readonly ISocialClaimMessageCoupon _socialClaimMessageCoupon = null!;
    [Inject] private readonly IGetFriendsCategoryEligibility _getFriendsCategoryEligibility = null!;

    [LogEvent(Category, "SocialStarted", ["userId", "userName", "avatarId", "friendsListCount", "lastReadMessageNumber"])]
    public OrvaneEventSource<string, string, string, int, int> OnSocialStarted { get; set; } = new();

    [LogEvent(Category, "ProfileChanged", ["currentName", "currentAvatarId"])]
    public OrvaneEventSource<string, string> OnProfileChanged { get; set; } = new();

    [LogEvent(Category, "FriendListChanged", ["currentFriendsCount"])]
    public OrvaneEventSource<int> OnFriendListChanged { get; set; } = new();

    [LogEvent(Category, "MessageSent", ["messageType", "recipientFriendId", "message"])]
    public OrvaneEventSource<string, string, string> OnMessageSentAnalytics { get; set; } = new();

    [LogEvent(Category, "MessageDismissed", ["messageId", "message"])]
    public OrvaneEventSource<string, string> OnMessageDismissedAnalytics { get; set; } = new();

    /// <summary>With the number of all that are in the inbox.</summary>
    [LogEvent(Category, "NewMessagesReceived", ["messageCount"])]
    public OrvaneEventSource<int> OnNewMessagesReceived { get; set; } = new();

    [LogEvent(Category, "ProfileDeleted")]
    public OrvaneEventSource OnProfileDeleted { get; set; } = new();

    [LogEvent(Category, "OnSocialProfileIdChanged", ["old", "new"])]
    public OrvaneEventSource<string, string> OnSocialProfileIdChanged { get; set; } = new();

    [LogEvent(Category, "CouponClaimSucceeded", ["couponCode", "rewardId", "source"])]
    public OrvaneEventSource<string, string, string> OnCouponClaimSucceeded { get; set; } = new();

    [LogEvent(Category, "CouponClaimFailed", ["couponCode", "claimResult", "source"])]
    public OrvaneEventSource<string, string, string> OnCouponClaimFailed { get; set; } = new();

    [LogEvent(Category, "FriendsCategoryEligibilityChecked", ["collectionId", "friendsWithCollection", "totalFriends"])]
    public OrvaneEventSource<string, int, int> OnFriendsCategoryEligibilityChecked { get; set; } = new();

    public static string GetTruncatedMessage(string? text) => text?.Length > LongestMessage ? "longMessage" : text ?? "";

    public Task Run()
    {
        _playerProfile.OnProfileUpdated += CreateHandler(ReportProfile);
        _playerProfile.OnFriendsListChanged += CreateHandler(ReportFriends);
        _playerProfile.OnProfileDeleted += CreateHandler(OnProfileDeleted);
        _playerProfile.OnProfileIdChanged += CreateHandler(OnSocialProfileIdChanged);
        _socialMessages.OnNewMessagesReceived += CreateHandler(ReportReceived);
        _socialMessages.OnMessageSent += CreateHandler<SocialMessage>(ReportSent);
        _socialMessages.OnMessageDismissed += CreateHandler<string>(ReportDismissed);
        _socialClaimMessageCoupon.OnCouponClaimSucceeded += CreateHandler(OnCouponClaimSucceeded);
        _socialClaimMessageCoupon.OnCouponClaimFailed += CreateHandler(OnCouponClaimFailed);
        _getFriendsCategoryEligibility.OnEligibilityChecked += CreateHandler(OnFriendsCategoryEligibilityChecked);
        Async.Run(ReportStart);
        return Async.WaitForever();
    }

    private async Task ReportStart()
    {
        await Async.WaitUntil(_playerProfile.IsReady, TimeSpan.FromSeconds(3));
        OnSocialStarted.Invoke(_playerProfile.GetProfileId(), _playerProfile.GetName(), _playerProfile.GetAvatarId(),
            _playerProfile.GetFriends().Count, _playerProfile.GetLastReadMessageNumber());
    }

    private void ReportProfile()
    {
        if (_playerProfile.IsReady()) OnProfileChanged.Invoke(_playerProfile.GetName(), _playerProfile.GetAvatarId());
    }

    private void ReportFriends()
    {
        if (_playerProfile.IsReady()) OnFriendListChanged.Invoke(_playerProfile.GetFriends().Count);
    }

    private void ReportReceived()
    {
        OVL.Info("");
        OnNewMessagesReceived.Invoke(_socialMessages.Messages.Count);
    }

    private void ReportSent(SocialMessage message)
    {
        OVL.Info("");
        OnMessageSentAnalytics.Invoke(message.Type.ToString(), message.ReceiverId, GetTruncatedMessage(message.Message));
    }

    private void ReportDismissed(string messageId)
    {
        OVL.Info("");
        var message = _socialMessages.MessagesHistory.FirstOrDefault(other => other.Id == messageId);
        OnMessageDismissedAnalytics.Invoke(messageId, GetTruncatedMessage(message.Message));
    }
}
