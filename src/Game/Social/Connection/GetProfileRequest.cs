/*
 * Loads the player's own profile with its friends, message count and suggested friend, and tells
 * the backend the device's time zone on the way. Execute adds the zone to the common headers,
 * sends a retried GET and hands the text to ParseProfile. ParsePlayer reads the fields common to
 * the player, a friend and a suggestion, and also serves GetFriendDataRequest.
 */
using System.Globalization;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Social;

public sealed class GetProfileRequest : SocialServerRequest
{
    private const string METHOD = "get_profile_data";
    private const string HEADER_TIMEZONE = "timezone";
    private const string KEY_RESP_MULTI_META_PLAYER_ID = "multimeta_player_id";
    private const string KEY_RESP_PLAYER_NAME = "player_name";
    private const string KEY_RESP_PLAYER_AVATAR = "player_avatar";
    private const string KEY_RESP_VERSION_ID = "version_id";
    private const string KEY_RESP_FRIENDS = "friends";
    private const string KEY_LAST_MESSAGE_NUMBER = "messages_count";
    private const string KEY_RESP_RELATIONSHIP_STRENGTH = "relationship_strength";
    private const string KEY_RESP_SUGGESTED_FRIEND = "suggested_friend";
    private const string KEY_RESP_LAST_ACTIVE_AT = "last_active_at";

    [Inject] private readonly IDateProvider _dateProvider = null!;

    public async Task<Optional<PlayerProfileData>> Execute()
    {
        var headers = await BuildHeadersAsync();
        // The two times are read one after the other: unrounded, two hours would be a moment less and count as one.
        var offsetMinutes = (int)Math.Round((_dateProvider.Now - _dateProvider.UtcNow).TotalMinutes);
        // Whole hours only, as the integer division cuts towards zero: 120 minutes give 2, 330
        // give 5 and -210 give -3.
        headers[HEADER_TIMEZONE] = (offsetMinutes / 60).ToString(CultureInfo.InvariantCulture);
        if (!(await RequestWithRetry(METHOD, null, headers, isPostMethod: false)).Data.TryGetValue(out var response)) return new();

        OVL.Debug($"[GetProfileData] Status: {response.Status}, Body: {response.Text}");
        return new(IsOkResponse(response) ? ParseProfile(response.Text) : null);
    }

    /// <summary>What anybody may know of a player.</summary>
    internal static FriendData ParsePlayer(JsonNode json) =>
        new(json[KEY_RESP_MULTI_META_PLAYER_ID].Value, SocialHelper.AsPlainText(json[KEY_RESP_PLAYER_NAME].Value), json[KEY_RESP_PLAYER_AVATAR].Value);

    /// <summary>
    /// Adds what is known of a friend beyond the public data. Without a strength in the answer it
    /// is 1, and a missing or unreadable time leaves LastActiveDate null. Times end up in UTC: one
    /// without an offset is taken as UTC already, and 12:00+02:00 becomes 10:00.
    /// </summary>
    private static List<FriendData> ParseFriends(JsonNode friends) =>
    [
        .. friends.Children.Select(json => ParsePlayer(json) with
        {
            RelationshipStrength = json.Has(KEY_RESP_RELATIONSHIP_STRENGTH) ? json[KEY_RESP_RELATIONSHIP_STRENGTH].AsInt : 1,
            LastActiveDate = DateTime.TryParse(json[KEY_RESP_LAST_ACTIVE_AT].Value, CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date) ? date : null,
        }),
    ];

    private PlayerProfileData? ParseProfile(string text)
    {
        try
        {
            // Blank text is treated like a JSON null, so both end in the same logged error instead
            // of reaching the parser.
            var json = string.IsNullOrWhiteSpace(text) ? JsonScalar.Null : JsonNode.Parse(text);
            if (json.IsNull)
            {
                OVL.Error("[GetProfileData] Failed to parse JSON: null node");
                return null;
            }

            // Taken for another player's, a profile without an id would wipe the one on the device.
            var (player, suggested) = (ParsePlayer(json), ParsePlayer(json[KEY_RESP_SUGGESTED_FRIEND]));
            // Thrown for the catch below, so that a profile without an id ends like malformed
            // JSON: logged, and null for the caller.
            if (player.ID.Length == 0) throw new FormatException("The profile has no id.");

            // A suggestion with an empty id means that nobody is suggested, and becomes none
            // rather than a friend without an id.
            return new PlayerProfileData(player.ID, player.Name, player.AvatarId, ParseFriends(json[KEY_RESP_FRIENDS]),
                json[KEY_RESP_VERSION_ID].AsInt, json[KEY_LAST_MESSAGE_NUMBER].AsInt, new(suggested.ID.Length > 0 ? suggested : null));
        }
        catch (FormatException error)
        {
            OVL.Error("[GetProfileData] Exception while parsing JSON: " + error.Message);
            return null;
        }
    }
}
