/*
 * Fetches the public data of one player by id in a single GET without retries. A refused id, a
 * failed call, a status other than 200 or an unreadable answer all give none.
 */
using Orvane.Engine.Json;

namespace Orvane.Social;

public sealed class GetFriendDataRequest : SocialServerRequest
{
    private const string METHOD = "get_public_profile_data";

    public async Task<Optional<FriendData>> Execute(string friendId)
    {
        // The id comes out of another player's coupon, and no escaping keeps these from changing the path.
        if (friendId is "" or "." or "..") return new();
        if (!(await Request(METHOD, null, await BuildHeadersAsync(), isPostMethod: false, friendId)).TryGetValue(out var response)) return new();

        OVL.Debug("[GetFriendData] Response: " + response.Text);
        if (!IsOkResponse(response)) return new();

        try
        {
            var json = JsonNode.Parse(response.Text);
            if (!json.IsObject) return new();

            var player = GetProfileRequest.ParsePlayer(json);
            // The answer may come without an id. The requested one then takes its place, so that
            // the caller can still tell whose data this is.
            return new(player.ID.Length > 0 ? player : player with { ID = friendId });
        }
        catch (FormatException error)
        {
            OVL.Error("[GetFriendData] Failed to parse response JSON: " + error.Message);
            return new();
        }
    }
}
