using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Orvane.Backend;

/// <param name="Id">That of the player's account, so it is the same in all games.</param>
/// <param name="Version">Rises with each change that the player makes.</param>
internal sealed record SocialProfile(string Id, string Name, string Avatar, int Version, int MessageCount, DateTime LastActive);

/// <param name="Game">Where it was written.</param>
/// <param name="Data">A vibe, a gift or a coupon's code.</param>
/// <param name="Collection">What a coupon opens.</param>
internal sealed record SocialLetter(string Sender, string Receiver, string Game, string Type, string Data = "", string Collection = "")
{
    public const string FriendAdded = "friend_added";
    public const string GoodVibe = "good_vibe_sent";
    public const string CollectionCoupon = "collection_coupon";
    public const string DailyGift = "daily_gift";

    public static bool IsType(string? type) => type is FriendAdded or GoodVibe or CollectionCoupon or DailyGift;
}

/// <summary>Profiles, friendships and messages, as one request finds them. A friendship has one direction: each side adds the other.</summary>
internal sealed class SocialBook(Transaction transaction, DateTime now)
{
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS social_profiles (
            id TEXT PRIMARY KEY, name TEXT NOT NULL, avatar TEXT NOT NULL, version INTEGER NOT NULL, messages INTEGER NOT NULL, last_active INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS social_friends (
            player TEXT NOT NULL REFERENCES social_profiles, friend TEXT NOT NULL REFERENCES social_profiles, strength INTEGER NOT NULL,
            PRIMARY KEY (player, friend));
        CREATE TABLE IF NOT EXISTS social_messages (
            sender TEXT NOT NULL, receiver TEXT NOT NULL, game TEXT NOT NULL, type TEXT NOT NULL, data TEXT NOT NULL, collection TEXT NOT NULL,
            number INTEGER NOT NULL, sent INTEGER NOT NULL, PRIMARY KEY (receiver, number))
        """;

    /// <summary>Players begin with the name of one and a number: it reads the same in every language.</summary>
    private static readonly string[] Stars = ["Altair", "Atlas", "Capella", "Deneb", "Maia", "Mira", "Polaris", "Rigel", "Sirius", "Vega"];

    private const int MessagesKept = 500;
    private const int GreatestStrength = 100;

    public Transaction Transaction => transaction;
    public DateTime Now => now;

    public SocialProfile? Find(string? id) => transaction.Rows("SELECT * FROM social_profiles WHERE id = $1", ReadProfile, id).FirstOrDefault();

    /// <summary>
    /// Notes that the player is here, and makes a profile for one who has none. Messages are numbered from the minute on: the games
    /// pass over the numbers that they have had, also those of a database that was lost.
    /// </summary>
    public void Enter(string id, string? name = null, string? avatar = null) => transaction.Execute(
        """
        INSERT INTO social_profiles VALUES ($1, coalesce($2, $5), coalesce($3, 'avatar_0'), 1, $6, $4)
        ON CONFLICT DO UPDATE SET name = coalesce($2, name), avatar = coalesce($3, avatar), last_active = $4
        """,
        id, name, avatar, now.Ticks, $"{RandomNumberGenerator.GetItems<string>(Stars, 1)[0]} {RandomNumberGenerator.GetInt32(100, 1000)}",
        now.Ticks / TimeSpan.TicksPerMinute);

    /// <summary>Makes a new version of the profile, also when nothing is given.</summary>
    public void Change(string id, string? name = null, string? avatar = null) => transaction.Execute(
        "UPDATE social_profiles SET name = coalesce($2, name), avatar = coalesce($3, avatar), version = version + 1 WHERE id = $1", id, name, avatar);

    /// <summary>In the order in which they were added.</summary>
    public List<(SocialProfile Profile, int Strength)> FriendsOf(string id) => transaction.Rows(
        "SELECT social_profiles.*, strength FROM social_friends JOIN social_profiles ON id = friend WHERE player = $1 ORDER BY social_friends.rowid",
        row => (ReadProfile(row), row.GetInt32(6)), id);

    public bool HasAdded(string id, string friend) => transaction.Value<bool>("SELECT 1 FROM social_friends WHERE player = $1 AND friend = $2", id, friend);

    /// <summary>False when they were a friend already.</summary>
    public bool AddFriend(string id, string friend)
    {
        Change(id);
        foreach (var invitation in transaction.Rows(
            "SELECT number FROM social_messages WHERE receiver = $1 AND sender = $2 AND type = $3", row => row.GetInt32(0), id, friend, SocialLetter.FriendAdded))
            PushMessages.Withdraw(transaction, id, invitation);
        return transaction.Execute("INSERT OR IGNORE INTO social_friends VALUES ($1, $2, 1)", id, friend) > 0;
    }

    public void RemoveFriend(string id, string friend)
    {
        Change(id);
        transaction.Execute("DELETE FROM social_friends WHERE player = $1 AND friend = $2", id, friend);
    }

    /// <summary>Gives the message the receiver's next number, and tells the receiver's games of it.</summary>
    public void Deliver(SocialLetter letter)
    {
        var sender = Find(letter.Sender)!;
        // Who has added somebody is told by us: a sender could claim any name.
        if (letter.Type == SocialLetter.FriendAdded)
            letter = letter with { Data = new JsonObject { ["id"] = sender.Id, ["name"] = sender.Name, ["avatar"] = sender.Avatar }.ToJsonString() };

        var number = transaction.Value<int>("UPDATE social_profiles SET messages = messages + 1 WHERE id = $1 RETURNING messages", letter.Receiver);
        transaction.Execute("INSERT INTO social_messages VALUES ($1, $2, $3, $4, $5, $6, $7, $8)",
            letter.Sender, letter.Receiver, letter.Type == SocialLetter.CollectionCoupon ? letter.Game : "", letter.Type, letter.Data, letter.Collection, number, now.Ticks);
        transaction.Execute("DELETE FROM social_messages WHERE receiver = $1 AND number <= $2", letter.Receiver, number - MessagesKept);
        transaction.Execute("UPDATE social_friends SET strength = min(strength + 1, $3) WHERE (player, friend) IN (VALUES ($1, $2), ($2, $1))",
            letter.Sender, letter.Receiver, GreatestStrength);

        Dictionary<string, string> data = new() { ["message_id"] = $"{number}" };
        if (letter.Type == SocialLetter.CollectionCoupon)
        {
            // A code that is passed on runs out; what was given to a person waits for her, and all her games tell where.
            CouponBook.KeepForEver(transaction, letter.Data, letter.Sender);
            data["game_id"] = letter.Game;
        }

        PushMessages.Send(transaction, letter.Receiver, sender.Name, $"SocialTab/PUSH_{letter.Type.ToUpperInvariant()}", data);
    }

    /// <summary>
    /// The newest, the oldest of them first; those for another game count among them but are left out. A coupon is for the
    /// game in which it was written, and comes however many are newer until somebody has claimed it. What pays coins is for the
    /// game that asks first, or each game would pay them. The other games no longer announce what this one has got.
    /// </summary>
    public List<(int Number, SocialLetter Letter)> NewestMessages(string id, string game, int count)
    {
        var before = transaction.Value<long>("SELECT number FROM social_messages WHERE receiver = $1 ORDER BY number DESC LIMIT 1 OFFSET $2", id, count);
        transaction.Execute("UPDATE social_messages SET game = $3 WHERE receiver = $1 AND number > $2 AND game = '' AND type != $4",
            id, before, game, SocialLetter.FriendAdded);
        var messages = transaction.Rows(
            """
            SELECT * FROM social_messages WHERE receiver = $1 AND (game = $3 OR type = $4)
                AND (number > $2 OR type = $5 AND EXISTS (SELECT 1 FROM coupons WHERE code = data AND valid_until IS NULL AND claims_left != 0))
            ORDER BY number
            """,
            row => (Number: row.GetInt32(6), Letter: new SocialLetter(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetString(5))),
            id, before, game, SocialLetter.FriendAdded, SocialLetter.CollectionCoupon);
        foreach (var (number, letter) in messages)
            if (letter.Type != SocialLetter.FriendAdded) PushMessages.Withdraw(transaction, id, number, game);
        return messages;
    }

    /// <summary>As far as coupons tell: the player has redeemed one for it, or has made one to give away.</summary>
    public bool HasCollection(string id, string game, string collection) => transaction.Value<bool>(
        "SELECT 1 FROM coupons LEFT JOIN coupon_claims USING (code) WHERE game_id = $2 AND reward = $3 AND $1 IN (owner, player)", id, game, collection);

    private static SocialProfile ReadProfile(SqliteDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetString(2), row.GetInt32(3), row.GetInt32(4), new DateTime(row.GetInt64(5), DateTimeKind.Utc));
}
