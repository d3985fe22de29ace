using System.Net;
using System.Net.Http.Json;
using System.Text;
using System.Text.Json.Nodes;

namespace Orvane.Backend.Tests;

public class AccountEndpointTests(BackendFixture backend) : IClassFixture<BackendFixture>
{
    private static CancellationToken Token => TestContext.Current.CancellationToken;

    private sealed record Player(string Id, string Credential);

    [Fact]
    public async Task A_device_is_one_player_in_all_games_until_one_of_them_chooses_another()
    {
        var (first, second) = (await Create("shared phone"), await Create("other phone"));
        Assert.Equal(first, await Create("shared phone"));
        Assert.Equal(first.Id, await LookUp("shared phone", "jigsaw"));

        Assert.Equal(HttpStatusCode.OK, (await Account("bind_player_id", "shared phone", player: second)).StatusCode);

        Assert.Equal((second.Id, first.Id), (await LookUp("shared phone", "coloring"), await LookUp("shared phone", "jigsaw")));
    }

    [Fact]
    public async Task Nobody_binds_or_unbinds_without_key_and_credential()
    {
        var (owner, thief) = (await Create("bound phone"), await Create("thief's phone"));
        HttpResponseMessage[] refused =
        [
            await Account("get_player_id", "bound phone", key: "DEVELOPER_API_KEY"),
            await Account("bind_player_id", "thief's phone", player: owner with { Credential = thief.Credential }),
            await Account("developer_access/unbind_player_id", "bound phone", player: owner),
        ];
        await Account("developer_access/unbind_player_id", "bound phone", player: thief, key: "DEVELOPER_API_KEY");

        Assert.All(refused, answer => Assert.Equal(HttpStatusCode.Unauthorized, answer.StatusCode));
        Assert.Equal(owner.Id, await LookUp("bound phone", "coloring"));
        await Account("developer_access/unbind_player_id", "bound phone", player: owner, key: "DEVELOPER_API_KEY");
        Assert.Null(await LookUp("bound phone", "coloring"));
    }

    [Fact]
    public async Task One_player_can_neither_read_nor_write_anothers_value_and_no_secret_is_kept()
    {
        var (owner, thief) = (await Create("secret device id"), await Create("thief's phone"));
        await Cloud(owner, "mine");

        foreach (var intruder in (Player[])[owner with { Credential = thief.Credential }, owner with { Credential = "" }, new("", "")])
        {
            Assert.Equal("authorization_failed", (string?)(await Cloud(intruder))["status"]);
            Assert.Equal("authorization_failed", (string?)(await Cloud(intruder, "theirs"))["status"]);
        }

        Assert.Equal(("key_not_exists", "mine"), ((string?)(await Cloud(thief))["status"], (string?)(await Cloud(owner))["value"]));
        var kept = string.Concat(Directory.GetFiles(backend.Folder, "backend.db*").Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))));
        Assert.Equal((true, false, false), (kept.Contains(owner.Id), kept.Contains(owner.Credential), kept.Contains("secret device id")));
    }

    [Fact]
    public async Task Of_writes_on_one_version_exactly_one_wins()
    {
        var player = await Create("busy phone");
        var version = (string?)(await Cloud(player, "start"))["version"];

        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(number => Cloud(player, $"write {number}", version)));

        var winner = Array.IndexOf(answers, Assert.Single(answers, answer => (string?)answer["status"] == "ok"));
        Assert.Equal(7, answers.Count(answer => (string?)answer["last_value"] == $"write {winner}"));
        Assert.Equal("up_to_date", (string?)(await Cloud(player, version: (string?)answers[winner]["version"]))["status"]);
    }

    [Theory]
    [InlineData("/api/v1/player_account/get_player_id", "{}")]
    [InlineData("/api/v1/player_account/create_player_id", """{"game_id":"g","credentials":[null]}""")]
    [InlineData("/api/v1/player_account/create_player_id", """{"game_id":"g","credentials":[{"credential_type":"unknown","credential_id":"1"}]}""")]
    [InlineData("/cloud/version/api/v1/cloud_version/get", "{ broken")]
    [InlineData("/sign-in", """{"client_id":"c","redirect_uri":"https://elsewhere/","state":"1","account":"Hazel"}""")]
    [InlineData("/sign-in/token", "{}")]
    public async Task What_is_malformed_is_refused(string route, string body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, route) { Content = new StringContent(body, Encoding.UTF8, "application/json") };
        request.Headers.Add("x-api-key", backend.Keys["PLAYER_ACCOUNT_API_KEY"]);
        Assert.Equal(HttpStatusCode.BadRequest, (await backend.Client.SendAsync(request, Token)).StatusCode);
    }

    [Fact]
    public async Task A_code_buys_one_token_and_only_for_its_client()
    {
        const string Redirect = "com.orvanedale.coloring:/oauth2redirect";
        var chosen = await backend.Client.PostAsJsonAsync("/sign-in", new { client_id = "game", redirect_uri = Redirect, state = "1", account = "Hazel" }, Token);
        var code = ((string)(await Read(chosen))["link"]!).Split('=', '&')[1];

        Assert.Equal((false, true, false), (await Exchange("stranger"), await Exchange("game"), await Exchange("game")));

        async Task<bool> Exchange(string client) => (await backend.Client.PostAsync("/sign-in/token", new FormUrlEncodedContent(
            [new("code", code), new("client_id", client), new("redirect_uri", Redirect), new("grant_type", "authorization_code")]), Token)).IsSuccessStatusCode;
    }

    private static async Task<JsonNode> Read(HttpResponseMessage answer) => (await answer.Content.ReadFromJsonAsync<JsonNode>(Token))!;

    private async Task<Player> Create(string device)
    {
        var answer = await Read(await Account("create_player_id", device));
        return new Player((string)answer["player_id"]!, (string)answer["player_credential"]!);
    }

    private async Task<string?> LookUp(string device, string game) =>
        (string?)(await Read(await Account("get_player_id", device, game)))["player_ids"]!.AsArray().SingleOrDefault()?["player_id"];

    private async Task<HttpResponseMessage> Account(string call, string device, string game = "coloring", Player? player = null, string key = "PLAYER_ACCOUNT_API_KEY")
    {
        var credentials = new[] { new { credential_type = "device_id", credential_id = device } };
        using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/player_account/" + call)
        {
            Content = JsonContent.Create(new { game_id = game, platform = "android", player_id = player?.Id, player_credential = player?.Credential, credentials }),
            Headers = { { "x-api-key", backend.Keys[key] } },
        };
        return await backend.Client.SendAsync(request, Token);
    }

    private async Task<JsonNode> Cloud(Player player, string? value = null, string? version = null)
    {
        var call = value is null ? "get_value" : "put_value";
        using var request = new HttpRequestMessage(value is null ? HttpMethod.Get : HttpMethod.Post, $"/cloud/v6/{call}?app_id=coloring&last_version={version}")
        {
            Content = value is null ? null : JsonContent.Create(new { value }),
            Headers = { { "player-id", player.Id }, { "player-credentials", player.Credential } },
        };
        request.Headers.TryAddWithoutValidation("authorization", backend.Keys["CLOUD_API_KEY"]);
        return await Read(await backend.Client.SendAsync(request, Token));
    }
}
