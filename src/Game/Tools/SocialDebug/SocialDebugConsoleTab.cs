using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Social;

namespace Orvane.Tools;

/// <summary>The page of the friends. With the offline fake it plants friends and messages; with a backend it tells who the player is.</summary>
public sealed class SocialDebugConsoleTab : OrvaneSceneObject
{
    private const string StrangersName = "Debug Friend";

    [Field] private Button refreshButton = null!;
    [Field] private Button printUserDataButton = null!;
    [Field] private Node friendToAddSection = null!;
    [Field] private Button addFriendButton = null!;
    [Field] private TextEntry friendToAddIdText = null!;
    [Field] private TextEntry friendToAddNameText = null!;
    [Field] private DropDown friendToAddAvatarDropdown = null!;
    [Field] private Node userDataSection = null!;
    [Field] private Text multiMetaGameId = null!;
    [Field] private Text userId = null!;
    [Field] private Text credentials = null!;
    [Field] private Button copyDataButton = null!;
    [Field] private Node changeFriendDataSection = null!;
    [Field] private Button changeFriendDataButton = null!;
    [Field] private TextEntry changeFriendDataId = null!;
    [Field] private TextEntry changeFriendDataName = null!;
    [Field] private DropDown changeFriendDataAvatarDropdown = null!;
    [Field] private Node lastReadMessageSection = null!;
    [Field] private Button setLastReadMessageNumberButton = null!;
    [Field] private TextEntry lastReadMessageInput = null!;
    [Field] private Node fakeMessagesSpawningSection = null!;
    [Field] private Button spawnFakeInvitation = null!;
    [Field] private Button spawnFakeDailyGift = null!;
    [Field] private Button spawnFakeGoodVibe = null!;
    [Field] private Button unlimitedGiftsSendingAndReceivingButton = null!;
    [Field] private Text unlimitedGiftsSendingAndReceivingStatusInfo = null!;
    [Inject] private readonly SocialTabConfig config;
    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly ISocialAvatarsProvider avatarsProvider = null!;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly ISocialDailyGiftTrackerDebug giftTracker = null!;

    public void PlantCategoryCoupon()
    {
        if (PickFriend("category coupon") is not { } friend) return;

        var locked = GetDependency<IUserState>().PlayableContent.MainContent.Collections.Where(collection => !collection.IsUnlocked).Take(3).ToList();
        if (locked.Count == 0)
        {
            OVL.Error("No locked collections found in main content.");
            return;
        }

        var collection = Chance.Shared.Of(locked).Id;
        Plant(messages => messages.CreateFreeCategoryCouponMessageForThisUser(NewId("debug_coupon_"), collection, friend.Id),
            $"Added category coupon from {friend.Name} for collection {collection}");
    }

    protected override void OnStart()
    {
        addFriendButton.Clicked.AddListener(() => Async.Run(AddFriend));
        refreshButton.Clicked.AddListener(Refresh);
        copyDataButton.Clicked.AddListener(CopyIdentity);
        changeFriendDataButton.Clicked.AddListener(ChangeFriendData);
        setLastReadMessageNumberButton.Clicked.AddListener(() => Async.Run(SetLastReadMessageNumber));
        spawnFakeInvitation.Clicked.AddListener(PlantInvitation);
        spawnFakeDailyGift.Clicked.AddListener(PlantDailyGift);
        spawnFakeGoodVibe.Clicked.AddListener(PlantGoodVibes);
        unlimitedGiftsSendingAndReceivingButton.Clicked.AddListener(() => SetUnlimitedGifts(!giftTracker.UnlimitedGiftsEnabled));
        printUserDataButton.Clicked.AddListener(PrintProfile);
        friendToAddAvatarDropdown.Options = changeFriendDataAvatarDropdown.Options = [.. avatarsProvider.GetAllAvatarsIds()];

        Node[] sectionsOfFake = [friendToAddSection, changeFriendDataSection, lastReadMessageSection, fakeMessagesSpawningSection];
        foreach (var section in sectionsOfFake) section.SetActive(!config.IsRealRemoteDataEnabled);
        userDataSection.SetActive(config.IsRealRemoteDataEnabled);
        if (config.IsRealRemoteDataEnabled)
        {
            GetDependency<ISocialRemoteData>().OnProfileUpdated += CreateHandler<PlayerProfileData>(profile => ShowIdentity(profile.Id));
            ShowIdentity(playerProfile.IsReady() ? playerProfile.GetProfileId() : "");
        }
        SetUnlimitedGifts(giftTracker.UnlimitedGiftsEnabled);
    }

    private static string NewId(string prefix) => prefix + Guid.NewGuid().ToString()[..8];

