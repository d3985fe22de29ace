/*
 * Finds out which of the given friends lack a collection, by posting its name to an address of its
 * own with its own API key. It therefore builds the WebRequest itself and borrows only the headers
 * and the status check from the base class. There is one attempt, and none comes back if it fails
 * or cannot be parsed.
 */
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;
using Eligibilities = System.Collections.Generic.Dictionary<string, Orvane.Social.FriendCouponEligibility>;

namespace Orvane.Social;

/// <summary>Asks another service, once, which friends lack a collection.</summary>
public sealed class GetFriendsCategoryClaimedRequest : SocialServerRequest
{
    private const string KEY_COLLECTION_NAME = "collection_name";
    private const string KEY_FRIENDS_WITHOUT_COLLECTION = "friends_without_collection";
    private const float TimeoutSeconds = 5;

    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;

    public async Task<Optional<Eligibilities>> Execute(string categoryId, IReadOnlyList<string> friendIds)
    {
        var body = new JsonObject { [KEY_COLLECTION_NAME] = categoryId }.ToString();
        OVL.Info($"[GetFriendsCategoryClaimed] url: {Config.FriendsCategoriesBaseUrl}, body: {body}");
        var request = new WebRequest(Config.FriendsCategoriesBaseUrl, "POST")
        {
            Headers = [.. BuildFriendsCategoriesHeaders()], Text = body, Timeout = TimeoutSeconds,
        };

        var response = await Async.WaitFor(request.Send());
        if (response.IsSuccess) OVL.Debug("[GetFriendsCategoryClaimed] Response: " + response.Text);
        else OVL.Error("[GetFriendsCategoryClaimed] Error: " + response.Error);
        return new(IsOkResponse(response) ? ParseResponse(response.Text, friendIds) : null);
    }

    private OrderedDictionary<string, string> BuildFriendsCategoriesHeaders()
    {
        var headers = BuildHeaders(_playerAccountProvider.PlayerId);
        // Overwrites the social backend's key that BuildHeaders has set under the same name; the
        // player's headers stay.
        headers[HEADER_KEY] = Config.FriendsCategoriesApiKey;
        return headers;
    }

    private Eligibilities? ParseResponse(string text, IReadOnlyList<string> friendIds)
    {
        try
        {
            var without = JsonNode.Parse(text)[KEY_FRIENDS_WITHOUT_COLLECTION].Children.Select(id => id.Value).ToHashSet();
            // A friend whom the answer does not name counts as having the collection: for friends
            // A and B and the answer ["B"], A gets HasCategory and B DoesntHaveCategory. Distinct
            // is needed because ToDictionary throws on a repeated key.
            return friendIds.Distinct()
                .ToDictionary(id => id, id => without.Contains(id) ? FriendCouponEligibility.DoesntHaveCategory : FriendCouponEligibility.HasCategory);
        }
        catch (FormatException error)
        {
            OVL.Error("[GetFriendsCategoryClaimed] Failed to parse response JSON: " + error.Message);
            return null;
        }
    }
}
