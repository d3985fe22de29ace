/*
 * Plays several players against the social routes: profiles, friends, messages, push announcements
 * and the residents, who act by themselves as time passes. EndpointWorld supplies the client, the
 * options with their keys and credentials, and the clock "now", which tests move to let days go
 * by. Requests to the social routes go through Ask, which fills in the right key and credential
 * unless a test gives others. Get and Inbox build on it, and Inbox turns each message into a short
 * line that can be compared. A player has to ask for something before others can write to them,
 * which is why many tests begin with a profile request.
 */
using System.Net;
using System.Net.Http.Json;
using System.Text.Json;

namespace Orvane.Backend.Tests;

public sealed class SocialEndpointTests() : EndpointWorld("/api/v1/social/")
{
    private const string Owl = "resident-owl";

    /// <summary>
    /// Inbox subtracts the minutes up to this time from each message id, so the first message of a
    /// player who is first heard of at this moment reads as 1. It has to agree with the time at
    /// which the clock of the tests starts, and it stays fixed when "now" moves.
    /// </summary>
    private static readonly DateTime begin = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public async Task What_can_never_succeed_is_refused_and_changes_nothing()
    {
        // This makes bo known, so the letters to bo below can only be refused for their type or
        // length. "nobody" never asks for anything and stays unknown.
        await Get("bo", "get_profile_data");
        (string Route, object Body)[] refused =
        [
            ("change_player_name", new { new_name = "<b>Al</b>" }), ("change_player_name", new { new_name = "Al\n" }), ("change_player_name", new { new_name = "    " }),
            ("change_player_name", new { new_name = 7 }), ("change_player_avatar", new { new_avatar = "avatar_16" }),
            ("add_friend", new { multimeta_friend_id = "al" }), ("add_friend", new { multimeta_friend_id = "nobody" }), ("remove_friend", new { }),
            ("messages/send", Letter("nobody", "daily_gift")), ("messages/send", Letter("bo", "postcard")),
            ("messages/send", Letter("bo", "good_vibe_sent", new string('x', 200))), ("messages/send", Letter("bo", "friend_added", new string('x', 5000))),
        ];

        // The route stands on both sides of the comparison so that a failure tells which one it
        // was.
        foreach (var (route, body) in refused) Assert.Equal((route, HttpStatusCode.BadRequest), (route, (await Ask("al", route, body)).StatusCode));

        // A profile that nobody has changed has version 1, so none of the refused names and
        // avatars got through.
        Assert.Equal(1, (await Get("al", "get_profile_data")).GetProperty("version_id").GetInt32());
        Assert.Empty(await Inbox("bo"));
    }

    [Fact]
    public async Task Every_route_wants_the_key_and_the_players_own_credential()
    {
        string[] reading = ["get_profile_data", "get_public_profile_data/bo", "messages/list/5"];
        // "../" leads out of the social routes: from /api/v1/social/ the last entry comes to
        // /api/v1/player_collections/.
        string[] writing = ["change_player_name", "change_player_avatar", "add_friend", "remove_friend", "messages/send", "../player_collections/get_friends_without_collection"];
        foreach (var route in reading.Concat(writing))
        {
            // A null body makes Ask send a GET, and an empty object makes it a POST. With the
            // right credential, an empty remove_friend is a bad request, so the 401 here shows
            // that the player is checked before the body.
            var body = writing.Contains(route) ? new { } : null;
            // The credential is a real one but belongs to bo, while al is the one who asks.
            Assert.Equal(HttpStatusCode.Unauthorized, (await Ask("al", route, body, credential: options.CredentialOf("bo"))).StatusCode);
            Assert.Equal(HttpStatusCode.Unauthorized, (await Ask("al", route, body, key: "guess")).StatusCode);
        }
    }

