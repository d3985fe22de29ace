using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Orvane.Backend;

/// <param name="Type"><see cref="Collection"/> or <see cref="Invite"/>.</param>
/// <param name="Owner">The account that has made it; empty for the studio's own.</param>
/// <param name="Reward">A collection, or the profile of the player who invites.</param>
/// <param name="ValidUntil">In UTC; none for ever.</param>
/// <param name="ClaimsLeft">-1 for any number.</param>
internal sealed record Coupon(string Code, string Type, string Owner, string GameId, string Reward, DateTime? ValidUntil, int ClaimsLeft)
{
    public const string Collection = "collection";
    public const string Invite = "invite";

    public string Link => Type == Invite ? $"https://invite.orvanedale.example/social/{Code}" : $"https://coupon.orvanedale.example/coupon/{Code}";

    public bool IsExpired(DateTime now) => now > ValidUntil;
}

/// <summary>All coupons, and who has claimed which.</summary>
internal static class CouponBook
{
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS coupons (
            code TEXT PRIMARY KEY COLLATE NOCASE, type TEXT NOT NULL, owner TEXT NOT NULL, game_id TEXT NOT NULL COLLATE NOCASE,
            reward TEXT NOT NULL, valid_until INTEGER, claims_left INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS coupons_by_owner ON coupons (owner);
        CREATE TABLE IF NOT EXISTS coupon_claims (code TEXT NOT NULL REFERENCES coupons, player TEXT NOT NULL, PRIMARY KEY (code, player))
        """;

    // Without the signs that are taken for each other when a code is read out or typed: 0 and O, 1 and I.
    private const string Alphabet = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    private const int CodeLength = 8;

    /// <summary>Makes a coupon with a code that nobody can guess.</summary>
    public static Coupon Issue(Transaction transaction, string type, string owner, string gameId, string reward, DateTime? validUntil, int claims = 1)
    {
        while (true)
        {
            var coupon = new Coupon(RandomNumberGenerator.GetString(Alphabet, CodeLength), type, owner, gameId, reward, validUntil, claims);
            if (TryAdd(transaction, coupon)) return coupon;
        }
    }

    /// <summary>False when the code is taken.</summary>
    public static bool TryAdd(Transaction transaction, Coupon coupon) => transaction.Execute(
        "INSERT OR IGNORE INTO coupons VALUES ($1, $2, $3, $4, $5, $6, $7)",
        coupon.Code, coupon.Type, coupon.Owner, coupon.GameId, coupon.Reward, coupon.ValidUntil?.Ticks, coupon.ClaimsLeft) > 0;

    public static Coupon? Find(Transaction transaction, string code) =>
        transaction.Rows("SELECT * FROM coupons WHERE code = $1", Read, code).FirstOrDefault();

    /// <summary>Those that have not expired, spent ones too, the oldest first. What was given to a friend is no longer the owner's to give.</summary>
    public static List<Coupon> Of(Transaction transaction, string owner, string gameId, DateTime now) => transaction.Rows(
        "SELECT * FROM coupons WHERE owner = $1 AND game_id = $2 AND valid_until >= $3 ORDER BY rowid", Read, owner, gameId, now.Ticks);

    /// <summary>Only its owner can have that done to a coupon.</summary>
    public static void KeepForEver(Transaction transaction, string code, string owner) =>
        transaction.Execute("UPDATE coupons SET valid_until = NULL WHERE code = $1 AND owner = $2 AND type = $3", code, owner, Coupon.Collection);

    public static bool HasClaimed(Transaction transaction, Coupon coupon, string player) =>
        transaction.Value<bool>("SELECT 1 FROM coupon_claims WHERE code = $1 AND player = $2", coupon.Code, player);

    public static void Claim(Transaction transaction, Coupon coupon, string player)
    {
        transaction.Execute("INSERT INTO coupon_claims VALUES ($1, $2)", coupon.Code, player);
        transaction.Execute("UPDATE coupons SET claims_left = claims_left - 1 WHERE code = $1 AND claims_left > 0", coupon.Code);
    }

    private static Coupon Read(SqliteDataReader row) => new(
        row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4),
        row.IsDBNull(5) ? null : new DateTime(row.GetInt64(5), DateTimeKind.Utc), row.GetInt32(6));
}
