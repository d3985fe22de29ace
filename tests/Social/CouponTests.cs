using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;
using static Orvane.Social.Tests.ProfileWorld;

namespace Orvane.Social.Tests;

public class CouponTests
{
    private static ICheckActiveCoupons Coupons => Orl.Get<ICheckActiveCoupons>()!;
    private static ICategoryCouponToSendTracking Tracking => Orl.Get<ICategoryCouponToSendTracking>()!;
    private static string Codes => string.Join(' ', Coupons.GetAllActiveCoupons(CouponType.Collection).Select(coupon => coupon.Coupon));
    private static string Offered => string.Join(' ', Tracking.GetActiveCoupons().Select(coupon => coupon.CouponCode));
    private static string CouponsFile => Path.Combine(PersistentData.Folder, "coupons.json");

    [Theory]
    [InlineData(1, "2100-01-01T00:00:00.000Z", "valid")]
    [InlineData(-1, "NULL", "valid")]
    [InlineData(1, "0001-01-01T00:00:00Z", "valid")]
    [InlineData(0, "", "spent")]
    [InlineData(-2, "2001-01-01T00:00:00Z", "spent")]
    [InlineData(5, "2001-01-01T00:00:00Z", "expired")]
    [InlineData(1, "soon", "unknown")]
    [InlineData(null, "", "unanswered")]
    public void The_check_tells_why_a_code_is_no_good(int? claimsLeft, string validUntil, string verdict)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("coupon/check", Entry("A", claimsLeft ?? 0, validUntil), status: claimsLeft is null ? 503 : 200);

        using var validation = Create<ICouponValidation>();
        var result = world.Host.Run(validation.IsValid("A"));

