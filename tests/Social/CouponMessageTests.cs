using static Orvane.Social.CategoryCouponClaimMethod;
using static Orvane.Social.Tests.ProfileWorld;

namespace Orvane.Social.Tests;

public class CouponMessageTests
{
    private readonly Claims claims = new();

    private static ISocialCategoryCouponMessageManager Manager => Orl.Get<ISocialCategoryCouponMessageManager>()!;

    [Theory]
    [InlineData(Silent)]
    [InlineData(Loud)]
    public void A_strangers_coupon_waits_until_the_sender_is_added_back(CategoryCouponClaimMethod method)
    {
        using var world = Open();
        var message = new FreeCategoryCouponMessage("1", "stranger", "me", "Claimed", "owls");
        Orl.Get<ISocialMessagesDebug>()!.AddMessage(message);

        world.Host.Run(Manager.Claim(message, method, default));
        Assert.Empty(claims.Calls);
        Assert.Equal("1", Assert.Single(Orl.Get<ISocialMessages>()!.Messages).Id);

        Orl.Get<IAddFriend>()!.AddFriend(new FriendData("stranger", "Marta", "avatar_1"), null);
        world.Host.Run(Manager.Claim(message, method, default));
        Assert.Equal("claim 1", claims.Calls[0]);
    }

    [Fact]
    public void A_claim_that_got_no_answer_is_tried_again()
    {
        using var world = Open();

        world.Host.Run(Claim("1", ClaimResult.Unanswered, Silent));
        world.Host.Run(Claim("1", ClaimResult.Claimed, Silent));

        Assert.Equal(["claim 1", "claim 1"], claims.Calls);
        Assert.True(Manager.IsAnySilentCouponClaimedThatNotShown());
    }

    [Theory]
    [InlineData(ClaimResult.Claimed)]
    [InlineData(ClaimResult.ExpiredCoupon)]
    public void A_message_is_claimed_once_and_its_result_shown_once(ClaimResult result)
    {
        using var world = Open();

        foreach (var method in (CategoryCouponClaimMethod[])[Silent, Silent, Loud, Loud]) world.Host.Run(Claim("1", result, method));

        Assert.Equal(["claim 1", $"show 1 {result} owls"], claims.Calls);
    }

    [Fact]
    public void Only_a_success_that_was_not_shown_outlives_a_restart()
    {
        using var world = Open();
        world.Host.Run(Claim("1", ClaimResult.Claimed, Silent));
        world.Host.Run(Claim("2", ClaimResult.SpentByOthers, Silent));
        world.Host.Run(Claim("3", ClaimResult.Claimed, Loud));
        claims.Calls.Clear();

        using var storage = new CategoryCouponClaimInfoStorageService();
        Orl.Remove(typeof(ICategoryCouponClaimInfoStorage));
        Orl.AddInterface<ICategoryCouponClaimInfoStorage>(storage);
        using var nextStart = new SocialCategoryCouponMessageManagerService();
        Assert.Equal(("1", true), (Assert.Single(storage.GetAll()).Message.ID, nextStart.IsAnySilentCouponClaimedThatNotShown()));
        world.Host.Run(nextStart.ResolveAllNotShowedClaimedMessages());

        Assert.Equal(["show 1 Claimed owls"], claims.Calls);
        Assert.False(nextStart.IsAnySilentCouponClaimedThatNotShown());
    }

    [Fact]
    public void A_second_claim_waits_for_the_dialog_of_the_first_also_when_that_fails()
    {
        using var world = Open();
        var dialog = new TaskCompletionSource();
        claims.Dialog = dialog.Task;
        var (first, second) = (Claim("1", ClaimResult.Claimed, Loud), Claim("2", ClaimResult.Claimed, Silent));
        world.Host.Seconds(3);
        Assert.DoesNotContain("claim 2", claims.Calls);

        dialog.SetException(new InvalidOperationException());
        world.Host.Run(second);

        Assert.Equal(("claim 2", true), (claims.Calls[^1], first.Exception is not null));
        Assert.False(Manager.GetStoredMessage("1").HasValue);
    }

    // The sender names another collection than the code gives.
    private static Task Claim(string id, ClaimResult result, CategoryCouponClaimMethod method) =>
        Manager.Claim(new FreeCategoryCouponMessage(id, "a", "me", result.ToString(), "foxes"), method, default);

    private ProfileWorld Open()
    {
        var world = new ProfileWorld();
        Orl.AddInterface<ISocialClaimMessageCoupon>(claims);
        _ = world.Profile;
        world.Begin(ProfileJson(friends: "a"));
        return world;
    }

    /// <summary>The backend and the player in one: a code is the name of its result.</summary>
    private sealed class Claims : ISocialClaimMessageCoupon
    {
        public List<string> Calls { get; } = [];
        public Task Dialog { get; set; } = Task.CompletedTask;
        public OrvaneEventSource<string, string, string> OnCouponClaimSucceeded { get; set; } = new();
        public OrvaneEventSource<string, string, string> OnCouponClaimFailed { get; set; } = new();

        public Task<ClaimInfo> SilentClaimMessageCoupon(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source)
        {
            Calls.Add($"claim {messageId}");
            return Task.FromResult(new ClaimInfo(Enum.Parse<ClaimResult>(couponCode), "owls", CouponType.Collection));
        }

        public Task ResolveClaimResult(ClaimResult result, string categoryId, string senderId, string messageId)
        {
            Calls.Add($"show {messageId} {result} {categoryId}");
            return Dialog;
        }

        public async Task<ClaimInfo> ClaimAndResolve(string couponCode, string messageId, string senderId, SocialClaimCategoryMessageSource source)
        {
            var info = await SilentClaimMessageCoupon(couponCode, messageId, senderId, source);
            await ResolveClaimResult(info.ClaimResult, info.RewardID!, senderId, messageId);
            return info;
        }
    }
}