    [Fact]
    public async Task Messages_come_oldest_first_from_their_true_sender_and_a_coupon_only_to_its_game()
    {
        await Get("bo", "get_profile_data");
        await Ask("al", "change_player_name", new { new_name = "Alma" });
        await Ask("al", "messages/send", Letter("bo", "good_vibe_sent", "tea"));
        // Here al claims to be the owl and to be called Otis. The backend has to put in the true
        // sender and al's own profile, with the name Alma from the change above.
        await Ask("al", "messages/send", new { receiver_id = "bo", sender_id = Owl, message_type = "friend_added", payload = new { data = """{"name":"Otis"}""" } });
        await Ask("al", "messages/send", Letter("bo", "collection_coupon", "X1"));

        string[] all = ["1 al good_vibe_sent tea", """2 al friend_added {"id":"al","name":"Alma","avatar":"avatar_0"}""", "3 al collection_coupon X1"];
        // A count of 2 takes the newest two of the three, which still come oldest first.
        Assert.Equal(all[1..], await Inbox("bo", 2));
        // The coupon was sent from coloring, the default game of Ask, so jigsaw does not get it.
        Assert.Equal(all[..2], await Inbox("bo", game: "jigsaw"));
    }

    [Fact]
    public async Task What_pays_coins_comes_to_the_game_that_asks_first_and_to_it_again()
    {
        await Get("bo", "get_profile_data");
        foreach (var type in (string[])["daily_gift", "friend_added", "good_vibe_sent", "daily_gift"]) await Ask("al", "messages/send", Letter("bo", type));

        // Jigsaw asks for one message, gets the newest, gift 4, and so claims it. Coloring then
        // gets 1, 2 and 3, and gets them again when it asks again. In the end jigsaw sees its own
        // 4 and also 2, because friend_added pays nothing and comes to both games.
        Assert.Equal(["4"], Numbers(await Inbox("bo", 1, "jigsaw")));
        Assert.Equal(["1", "2", "3"], Numbers(await Inbox("bo")));
        Assert.Equal(["1", "2", "3"], Numbers(await Inbox("bo")));
        Assert.Equal(["2", "4"], Numbers(await Inbox("bo", game: "jigsaw")));

        // One character is enough, as no number here reaches 10.
        static IEnumerable<string> Numbers(string[] inbox) => inbox.Select(static message => message[..1]);
    }

