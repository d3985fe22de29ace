using System.IO.Compression;
using System.Net;
using System.Net.Http.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend.Tests;

public sealed class JourneyTests() : EndpointWorld("/", ("journey.json", """
    { "eventMinutes": 60, "requiredPoints": { "first": 100, "perLevel": 10 },
      "pointsAfterFailure": { "first": 20, "perLevel": 1 }, "pointsForInstallation": { "first": 25, "perLevel": 2 } }
    """), ("remote-values.json", """
    { "MultiMetaGameConfig": { "rewards_per_level": [{ "level": 1, "coins": 15 }, { "level": 2, "coins": 17 }] } }
    """))
{
    private static CancellationToken Token => TestContext.Current.CancellationToken;

    [Fact]
    public async Task A_full_event_raises_the_level_and_a_failed_one_gives_a_head_start()
    {
        Assert.Equal("""{"current_level":1,"current_event_id":null}""", (await Ask("meta_game/get_status")).ToJsonString());
        Assert.Equal("Event started", await Start("a"));
        Assert.Equal("Event with this transaction id already present in the system", await Start("a"));
        Assert.Equal("Player already in event", await Start("b"));
        Assert.Equal("Points submitted", await Submit("c", 1, 130));
        Assert.Equal("Cannot add points to finished or failed event", await Submit("d", 1, 5));
        Assert.Equal((2, "succeeded 100/100"), await Standing());

        await Start("e");
        now += TimeSpan.FromMinutes(60);
        Assert.Equal("Cannot add points to finished or failed event", await Submit("f", 2, 500));
        Assert.Equal((2, "failed 0/110"), await Standing());
        await Start("g");
        Assert.Equal((2, "in_progress 21/110"), await Standing());
    }

    [Fact]
    public async Task Two_games_that_send_at_once_count_each_transaction_once()
    {
        await Start("start");
        await using var second = LocalBackend.Start(options with { Database = new Database(Path.Combine(folder, "backend.db")) });
        await Task.WhenAll(
            from to in new[] { backend, second }
            from number in Enumerable.Range(0, 20)
            select Send("transactions/submit_points", new { transaction_id = $"t{number}", event_id = 1, points = 3 }, to: to));
        Assert.Equal((1, "in_progress 60/100"), await Standing());
    }

    [Theory]
    [InlineData("POST", "meta_game/get_status")]
    [InlineData("POST", "events/get_status")]
    [InlineData("POST", "transactions/start_new_event")]
    [InlineData("POST", "transactions/submit_points")]
    [InlineData("POST", "awards/claim")]
    [InlineData("GET", "awards/get_last_claimed")]
    [InlineData("GET", "player_overrides/get_player_overrides")]
    [InlineData("POST", "player_overrides/set_player_overrides")]
    [InlineData("POST", "player_overrides/remove_player_overrides")]
    [InlineData("POST", "player_overrides/set_level")]
    [InlineData("POST", "player_overrides/invalidate_all_players")]
    public async Task A_players_route_needs_its_own_key_and_his_credential(string method, string route)
    {
        var otherKey = route.StartsWith("player_overrides", StringComparison.Ordinal) ? "META_GAME_API_KEY" : "DEVELOPER_API_KEY";
        Assert.Equal(HttpStatusCode.Unauthorized, (await Send(route, method: method, keyName: otherKey)).StatusCode);
        Assert.Equal(HttpStatusCode.Unauthorized, (await Send(route, method: method, credential: options.CredentialOf("ben"))).StatusCode);
    }

    [Theory]
    [InlineData("""{ "transaction_id": "t", "event_id": 1, "points": -5 }""")]
    [InlineData("""{ "transaction_id": "t", "event_id": "1", "points": 5 }""")]
    [InlineData("""{ "transaction_id": "", "event_id": 1, "points": 5 }""")]
    [InlineData("""{ "transaction_id": "t", "event_id": 1, "points": 1e12 }""")]
    [InlineData("{}")]
    public async Task Malformed_points_are_refused(string body) =>
        Assert.Equal(HttpStatusCode.UnprocessableEntity, (await Send("transactions/submit_points", JsonNode.Parse(body))).StatusCode);

    [Fact]
    public async Task The_ranking_counts_only_who_has_set_out_and_nobody_reaches_into_anothers_event()
    {
        await Start("a");
        await Ask("meta_game/get_status", player: "onlooker");
        await Ask("player_overrides/set_level", new { new_level = 3 }, player: "ben");
        var foreign = await Ask("transactions/submit_points", new { transaction_id = "t", event_id = 1, points = 100 }, player: "ben");
        Assert.Equal("Event not found", (string?)foreign["message"]);

        var levels = (await Ask("meta_game/get_player_level_percentages", method: "GET"))["player_level_percentages"]!.AsObject();
        Assert.Equal(30, levels.Count);
        Assert.Equal(["[1,100]", "[0,50]", "[1,50]", "[0,0]"], levels.Take(4).Select(level => level.Value!.ToJsonString()));
    }

    [Fact]
    public async Task Overrides_shape_the_next_event_and_the_top_level_is_not_passed()
    {
        await Ask("player_overrides/set_player_overrides", new { event_duration = 90, event_points = 7, event_cooldown = 0 });
        await Ask("player_overrides/set_level", new { new_level = 30 });
        await Submit("a", 1, 7);
        Assert.Equal((30, "succeeded 7/7"), await Standing());

        await Ask("player_overrides/invalidate_all_players");
        Assert.Equal((1, "in_progress 0/100"), await Standing());
    }

    [Fact]
    public async Task The_last_claim_comes_back_without_its_zone()
    {
        Assert.Equal("", (string?)(await Ask("awards/get_last_claimed", method: "GET"))["claimed_at"]);
        await Ask("awards/claim", new { claimed_at = "2026-03-02T08:07:09Z" });
        Assert.Equal("2026-03-02T08:07:09", (string?)(await Ask("awards/get_last_claimed", method: "GET"))["claimed_at"]);
    }

    [Fact]
    public async Task A_new_level_brings_the_gifts_of_the_other_games_at_once()
    {
        var claim = new { activity_type = "bonus_offer_claimed", activity_details = new { next_reward_date = "2026-03-04 12:00" } };
        await AskForOffers("register_activity", claim, "coloring");
        Assert.Equal("false 15", await Gift());
        await Ask("player_overrides/set_level", new { new_level = 2 });
        Assert.Equal("true 17", await Gift());

        // At its next start the game tells of the same claim again.
        await AskForOffers("register_activity", claim, "coloring");
        Assert.Equal("true 17", await Gift());

        async Task<string> Gift()
        {
            var offer = new { offer_type = "DailyAndClaimBonusMicro", required_fields = new[] { "IsBonusToClaim", "CoinsAmountToClaim" } };
            var placement = new { placement_id = "HomeTab", offers = new[] { offer } };
            var answer = await AskForOffers("get_offer", new { available_offers = new[] { placement } }, "jigsaw");
            var fields = JsonNode.Parse(answer)!["offers"]![0]!["available_offers"]!.AsArray()
                .Single(one => (string?)one!["target_game_id"] == "com.orvanedale.coloring")!["offer_config"]!;
            return $"{fields["IsBonusToClaim"]} {fields["CoinsAmountToClaim"]}";
        }

        async Task<string> AskForOffers(string route, object members, string game) =>
            await (await Send("../cross_promo/" + route, members, keyName: "CROSS_PROMO_API_KEY", game: "com.orvanedale." + game))
                .EnsureSuccessStatusCode().Content.ReadAsStringAsync(Token);
    }

    [Fact]
    public async Task A_badge_pack_lies_where_the_backend_says()
    {
        var path = (string?)(await Ask("meta_game/get_player_level_resource_path", method: "GET"))["level_resource_path"];
        using var pack = new ZipArchive(new MemoryStream(await client.GetByteArrayAsync(path + "level_30.zip", Token)));
        Assert.Equal(["level_30/Colors.json", "level_30/active.png", "level_30/inactive.png", "level_30/symbol.png"], pack.Entries.Select(entry => entry.FullName));
        Assert.Equal(HttpStatusCode.NotFound, (await client.GetAsync(path + "level_31.zip", Token)).StatusCode);
    }

    private async Task<string?> Start(string id) => (string?)(await Ask("transactions/start_new_event", new { transaction_id = id }))["message"];

    private async Task<string?> Submit(string id, int eventId, int points) =>
        (string?)(await Ask("transactions/submit_points", new { transaction_id = id, event_id = eventId, points }))["message"];

    private async Task<(int, string)> Standing()
    {
        var player = await Ask("meta_game/get_status");
        var current = (await Ask("events/get_status", new { event_id = (int)player["current_event_id"]! }))["status"]!;
        return ((int)player["current_level"]!, $"{current["status"]} {current["points_collected"]}/{current["required_points"]}");
    }

    private async Task<JsonNode> Ask(string route, object? members = null, string method = "POST", string player = "ann") =>
        (await (await Send(route, members, method, player)).EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonNode>(Token))!;

    private Task<HttpResponseMessage> Send(
        string route, object? members = null, string method = "POST", string player = "ann", string? keyName = null, string? credential = null, LocalBackend? to = null,
        string game = "game")
    {
        var body = System.Text.Json.JsonSerializer.SerializeToNode(members ?? new object())!;
        body["player_data"] = new JsonObject { ["player_id"] = player, ["player_credential"] = credential ?? options.CredentialOf(player), ["game_id"] = game };
        keyName ??= route.StartsWith("player_overrides", StringComparison.Ordinal) ? "DEVELOPER_API_KEY" : "META_GAME_API_KEY";
        return client.SendAsync(
            new HttpRequestMessage(new HttpMethod(method), new Uri((to ?? backend).Address, "/api/v1/multi_meta_game/" + route))
            {
                Content = JsonContent.Create(body), Headers = { { "x-api-key", options.Keys[keyName] } },
            },
            Token);
    }
}
