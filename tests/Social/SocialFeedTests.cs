using Orvane.Engine;
using Orvane.Library;
using Orvane.UI;
using static Orvane.Social.Tests.ProfileWorld;

namespace Orvane.Social.Tests;

public class SocialFeedTests
{
    private static ISocialDailyGiftTracker Gifts => Orl.Get<ISocialDailyGiftTracker>()!;

    [Theory]
    [InlineData(0, 20)]
    [InlineData(3, 17)]
    [InlineData(21, 0)]
    public void Invitations_come_first_once_for_each_sender_and_are_never_cut(int inviters, int vibesShown)
    {
        using var world = Open("a");
        for (var i = 0; i < 25; i++) Receive(new GoodVibesMessage($"v{i}", "a", "me", "tea"));
        for (var i = 0; i < 2 * inviters; i++) Receive(new FriendsInvitationMessage($"i{i}", $"inviter{i % inviters}", "me", "Name", "avatar_1"));

        Assert.Equal(
            [.. Enumerable.Repeat(SocialActionType.FRIEND_INVITATION, inviters), .. Enumerable.Repeat(SocialActionType.GOOD_VIBES_RECEIVED, vibesShown)],
            Feed().Select(action => action.Type));
    }

    [Fact]
    public void Of_a_friends_gifts_one_a_day_is_shown_and_none_of_a_stranger()
    {
        using var world = Open("ab");
        world.Host.UtcNow = world.Host.UtcNow.Date.AddMinutes(24 * 60 - 1);
        foreach (var (id, sender) in ((string, string)[])[("1", "x"), ("2", "a"), ("3", "a"), ("4", "b")]) Receive(new DailyGiftMessage(id, sender, "me", "gift"));
        Assert.Equal("2 4", Shown());

        Gifts.MarkDailyGiftReceivedFromUser("a");
        Gifts.MarkDailyGiftSentToday();
        Orl.Get<ISocialMessages>()!.DismissMessage("2");
        using (var nextStart = new SocialDailyGiftTracker()) Assert.True(nextStart.WasGiftReceivedFromUserToday("a") && nextStart.WasGiftSentToday());
        Assert.Equal("4", Shown());

        world.Host.UtcNow += TimeSpan.FromMinutes(1);
        Assert.Equal(("3 4", false), (Shown(), Gifts.WasGiftSentToday()));

        static string Shown() => string.Join(' ', Feed().OfType<IDailyGiftReceivedSocialAction>().Select(gift => gift.MessageId));
    }