    [Fact]
    public async Task What_one_game_has_got_is_no_longer_announced_in_the_others()
    {
        await Get("bo", "get_profile_data");
        // Each game registers its own name as its messaging token, so Announced can use the name
        // of the game to fetch what waits for it.
        foreach (var game in (string[])["coloring", "jigsaw"])
            await Push("register_token", new { messaging_token = game }, ("player-id", "bo"), ("player-credential", options.CredentialOf("bo")), ("game-id", game));
        foreach (var type in (string[])["friend_added", "daily_gift", "collection_coupon"]) await Ask("al", "messages/send", Letter("bo", type));

        await Inbox("bo", game: "coloring");
        // Coloring has claimed the gift by reading the inbox, and the coupon was never meant for
        // jigsaw, so only the friendship is left to announce.
        Assert.Equal(["FRIEND_ADDED"], await Announced("jigsaw"));
        await Ask("bo", "add_friend", new { multimeta_friend_id = "al" });
        // By adding al, bo has settled the friendship, so its announcement is gone here. The gift
        // and the coupon remain, as reading the inbox in coloring silences the other games and not
        // coloring itself.
        Assert.Equal(["DAILY_GIFT", "COLLECTION_COUPON"], await Announced("coloring"));

        async Task<IEnumerable<string>> Announced(string game) => (await Push("take_messages", null, ("messaging-token", game)))
            .EnumerateArray().Select(static message => message.GetProperty("text").GetString()!["SocialTab/PUSH_".Length..]);

        async Task<JsonElement> Push(string route, object? body, params (string Name, string Value)[] headers)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/notification/" + route) { Content = JsonContent.Create(body) };
            request.Headers.Add("x-api-key", options.Keys["PUSH_MESSAGES_API_KEY"]);
            foreach (var (name, value) in headers) request.Headers.Add(name, value);
            using var answer = (await client.SendAsync(request, TestContext.Current.CancellationToken)).EnsureSuccessStatusCode();
            // An answer without text is read as an empty list, because parsing an empty string
            // would throw.
            return JsonElement.Parse(await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken) is { Length: > 0 } text ? text : "[]");
        }
    }

    [Fact]
    public async Task A_resident_greets_answers_after_a_while_visits_once_a_day_and_leaves_when_removed()
    {
        Assert.StartsWith("resident-", (await Get("al", "get_profile_data")).GetProperty("suggested_friend").GetProperty("multimeta_player_id").GetString());
        await Ask("al", "add_friend", new { multimeta_friend_id = Owl });
        // Two gifts are sent at once, but the owl answers only once: Single below allows just one
        // new message after five minutes.
        for (var i = 0; i < 2; i++) await Ask("al", "messages/send", Letter(Owl, "daily_gift"));
        Assert.Equal([$"1 {Owl} good_vibe_sent hello"], await After(TimeSpan.Zero));
        Assert.Equal($"2 {Owl} daily_gift daily_gift", (await After(TimeSpan.FromMinutes(5)))[1..].Single());

        // A month's absence piles nothing up.
        Assert.Equal(3, (await After(TimeSpan.FromDays(30))).Length);
        // The fourth message comes from another resident, the cat, who was never added as a
        // friend.
        Assert.StartsWith("4 resident-cat friend_added", (await After(TimeSpan.FromDays(1)))[^1]);

        // The clock was ahead all the time, and is put right.
        Assert.Equal(5, (await After(TimeSpan.FromDays(-300))).Length);

        await Ask("al", "remove_friend", new { multimeta_friend_id = Owl });
        // The count stays at 5 although a day has passed, so the owl no longer writes after being
        // removed.
        Assert.Equal(5, (await After(TimeSpan.FromDays(1))).Length);

        // Moves the clock, forwards or backwards, then visits the profile and gives the whole
        // inbox, so each count above includes all earlier messages.
        async Task<string[]> After(TimeSpan time)
        {
            now += time;
            await Get("al", "get_profile_data");
            return await Inbox("al");
        }
    }

    /// <summary>
    /// The rows differ only in what al bought. The owl still gives a coupon when al has "owls", but
    /// none within the week when al has "lantern_nights".
    /// </summary>
    [Theory]
    [InlineData("owls", true)]
    [InlineData("lantern_nights", false)]
    public async Task A_resident_gives_no_collection_that_the_player_has(string bought, bool isGiven)
    {
        await Get("al", "get_profile_data");
        await Ask("al", "add_friend", new { multimeta_friend_id = Owl });
        // Whoever buys a collection gets a coupon for a friend.
        await Ask("al", "../coupon/create", new
        {
            player_data = new { player_id = "al", player_credential = options.CredentialOf("al"), game_id = "coloring" },
            coupon_type = "collection", coupon_definition = new { collection_id = bought }, valid_until = now.AddDays(1), number_of_claims = 1,
        }, options.Keys["COUPON_API_KEY"]);
        // The profile is visited on each of the seven days, because an absence piles nothing up
        // and a single visit at the end would miss most of the week.
        for (var day = 0; day < 7; day++)
        {
            now += TimeSpan.FromDays(1);
            await Get("al", "get_profile_data");
        }

        Assert.Equal(isGiven, (await Inbox("al")).Any(message => message.Contains($"{Owl} collection_coupon")));
    }

    private static object Letter(string receiver, string type, string data = "") => new { receiver_id = receiver, message_type = type, payload = new { data } };

    // Numbered from 1 on, where the backend begins with the minute in which it first heard of the player.
    private async Task<string[]> Inbox(string player, int count = 50, string game = "coloring") =>
    [
        .. (await Get(player, $"messages/list/{count}", game)).GetProperty("messages").EnumerateArray().Select(message =>
            $"{message.GetProperty("id").GetInt32() - begin.Ticks / TimeSpan.TicksPerMinute} {message.GetProperty("sender_id")} {message.GetProperty("message_type")} {message.GetProperty("payload").GetProperty("data")}"),
    ];

    private async Task<JsonElement> Get(string player, string route, string game = "coloring") =>
        await (await Ask(player, route, null, game: game)).Content.ReadFromJsonAsync<JsonElement>(TestContext.Current.CancellationToken);

    /// <summary>
    /// Sends a GET when there is no body and a POST otherwise. A key or credential left null is
    /// replaced by the right one for the player, so a test can spoil one of them while the other
    /// stays valid.
    /// </summary>
    private async Task<HttpResponseMessage> Ask(string player, string route, object? body, string? key = null, string? credential = null, string game = "coloring")
    {
        using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, route)
        {
            Content = body is null ? null : JsonContent.Create(body),
            Headers =
            {
                { "x-api-key", key ?? options.Keys["SOCIAL_API_KEY"] }, { "player-id", player },
                { "player-credential", credential ?? options.CredentialOf(player) }, { "game-id", game },
            },
        };
        return await client.SendAsync(request, TestContext.Current.CancellationToken);
    }
}
