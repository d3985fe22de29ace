using Orvane.Engine;

namespace Orvane.Social.Tests;

public class SocialConnectionTests
{
    [Theory]
    [InlineData(200, 1)]
    [InlineData(204, 1)]
    [InlineData(400, 1)]
    [InlineData(401, 1)]
    [InlineData(500, 1)]
    [InlineData(403, 3)]
    [InlineData(404, 3)]
    [InlineData(503, 3)]
    public void Only_some_statuses_end_the_attempts(int status, int attemptsInTenSeconds)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("remove_friend", "", status);
        using var client = new SocialRemoteRequestReal();

        var call = client.RemoveFriend("a");
        world.Host.Seconds(10);

        Assert.Equal(attemptsInTenSeconds, world.Calls.Count);
        if (attemptsInTenSeconds == 1) Assert.Equal(status == 200, world.Host.Run(call));
        Assert.DoesNotContain(OVL.GetCopyCache(), log => log.Message.Contains("secret") || log.Message.Contains("SOCIAL key"));
    }

    [Fact]
    public void The_waits_double_up_to_a_minute_and_end_with_the_client()
    {
        using var world = new ProfileWorld();
        List<double> times = [];
        world.Host.Network.Answer("get_profile_data", _ =>
        {
            times.Add(GameTime.Now);
            return Task.FromResult(WebResponse.Failed(WebResult.ConnectionError, "No connection"));
        });

        using (var client = new SocialRemoteRequestReal())
        {
            client.GetProfileData();
            world.Host.Seconds(220);
        }

        world.Host.Seconds(70);
        Assert.Equal([3, 6, 12, 24, 48, 60, 60], times.Zip(times.Skip(1), (earlier, later) => Math.Round(later - earlier)));
    }

    [Theory]
    [InlineData("abc-1", "get_public_profile_data/abc-1")]
    [InlineData("../messages/list/9?x#", "get_public_profile_data/..%2Fmessages%2Flist%2F9%3Fx%23")]
    [InlineData("..", null)]
    [InlineData(".", null)]
    public void An_id_from_a_coupon_cannot_change_the_path(string id, string? call)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("GET", """{"player_name":"<color=red>Tom"}""");
        using var client = new SocialRemoteRequestReal();

        var found = world.Host.Run(client.GetFriendData(id)).GetValueOrDefault();

        Assert.Equal(call, world.Calls.SingleOrDefault());
        Assert.Equal(call is null ? null : new FriendData(id, "‹color=red›Tom", ""), found);
    }

    [Theory]
    [InlineData("""{"multimeta_player_id":"me","friends":[{"multimeta_player_id":"a","last_active_at":"2026-03-02T14:00:00+02:00"}],"suggested_friend":null}""", true)]
    [InlineData("<html>", false)]
    [InlineData("{}", false)]
    [InlineData("", false)]
    public void A_profile_is_read_in_UTC_or_not_at_all(string answer, bool isRead)
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("GET", answer);
        using var client = new SocialRemoteRequestReal();

        var friend = world.Host.Run(client.GetProfileData()).GetValueOrDefault()?.Friends.Single();

        Assert.Equal(isRead ? new FriendData("a", "", "", 1, new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc)) : null, friend);
    }

    [Fact]
    public void A_friend_has_a_collection_unless_the_answer_says_otherwise()
    {
        using var world = new ProfileWorld();
        world.Host.Network.Answer("get_friends_without_collection", """{"friends_without_collection":["b","z"]}""");
        using var client = new SocialRemoteRequestReal();

        var result = world.Host.Run(client.GetFriendsCategoryEligibility("birds", ["a", "b"])).GetValueOrDefault();

        Assert.Equal(new() { ["a"] = FriendCouponEligibility.HasCategory, ["b"] = FriendCouponEligibility.DoesntHaveCategory }, result);
    }
}