    [Fact]
    public void An_empty_feed_suggests_sending_something_once_in_a_quarter_of_an_hour()
    {
        using var world = Open("a");
        Gifts.MarkDailyGiftSentToday();
        Assert.IsType<GoodVibesSendingSocialAction>(Assert.Single(Feed()));

        world.Host.UtcNow += TimeSpan.FromMinutes(14);
        Assert.Empty(Feed());

        world.Host.UtcNow += TimeSpan.FromMinutes(1);
        Assert.Single(Feed());
    }

    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(0, 0, 1, true)]
    [InlineData(1, 7, 1, false)]
    [InlineData(1, 8, 1, true)]
    [InlineData(1, 0, 2, true)]
    [InlineData(0, 0, -3, true)] // the clock was ahead
    [InlineData(4, 0, 99, false)]
    public void The_more_friends_are_active_the_rarer_is_a_new_one_suggested(int friends, int daysSinceActive, int daysSinceShown, bool isDue)
    {
        using var world = Open("");
        var (suggestions, today) = (Orl.Get<IFriendSuggestionsService>()!, world.Host.UtcNow.Date);
        for (var i = 0; i < friends; i++)
            Orl.Get<IAddFriend>()!.AddFriend(new FriendData($"friend{i}", "Name", "avatar_1", 1, today.AddDays(-daysSinceActive)), null);
        world.Host.UtcNow = today.AddDays(-daysSinceShown).AddHours(23);
        suggestions.MarkSuggestionShown();

        world.Host.UtcNow = today;

        Assert.Equal(isDue, suggestions.ShouldShowSuggestion());
    }

    [Fact]
    public void A_suggestion_counts_once_for_each_stay_in_the_tab_also_after_a_picture()
    {
        using var world = new InterfaceWorld();
        Assert.Equal((true, false), (Counts(), Counts()));
        // A picture takes the place of the menu, which then comes anew.
        world.Host.Run(world.Game.Services.StopAll([LifetimeScope.Scene]));
        Counts();
        Orl.Get<ITabsManager>()!.OnTabChanged.Invoke(TabType.Collections);
        Assert.Equal((true, false), (Counts(), Counts()));

        static bool Counts() => Orl.Get<IFriendSuggestionInTabImpressionTracker>()!.TryMarkFiredThisTabOpen();
    }

    [Fact]
    public void Who_has_a_collection_is_asked_again_after_a_failure_an_hour_or_for_other_friends()
    {
        using var world = Open("ab");
        world.Host.Network.Answer("get_friends_without_collection", "", 503);
        var guess = world.Host.Run(Orl.Get<IGetFriendsCategoryEligibility>()!.GetEligibilities("owls"));
        Assert.Equal(FriendCouponEligibility.DoesntHaveCategory, guess["a"]);
        world.Host.Network.Answer("get_friends_without_collection", """{"friends_without_collection":["b"]}""");
        Assert.Equal((2, 2, 3), (RequestsAfter(minutes: 0), RequestsAfter(minutes: 59), RequestsAfter(minutes: 2)));

        Orl.Get<IAddFriend>()!.AddFriend(new FriendData("c", "Name", "avatar_1"), null);
        Assert.Equal(4, RequestsAfter(minutes: 0));

        int RequestsAfter(int minutes)
        {
            world.Host.UtcNow += TimeSpan.FromMinutes(minutes);
            var answer = world.Host.Run(Orl.Get<IGetFriendsCategoryEligibility>()!.GetEligibilities("owls"));
            Assert.Equal((FriendCouponEligibility.HasCategory, FriendCouponEligibility.DoesntHaveCategory), (answer["a"], answer["b"]));
            answer.Clear();
            return world.Host.Network.Requests.Count(request => request.Address.EndsWith("without_collection", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Every_vibe_has_its_name_all_its_texts_and_an_animation()
    {
        using var world = new ProfileWorld();
        var vibes = Orl.Get<ISocialGoodVibesProvider>()!;
        Assert.Equal([vibes.ThankYouVibeId], vibes.GetAllGoodVibeIds(isReceiving: true).Except(vibes.GetAllGoodVibeIds(isReceiving: false)));

        foreach (var id in vibes.GetAllGoodVibeIds(isReceiving: true))
        {
            Assert.NotNull(vibes.GetGoodVibeAnimationData(id).Find("animation"));
            Assert.True(Terms.Has($"SocialTab/vibe_name_{id}"));
            Assert.All(Enumerable.Range(1, 6), n => Assert.True(Terms.Has($"SocialTab/vibe_{id}_send_{n}") && Terms.Has($"SocialTab/vibe_{id}_receive_{n}")));
        }
    }

    [Fact]
    public void The_badge_lights_only_for_what_the_feed_shows()
    {
        using var world = Open("a");
        Receive(new FriendsInvitationMessage("1", "a", "me", "Name", "avatar_1"));
        Receive(new GoodVibesMessage("2", "x", "me", "tea"));
        Receive(new DailyGiftMessage("3", "a", "me", "gift"));
        Gifts.MarkDailyGiftReceivedFromUser("a");
        using var reminder = Create<ISocialReminder>();
        reminder.Run(new TabButton());
        Assert.False(IsLit());

        Orl.Get<IAddFriend>()!.AddFriend(new FriendData("x", "Name", "avatar_1"), null);
        Assert.True(IsLit());

        var tabs = Orl.Get<ITabsManager>()!;
        tabs.OnTabChanged.Invoke(TabType.Social);
        tabs.OnTabChanged.Invoke(TabType.Collections);
        Assert.False(IsLit());
        Assert.True(IsLitOnNextDay());

        // The tab shows one of two, and the other on the day after.
        Receive(new DailyGiftMessage("4", "a", "me", "gift"));
        tabs.OnTabChanged.Invoke(TabType.Social);
        Gifts.MarkDailyGiftReceivedFromUser("a");
        Orl.Get<ISocialMessages>()!.DismissMessage("3");
        tabs.OnTabChanged.Invoke(TabType.Collections);
        Assert.False(IsLit());
        Assert.True(IsLitOnNextDay());

        bool IsLitOnNextDay()
        {
            world.Host.UtcNow += TimeSpan.FromDays(1);
            tabs.OnTabChanged.Invoke(TabType.Collections);
            return IsLit();
        }

        static bool IsLit() => Node.FindComponents<ReminderView>().Single().Node.Children.Any(static icon => icon.IsActive);
    }

    [Fact]
    public void Seen_messages_are_remembered_while_they_are_in_the_inbox_and_coupons_never_count()
    {
        using var world = new ProfileWorld();
        SocialMessage vibe = new GoodVibesMessage("17", "a", "me", "tea"), gift = new DailyGiftMessage("21", "a", "me", "gift");
        using (var seen = new SeenSocialMessagesStorage())
        {
            seen.MarkAsSeen([vibe, gift]);
            seen.MarkAsSeen([gift]);
        }

        using var nextStart = new SeenSocialMessagesStorage();
        Assert.False(nextStart.HasUnseen([gift, new FreeCategoryCouponMessage("22", "a", "me", "CODE", "owls")]));
        Assert.True(nextStart.HasUnseen([vibe]));
    }

    private static ProfileWorld Open(string friends)
    {
        var world = new ProfileWorld();
        world.Host.Network.Answer("coupon/list", """{"coupons":[]}""");
        _ = world.Profile;
        world.Begin(ProfileJson(friends: friends));
        return world;
    }

    private static void Receive(SocialMessage message) => Orl.Get<ISocialMessagesDebug>()!.AddMessage(message);

    private static List<ISocialAction> Feed()
    {
        using var picker = Create<ISocialActionsPicker>();
        return [.. picker.ChooseActions()];
    }

    private sealed class TabButton : IReminderAnchor
    {
        public Node GetReminderParent() => new("Button");
    }
}
