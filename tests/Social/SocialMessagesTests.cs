using System.Text;
using Orvane.Engine;
using Orvane.Services;
using static Orvane.Social.Tests.ProfileWorld;

namespace Orvane.Social.Tests;

public class SocialMessagesTests
{
    private static ISocialMessages Messages => Orl.Get<ISocialMessages>()!;
    private static string Ids => string.Join(' ', Messages.Messages.Select(message => message.Id));

    [Theory]
    [InlineData(0, 25, "messages/list/10")]
    [InlineData(0, 7, "messages/list/7")]
    [InlineData(5, 30, "messages/list/30")]
    [InlineData(5, 5, null)]
    [InlineData(5, 3, null)]
    public void The_difference_is_fetched_with_some_to_spare_but_at_first_only_ten(int fetched, int newest, string? call)
    {
        using var world = Open(fetched);

        Announce(world, newest);

        Assert.Equal(call, world.Calls.Skip(1).SingleOrDefault());
    }

    [Theory]
    [InlineData(500, "")]
    [InlineData(200, "<html>")]
    public void What_a_failed_fetch_has_missed_comes_with_the_next(int status, string answer)
    {
        using var world = Open();
        world.Host.Network.Answer("messages/list", answer, status);
        world.Refresh(ProfileJson(messages: 2));

        Announce(world, 3);

        Assert.Equal("1 2 3", Ids);
    }

    [Fact]
    public void A_message_that_comes_between_profile_and_list_is_neither_doubled_nor_pushes_another_out()
    {
        using var world = Open();
        Hold(world, 3);
        world.Refresh(ProfileJson(messages: 2));
        Messages.DismissMessage("3");

        Announce(world, 4);

        Assert.Equal("1 2 4", Ids);
    }

    [Fact]
    public void What_friends_send_is_for_the_game_in_front()
    {
        using var world = Open();
        world.Host.Loop.NotifyFocus(false);
        world.Settle();
        Announce(world, 2);
        Assert.Equal("", Ids);

        world.Host.Loop.NotifyFocus(true);
        world.Settle();
        Assert.Equal("1 2", Ids);
    }

    [Fact]
    public void A_message_that_is_announced_during_a_fetch_follows_it()
    {
        using var world = Open();
        var slow = new TaskCompletionSource<WebResponse>();
        world.Host.Network.Answer("messages/list", _ => slow.Task);
        world.Refresh(ProfileJson(messages: 1));
        Announce(world, 2);

        slow.SetResult(List(1, 1));
        world.Settle();

        Assert.Equal("1 2", Ids);
    }

    [Fact]
    public void Three_vibes_of_a_sender_are_kept_and_unknown_messages_are_skipped_also_after_a_restart()
    {
        using var world = Open();
        Hold(world, 7, number => number switch { 2 => "daily_gift", 3 => "postcard", _ => "good_vibe_sent" });

        world.Refresh(ProfileJson(messages: 7));

        Assert.Equal("2 5 6 7", Ids);
        using var restarted = new SocialMessages();
        Assert.Equal(Messages.Messages, restarted.Messages);
    }

    [Fact]
    public void Another_player_finds_neither_the_inbox_nor_the_outbox_of_the_last()
    {
        using var world = Open(5);
        world.Answer("messages/send", "", 500);
        Messages.SendMessage(new DailyGiftMessage("x", "me", "a", "daily_gift"));
        world.Settle();

        Hold(world, 1);
        world.Host.Network.Answer("get_profile_data", ProfileJson("you", messages: 1));
        world.Outside.OnPlayerAccountChanged.Invoke();
        world.Settle();
        world.Host.Network.Requests.Clear();
        Messages.SendMessage(new DailyGiftMessage("y", "you", "b", "daily_gift"));
        world.Settle();

        Assert.Equal("1", Ids);
        Assert.Equal(["b"], Receivers(world));
    }

