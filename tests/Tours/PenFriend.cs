using System.Net.Http.Json;
using System.Text.Json;
using Orvane.Backend;
using Orvane.Services;

namespace Orvane.Tours.Tests;

/// <summary>Another player of the tour's backend, who needs no game and so can write while the tour's player is in the middle of something.</summary>
public sealed class PenFriend
{
    private readonly Tour tour;
    private readonly LocalBackendOptions backend;
    private readonly string id;
    private readonly string game;

    public PenFriend(Tour tour, string name, string avatar, string game = "coloring")
    {
        (this.tour, id, this.game) = (tour, $"pen-{avatar}", "com.orvanedale." + game);
        backend = new LocalBackendOptions { SampleFolder = "", ContentFolder = "", Keys = new KeyRing(Path.Combine(tour.DataFolder, "keys.json")) };
        Ask("social/get_profile_data");
        Ask("social/change_player_name", new { new_name = name });
        Ask("social/change_player_avatar", new { new_avatar = avatar });
    }

    /// <summary>What has come, as in "good_vibe_sent tea".</summary>
    public List<string> Inbox => [.. Ask("social/messages/list/50").GetProperty("messages").EnumerateArray()
        .Select(static message => $"{message.GetProperty("message_type")} {message.GetProperty("payload").GetProperty("data")}")];

    private static string PlayerId => Orl.Get<IPlayerAccountProvider>()!.PlayerId.Id;

    private object Credentials => new { player_id = id, player_credential = backend.CredentialOf(id), game_id = game };

    public void AddPlayer()
    {
        Ask("social/add_friend", new { multimeta_friend_id = PlayerId });
        Send("friend_added");
    }

    public void Send(string type, string data = "", string collection = "") =>
        Ask("social/messages/send", new { receiver_id = PlayerId, message_type = type, payload = new { data, category_id = collection } });

    /// <summary>The code of a new coupon for a collection, or else this player's friend code.</summary>
    public string MakeCoupon(string? collection = null) => Ask("coupon/create", new
    {
        player_data = Credentials, coupon_type = collection is null ? "invite" : "collection",
        coupon_definition = new { collection_id = collection, multimeta_player_id = id }, valid_until = tour.UtcNow.AddDays(9), number_of_claims = 1,
    }).GetProperty("coupon_code").GetString()!;

    public void Claim(string code) => Ask("coupon/claim", new { player_data = Credentials, coupon_code = code });

    private JsonElement Ask(string route, object? body = null)
    {
        using var client = new HttpClient();
        using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, new Uri(tour.BackendAddress, "/api/v1/" + route))
        {
            Content = body is null ? null : JsonContent.Create(body),
            Headers =
            {
                { "x-api-key", backend.Keys[route.StartsWith("coupon", StringComparison.Ordinal) ? "COUPON_API_KEY" : "SOCIAL_API_KEY"] },
                { "player-id", id }, { "player-credential", backend.CredentialOf(id) }, { "game-id", game },
            },
        };
        using var answer = client.Send(request).EnsureSuccessStatusCode();
        using var text = new StreamReader(answer.Content.ReadAsStream());
        return JsonElement.Parse(text.ReadToEnd() is { Length: > 0 } json ? json : "{}");
    }
}