    private void Refresh() => GetDependency<ISocialRemoteDataRefresh>().RequestRefresh();

    private void PrintProfile() => OVL.Info(GetDependency<ISocialPersistence>().LoadProfile().TryGetValue(out var profile)
        ? SocialPersistenceDataParser.BuildPrintUserData(profile)
        : "Cannot load profile");

    private void ShowIdentity(string profileId)
    {
        var account = playerAccountProvider.PlayerId;
        (multiMetaGameId.Content, userId.Content, credentials.Content) = (profileId, account.Id, ConsoleTexts.Mask(account.CredentialToken));
    }

    private void CopyIdentity() => SystemActions.Clipboard =
        $"multiMetaGameId: {multiMetaGameId.Content}\nuserId: {userId.Content}\ncredentials: {playerAccountProvider.PlayerId.CredentialToken}";

    private void SetUnlimitedGifts(bool isOn)
    {
        giftTracker.UnlimitedGiftsEnabled = isOn;
        unlimitedGiftsSendingAndReceivingStatusInfo.Content = $"Unlimited gifts sending and receiving: {isOn}";
    }

    private async Task AddFriend()
    {
        using var fake = CreateFake();
        if (fake is null) return;

        var (id, name, avatar) = (friendToAddIdText.Plain(), friendToAddNameText.Plain(), friendToAddAvatarDropdown.SelectedText);
        OVL.Debug($"Adding friend {id} with name {name} and avatar {avatar}");
        await Async.WaitFor(fake.AddFriend(id, name, avatar));
    }

    private void ChangeFriendData()
    {
        using var fake = CreateFake();
        if (fake is null) return;

        var friend = new FriendData(changeFriendDataId.Plain(), changeFriendDataName.Plain(), changeFriendDataAvatarDropdown.SelectedText);
        OVL.Debug($"Updating user data id={friend.ID}; name={friend.Name}; avatar={friend.AvatarId}");
        fake.UpdateFriendData(friend);
    }

    private async Task SetLastReadMessageNumber()
    {
        if (lastReadMessageInput.AsNumber() is not { } number)
        {
            OVL.Error($"Invalid last message number: '{lastReadMessageInput.Value}'");
            return;
        }

        using var fake = CreateFake();
        if (fake is null) return;

        if (await Async.WaitFor(fake.SetLastReadMessageNumber(number)))
        {
            OVL.Info($"Last read message number set to {number}");
            Refresh();
        }
        else OVL.Error("Failed to set last read message number");
    }

    private void PlantInvitation()
    {
        using var fake = CreateFake();
        if (fake is null) return;

        // The fake has to know the sender, or the player could not add them back.
        var sender = new FriendData(NewId("debug_friend_"), StrangersName, Chance.Shared.Of(avatarsProvider.GetAllAvatarsIds().ToList()));
        fake.UpdateFriendData(sender);
        Plant(messages => messages.CreateFriendsInvitationMessageForThisUser(sender.ID, sender.Name, sender.AvatarId),
            "Added friend invitation from " + sender.Name);
    }

    private void PlantDailyGift()
    {
        if (PickFriend("daily gift") is not { } friend) return;

        giftTracker.ClearReceivedUsersTracking();
        Plant(messages => messages.CreateDailyGiftMessageForThisUser("", friend.Id), "Added daily gift from " + friend.Name);
    }

    private void PlantGoodVibes()
    {
        if (PickFriend("good vibes") is not { } friend) return;

        var vibe = Chance.Shared.Of(GetDependency<ISocialGoodVibesProvider>().GetAllGoodVibeIds(isReceiving: true).ToList());
        OVL.Info("Random vibe: " + vibe);
        Plant(messages => messages.CreateGoodVibesMessageForThisUser(vibe, friend.Id), "Added good vibes from " + friend.Name);
    }

    private IFriend? PickFriend(string kind)
    {
        if (playerProfile.GetFriends() is { Count: > 0 } friends) return Chance.Shared.Of(friends);

        OVL.Error($"No friends available to create {kind} message. Add friends first.");
        return null;
    }

    private void Plant(Func<ISocialMessagesFactoryDebug, SocialMessage> write, string report)
    {
        using var fake = CreateFake();
        if (fake is null) return;

        using var messages = CreateUseCase<ISocialMessagesFactoryDebug>();
        fake.AddFakeMessage(write(messages));
        OVL.Debug(report);
        Refresh();
    }

    private ISocialRemoteRequestDebug? CreateFake()
    {
        var fake = GetDependency<ISocialRemoteRequestFactoryDebug>().CreateDebugRequest();
        if (fake is null) OVL.Error("It's not a fake implementation");
        return fake;
    }
}