        Assert.Equal(verdict, result.IsValid ? "valid" : result.IsSpentByOthers ? "spent" : result.IsExpired ? "expired" : result.WasAnswered ? "unknown" : "unanswered");
    }

    [Fact]
    public void The_backends_dates_are_read_to_UTC()
    {
        var expiry = ResponseParser.ReadCheckCoupon(Entry("A", validUntil: "2026-07-01T12:00:00+02:00"))!.ExpirationDate;

        Assert.Equal((new DateTime(2026, 7, 1, 10, 0, 0), DateTimeKind.Utc), (expiry, expiry.Kind));
    }

    [Theory]
    [InlineData(200, """{"code":"A","coupon_type":"INVITE","valid":true,"definition":{"game_id":"aPP"}}""", CouponAppValidationResult.Valid)]
    [InlineData(200, """{"code":"A","coupon_type":"collection","valid":true,"definition":{"game_id":"other"}}""", CouponAppValidationResult.WrongApp)]
    [InlineData(200, """{"code":"A","coupon_type":"postcard","valid":true,"definition":{"game_id":"App"}}""", CouponAppValidationResult.WrongApp)]
    [InlineData(200, """{"code":"A","coupon_type":"collection","valid":false}""", CouponAppValidationResult.InvalidCoupon)]
    [InlineData(404, """{"detail":"Coupon not found"}""", CouponAppValidationResult.InvalidCoupon)]
    [InlineData(200, """{"code":"A"}""", CouponAppValidationResult.ServerError)]
    [InlineData(200, "<html>", CouponAppValidationResult.ServerError)]
    [InlineData(502, "<html>", CouponAppValidationResult.ServerError)]
    [InlineData(500, "", CouponAppValidationResult.ServerError)]
    public void Whatever_is_answered_a_typed_code_gets_a_verdict(int status, string answer, CouponAppValidationResult verdict)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("coupon/valid", answer, status);

        using var validation = Create<ICouponAppValidation>();

        Assert.Equal(verdict, world.Host.Run(validation.Validate("A")).Result);
    }

    [Fact]
    public void A_mistyped_code_is_answered_at_once_and_is_no_error()
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("coupon/valid", """{"detail":"Coupon not found"}""", 404);

        using var validation = Create<ICouponAppValidation>();
        var verdict = validation.Validate("A");
        world.Settle();

        Assert.True(verdict.IsCompleted);
        Assert.DoesNotContain(TestGame.Logged(LogSeverity.Error), static error => error.StartsWith("For: ", StringComparison.Ordinal));

        // A friend's code, too.
        world.Host.Network.Answer("coupon/check", """{"detail":"Coupon not found"}""", 404);
        using var check = Create<ICheckCoupon>();
        Assert.Equal((null, true), world.Host.Run(check.Check("A")));
        Assert.DoesNotContain("Failed to check coupon", TestGame.Logged(LogSeverity.Error));
    }

    [Theory]
    [InlineData(200, "", true)]
    [InlineData(201, "", false)]
    [InlineData(409, """{"detail":"Coupon already claimed by this player"}""", true)]
    [InlineData(409, """{"detail":"Coupon expired"}""", false)]
    [InlineData(502, "<html>", null)]
    [InlineData(503, """{"detail":"Try again later"}""", null)]
    public void A_claim_counts_when_it_is_granted_now_or_was_before(int status, string answer, bool? isClaimed)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("coupon/claim", answer, status);

        using var handler = Create<IServerRequestHandler>();

        Assert.Equal(isClaimed, world.Host.Run(handler.ClaimCoupon(new WebRequest("https://COUPON/coupon/claim", "POST"))));
        Assert.Equal(isClaimed is null, TestGame.Logged(LogSeverity.Error).Contains("Failed to Claim coupon"));
    }

    [Fact]
    public void An_answer_without_a_code_makes_no_coupon()
    {
        using var world = Open();
        world.Host.Network.Answer("coupon/create", """{"coupon_link":"link"}""");

        Assert.Null(world.Host.Run(Orl.Get<IGenerateCoupon>()!.GenerateAsync(CouponType.Invite, "me")));
        Assert.False(Coupons.FindActiveCoupon(CouponType.Invite, "me").HasValue);
    }

    [Fact]
    public void The_list_takes_away_what_is_claimed_or_shared_and_gone_and_brings_what_is_new()
    {
        var stored = $$"""{"Coupons":[{{Stored("CLAIMED")}},{"CouponDate":"?"},{{Stored("GONE")}},{{Stored("KEPT")}},{{Stored("OLD", "2001")}}],"SharedCodes":["gone"]}""";
        using var world = Open(stored, Entry("claimed", claimsLeft: 0), Entry("NEW"), Entry("FRIEND", type: "invite"), """{"code":"INCOMPLETE"}""");

        Assert.Equal("KEPT NEW", Codes);
        var (saved, shared) = CouponPersistence.LoadFromFile(CouponsFile);
        Assert.Equal(Coupons.GetAllActiveCoupons(CouponType.Collection), saved);
        Assert.Empty(shared);
    }

    [Fact]
    public void A_coupon_that_went_to_a_friend_is_not_offered_again_though_the_list_still_has_it()
    {
        using var world = Open($"[{Stored("A")},{Stored("B")}]", Entry("A"), Entry("B"));
        Orl.Get<ICouponShareTracker>()!.MarkAsGiven("A");
        Assert.Equal("B", Codes);

        File.Delete(CouponsFile);
        using var nextStart = new CouponManager();
        world.Settle();
        Assert.Equal("B", Assert.Single(nextStart.GetAllActiveCoupons(CouponType.Collection)).Coupon);
    }

    [Fact]
    public void A_friend_code_that_the_backend_has_lost_is_let_go_but_not_another_players()
    {
        using var world = Open($"[{Code("KEPT", "me")},{Code("LOST", "me")},{Code("OTHER", "you")}]", Entry("KEPT", type: "invite"));

        Assert.Equal(["KEPT", "OTHER"], Coupons.GetAllActiveCoupons(CouponType.Invite).Select(coupon => coupon.Coupon));

        static string Code(string code, string player) => Stored(code).Replace("owls", player).Replace("invite", nameof(CouponType.Invite));
    }

    [Fact]
    public void The_backend_is_asked_again_only_while_a_shared_coupon_is_unclaimed()
    {
        using var world = Open($"[{Stored("A")}]", Entry("A"));
        Assert.Equal(1, ListsAfter(minutes: 40));

        Orl.Get<ICouponShareTracker>()!.MarkAsShared("a");
        Assert.Equal((1, 2, 2), (ListsAfter(minutes: 2), ListsAfter(minutes: 2), ListsAfter(minutes: 28)));

        world.Host.Network.Answer("coupon/list", $$"""{"coupons":[{{Entry("A", claimsLeft: 0)}}]}""");
        Assert.Equal((3, 3, ""), (ListsAfter(minutes: 3), ListsAfter(minutes: 90), Codes));

        int ListsAfter(int minutes)
        {
            for (var step = 0; step < minutes * 6; step++) world.Host.Frame(10);
            return world.Host.Network.Requests.Count(request => request.Address.EndsWith("coupon/list", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void A_loop_that_is_stopped_and_started_within_its_wait_stays_one_loop()
    {
        using var game = new TestGame();
        using var loop = new CouponPollingLoop(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(2));
        var ticks = 0;
        loop.Tick += loop.CreateHandler(() => ticks++);
        loop.EnsureRunning();
        game.Host.Seconds(1.2);

        loop.Stop();
        loop.EnsureRunning();
        game.Host.Seconds(4);

        Assert.Equal(3, ticks);
    }

    [Fact]
    public void A_coupon_is_offered_until_it_is_skipped_or_expires_and_one_without_expiry_stays()
    {
        using var world = Open($"[{Stored("ENDLESS", "0001")},{Stored("SKIPPED")}]");
        Tracking.MarkCouponAsSkipped("SKIPPED");
        world.Host.Network.Answer("coupon/create", """{"coupon_code":"FRESH","coupon_link":"link"}""");
        Orl.Get<IGenerateCoupon>()!.Generate(CouponType.Collection, "foxes");
        world.Settle();
        Assert.Equal("ENDLESS FRESH", Offered);

        world.Host.UtcNow += TimeSpan.FromHours(25);

        Assert.Equal(("ENDLESS", "ENDLESS SKIPPED"), (Offered, Codes));
        using var nextStart = new CategoryCouponToSendTracking();
        Assert.Equal("ENDLESS", Assert.Single(nextStart.GetActiveCoupons()).CouponCode);
    }

    [Theory]
    [InlineData("Coupon.orvanedale.example", "any/CODE", "CODE", null)]
    [InlineData("coupon.orvanedale.example", "CODE", null, null)]
    [InlineData("invite.orvanedale.example", "any/code/more", null, "code")]
    [InlineData("pelmora", "COUPON// /CODE?a=1#b", "CODE", null)]
    [InlineData("pelmora", "Social//CODE?a=1#b", null, "CODE")]
    [InlineData("invite.orvanedale.example", "social/CODE?from=a/b", null, "CODE")]
    [InlineData("link.orvanedale.example", "art/CODE", null, null)]
    [InlineData("pelmora", null, null, null)]
    public void A_link_holds_a_coupon_or_a_friend_code_or_neither(string prefix, string? message, string? coupon, string? friendCode)
    {
        var link = new Link(prefix, message);

        Assert.Equal(coupon, CouponLinksInterpreter.GetCouponLink(link).GetValueOrDefault());
        Assert.Equal(friendCode, SocialLinksInterpreter.GetSocialLink(link).GetValueOrDefault());
    }

    private static ProfileWorld Open(string? file = null, params string[] listed)
    {
        var world = new ProfileWorld();
        if (file is not null) Files.Write(CouponsFile, file);
        world.Host.Network.Answer("coupon/list", $$"""{"coupons":[{{string.Join(',', listed)}}]}""");
        _ = Tracking;
        world.Settle();
        return world;
    }

    private static string Stored(string code, string year = "2100") =>
        $$"""{"CouponDate":"{{year}}-01-01T00:00:00.0000000Z","RewardID":"owls","RewardType":"invite","Coupon":"{{code}}","CouponLink":"link"}""";

    private static string Entry(string code, int claimsLeft = 1, string validUntil = "", string type = "collection") => new JsonObject
    {
        ["code"] = code, ["coupon_type"] = type, ["claims_left"] = claimsLeft, ["valid_until"] = validUntil, ["coupon_link"] = "link",
        ["definition"] = new JsonObject { ["collection_id"] = "owls" },
    }.ToString();

    private sealed record Link(string Prefix, string? Message) : ILink
    {
        public string Full => $"{Prefix}://{Message}";
    }
}
