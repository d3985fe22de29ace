using System.Net;
using System.Net.Http.Json;
using System.Text.Json;

namespace Orvane.Backend.Tests;

public sealed class CouponEndpointTests() : EndpointWorld("/api/v1/coupon/", ("coupons.json", """[{ "code": "TWICE", "game_id": "coloring", "collection_id": "owls", "claims": 2 }]"""))
{
    [Fact]
    public async Task Of_many_who_claim_a_coupon_at_the_same_moment_one_gets_it()
    {
        var code = await Create(Order("al"));

        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(player => Claim($"player{player}", code)));

        Assert.Single(answers, static answer => answer == "OK");
        Assert.Equal(0, (await Ask("check", new { coupon_code = code })).Body.GetProperty("claims_left").GetInt32());
    }

    [Fact]
    public async Task The_claims_of_the_studios_coupon_are_counted_by_player() => Assert.Equal(
        ["OK", "Coupon already claimed by this player", "OK", "Coupon has no claims left", "Coupon not found"],
        [await Claim("al", "twice"), await Claim("al", "TWICE"), await Claim("bo", "TWICE"), await Claim("cy", "TWICE"), await Claim("cy", "NONE")]);

    [Fact]
    public async Task An_invitation_stays_good_until_it_expires_and_a_list_holds_the_own_coupons_of_one_game()
    {
        var (invitation, present) = (await Create(Order("al", "invite", "al")), await Create(Order("al")));
        await Create(Order("bo"));
        await Create(Order("al", game: "jigsaw"));
        Assert.Equal("An invitation cannot be claimed", await Claim("bo", invitation));
        Assert.Equal([$"https://invite.orvanedale.example/social/{invitation}", $"https://coupon.orvanedale.example/coupon/{present}"], await Links("al"));

        now += TimeSpan.FromDays(2);

        Assert.Empty(await Links("al"));
        Assert.Equal("Coupon expired", await Claim("bo", present));
        Assert.False((await Ask("valid", new { coupon_code = invitation })).Body.GetProperty("valid").GetBoolean());
    }

    [Fact]
    public async Task What_is_forged_or_malformed_is_refused_and_leaves_nothing()
    {
        var impostor = new { player_data = new { player_id = "al", player_credential = options.CredentialOf("bo"), game_id = "coloring" }, coupon_code = "TWICE" };
        foreach (var route in (string[])["create", "list", "claim"]) Assert.Equal(HttpStatusCode.Unauthorized, (await Ask(route, impostor)).Status);
        foreach (var route in (string[])["create", "list", "claim", "check", "valid"])
            Assert.Equal(HttpStatusCode.Unauthorized, (await Ask(route, Order("al"), key: "guessed")).Status);

        Assert.Equal(HttpStatusCode.Forbidden, (await Ask("create", Order("al", "invite", "bo"))).Status);
        object[] malformed = [Order("al", "postcard"), Order("al", reward: ""), Order("al", reward: new string('x', 200)), Order("al", claims: -1), "text", new { }];
        foreach (var body in malformed) Assert.Equal(HttpStatusCode.BadRequest, (await Ask("create", body)).Status);

        Assert.Empty(await Links("al"));
    }

    private object Player(string id, string game = "coloring") => new { player_id = id, player_credential = options.CredentialOf(id), game_id = game };

    private object Order(string player, string type = "collection", string reward = "owls", int claims = 1, string game = "coloring") => new
    {
        player_data = Player(player, game), coupon_type = type, coupon_definition = new { collection_id = reward, multimeta_player_id = reward },
        valid_until = now.AddDays(1), number_of_claims = claims,
    };

    private async Task<string> Create(object order) => (await Ask("create", order)).Body.GetProperty("coupon_code").GetString()!;

    private async Task<string> Claim(string player, string code)
    {
        var (status, body) = await Ask("claim", new { player_data = Player(player), coupon_code = code });
        return status == HttpStatusCode.OK ? "OK" : body.GetProperty("detail").GetString()!;
    }

    private async Task<IEnumerable<string?>> Links(string player) => (await Ask("list", new { player_data = Player(player) })).Body
        .GetProperty("coupons").EnumerateArray().Select(static coupon => coupon.GetProperty("coupon_link").GetString());

    private async Task<(HttpStatusCode Status, JsonElement Body)> Ask(string route, object body, string? key = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, route)
        {
            Content = JsonContent.Create(body), Headers = { { "x-api-key", key ?? options.Keys["COUPON_API_KEY"] } },
        };
        using var answer = await client.SendAsync(request, TestContext.Current.CancellationToken);
        return (answer.StatusCode, await answer.Content.ReadFromJsonAsync<JsonElement>(TestContext.Current.CancellationToken));
    }
}