    [Theory]
    [InlineData(200, "a b c", "")]
    [InlineData(400, "a b c", "")]
    [InlineData(500, "a", "a b c")]
    public void The_outbox_waits_behind_a_failure_but_not_behind_a_refusal(int status, string tried, string triedAfterRestart)
    {
        using var world = Open();
        world.Answer("messages/send", "", status);
        foreach (var receiver in "abc") Messages.SendMessage(new GoodVibesMessage("x", "me", $"{receiver}", "tea"));
        world.Settle();
        Assert.Equal(tried, string.Join(' ', Receivers(world)));

        world.Host.Network.Requests.Clear();
        world.Answer("messages/send", "");
        using var restarted = new SocialMessages();
        world.Settle();
        Assert.Equal(triedAfterRestart, string.Join(' ', Receivers(world)));
    }

    [Fact]
    public void A_stored_message_of_an_unknown_type_blocks_no_other()
    {
        using var world = new ProfileWorld();
        world.Begin();
        new PrefsValue<string>("SocialMessagesOutgoing", "").Value = """
            {"OutgoingMessages":[{"Type":9,"SenderId":"me","ReceiverId":"a"},
                {"Type":3,"SenderId":"me","ReceiverId":"b","Message":"{\"collection_coupon\":\"X1\",\"category_id\":\"c7\"}"}]}
            """;

        using var restarted = new SocialMessages();
        world.Settle();

        Assert.Equal(
            """messages/send {"receiver_id":"b","receiver_game_id":"app","receiver_game_type":"any_sku","message_type":"collection_coupon","payload":{"data":"X1","category_id":"c7"}}""",
            world.Calls.Single());
    }

    [Theory]
    [InlineData("2", true, "1 2", "2")]
    [InlineData("2", false, "1 2", null)]
    [InlineData("9", true, "1 2", null)]
    [InlineData("2a", true, "", null)]
    public void A_push_brings_its_message_and_an_opened_one_is_taken_once(string id, bool isOpened, string inbox, string? taken)
    {
        using var world = Open();
        Orl.Get<ISocialNotificationMessages>();
        Hold(world, 2);
        world.Host.Network.Answer("get_profile_data", ProfileJson(messages: 2));
        using var provider = Create<ISocialNotificationProvider>();

        world.Outside.OnMessageReceived.Invoke(new MessageDto("", "", new Dictionary<string, string> { ["message_id"] = id }, null, [], default, isOpened));

        Assert.Equal(taken, world.Host.Run(provider.TakeMessageFromNotification()).GetValueOrDefault().Id);
        Assert.False(world.Host.Run(provider.TakeMessageFromNotification()).HasValue);
        world.Settle();
        Assert.Equal(inbox, Ids);
    }

    private static ProfileWorld Open(int fetched = 0)
    {
        var world = new ProfileWorld();
        _ = Messages;
        Announce(world, fetched);
        world.Host.Network.Requests.Clear();
        return world;
    }

    private static void Announce(ProfileWorld world, int newest)
    {
        Hold(world, newest);
        world.Refresh(ProfileJson(messages: newest));
    }

    private static void Hold(ProfileWorld world, int newest, Func<int, string>? type = null) =>
        world.Host.Network.Answer("messages/list", request => Task.FromResult(List(newest, int.Parse(request.Address.Split('/')[^1]), type)));

    private static WebResponse List(int newest, int count, Func<int, string>? type = null)
    {
        var messages = Enumerable.Range(1, newest).TakeLast(count)
            .Select(number => $$"""{"id":{{number}},"sender_id":"a","message_type":"{{type?.Invoke(number) ?? "daily_gift"}}"}""");
        return new WebResponse { Result = WebResult.Success, Status = 200, Bytes = Encoding.UTF8.GetBytes($$"""{"messages":[{{string.Join(',', messages)}}]}""") };
    }

    private static IEnumerable<string> Receivers(ProfileWorld world) => world.Calls.Select(call => call.Split('"')[3]);
}
