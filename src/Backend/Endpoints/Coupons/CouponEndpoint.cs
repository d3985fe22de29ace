/*
 * Answers five POST routes with the help of CouponBook. The private Map wraps each answer: it
 * checks the API key, reads the body, and then runs the whole answer in one transaction. ForPlayer
 * puts a check of the player in front of create, list and claim; check and valid need the API key
 * alone. Find connects the database with the sample file, from which a coupon is copied when it is
 * first asked for.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Mvc;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>Makes, lists, checks and redeems coupons. The studio's own stand in "coupons.json".</summary>
internal sealed class CouponEndpoint : IEndpoint
{
    private const int LargestRequest = 4 << 10;
    private const int LongestId = 128;
    private const int MostClaims = 100;
    /// <summary>
    /// Counts what CouponBook.Of returns for one game: spent coupons are included, expired ones and
    /// those without an end are not.
    /// </summary>
    private const int MostCouponsOfAPlayer = 500;

    /// <summary>
    /// Set by the public Map before it registers the routes, whose handlers read it on each
    /// request.
    /// </summary>
    private LocalBackendOptions options = null!;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        this.options = options;
        options.Database.Declare(CouponBook.Tables);

        Map(app, "create", ForPlayer(Create));
        Map(app, "list", ForPlayer((transaction, _, player) =>
            Answer(new JsonObject { ["coupons"] = CouponBook.Of(transaction, player.PlayerId, player.GameId, options.Clock()).Select(Describe).ToJson() })));
        Map(app, "claim", ForPlayer(Claim));
        Map(app, "check", (transaction, body) => Find(transaction, body) is { } coupon ? Answer(Describe(coupon)) : NotFound());
        Map(app, "valid", (transaction, body) => Find(transaction, body) is { } coupon ? Answer(Validate(coupon)) : NotFound());
    }

    /// <summary>
    /// The body is read before the transaction starts, so a slow sender does not hold it open. The
    /// answer itself must be synchronous, and everything it checks and writes shares that
    /// transaction.
    /// </summary>
    private void Map(WebApplication app, string route, Func<Transaction, Body, IResult> answer) =>
        app.MapPost("/api/v1/coupon/" + route, async (HttpRequest request) =>
        {
            if (!request.Bears(options.Keys["COUPON_API_KEY"])) return Refuse(StatusCodes.Status401Unauthorized, "Wrong key");

            return await ReadBody(request) is { } body
                ? options.Database.Transact(transaction => answer(transaction, body))
                : Refuse(StatusCodes.Status400BadRequest, "The request cannot be read");
        }).WithMetadata(new RequestSizeLimitAttribute(LargestRequest));

    /// <summary>
    /// Turns an answer that needs a player into the two-argument form that Map takes. The answer
    /// runs only after the player's id and credential have been accepted, so it can use
    /// player.PlayerId as the caller's own.
    /// </summary>
    private Func<Transaction, Body, IResult> ForPlayer(Func<Transaction, Body, Player, IResult> answer) => (transaction, body) =>
    {
        if (body.PlayerData is not { } player || !IsId(player.GameId)) return Refuse(StatusCodes.Status400BadRequest, "'player_data' is incomplete");

        return options.IsPlayer(player.PlayerId, player.PlayerCredential)
            ? answer(transaction, body, player)
            : Refuse(StatusCodes.Status401Unauthorized, "Unknown player");
    };

    private IResult Create(Transaction transaction, Body body, Player player)
    {
        // The type decides which member of the definition holds the reward. An unknown type leaves
        // it null and is refused below as incomplete.
        var reward = body.CouponType switch
        {
            Coupon.Collection => body.CouponDefinition?.CollectionId,
            Coupon.Invite => body.CouponDefinition?.MultimetaPlayerId,
            _ => null,
        };
        // A number of claims that is left out arrives as 0 and is refused too, as is -1: players
        // cannot make coupons with unlimited claims or without an end.
        if (reward is null || !IsId(reward) || body.ValidUntil is not { } validUntil || body.NumberOfClaims is < 1 or > MostClaims)
            return Refuse(StatusCodes.Status400BadRequest, "The coupon is incomplete");
        if (body.CouponType == Coupon.Invite && reward != player.PlayerId)
            return Refuse(StatusCodes.Status403Forbidden, "Players invite only in their own name");
        if (CouponBook.Of(transaction, player.PlayerId, player.GameId, options.Clock()).Count >= MostCouponsOfAPlayer)
            return Refuse(StatusCodes.Status429TooManyRequests, "Too many coupons");

        // The book stores bare ticks and reads them back as UTC, so the offset has to be resolved
        // here: 12:00+02:00 is kept as 10:00.
        var coupon = CouponBook.Issue(transaction, body.CouponType!, player.PlayerId, player.GameId, reward, validUntil.UtcDateTime, body.NumberOfClaims);
        return Answer(new JsonObject { ["coupon_code"] = coupon.Code, ["coupon_link"] = coupon.Link });
    }

    // In any game: a link opens in the one that its receiver plays.
    private IResult Claim(Transaction transaction, Body body, Player player)
    {
        if (Find(transaction, body) is not { } coupon) return NotFound();

        // The order decides which reason a player hears: whoever has claimed the coupon is told so
        // even when it is also spent or expired. A count of -1 passes, as only 0 means spent.
        // HasClaimed must come before the claim below, since a second row for the same code and
        // player would break the primary key.
        var refusal = coupon switch
        {
            { Type: Coupon.Invite } => "An invitation cannot be claimed",
            _ when CouponBook.HasClaimed(transaction, coupon, player.PlayerId) => "Coupon already claimed by this player",
            { ClaimsLeft: 0 } => "Coupon has no claims left",
            _ when coupon.IsExpired(options.Clock()) => "Coupon expired",
            _ => null,
        };
        if (refusal is not null) return Refuse(StatusCodes.Status409Conflict, refusal);

        CouponBook.Claim(transaction, coupon, player.PlayerId);
        return Answer(new JsonObject());
    }

    // A spent or expired collection coupon passes here: the check that follows tells the player which of the two it is.
    private JsonObject Validate(Coupon coupon) => new JsonObject
    {
        ["code"] = coupon.Code,
        ["coupon_type"] = coupon.Type,
        ["valid"] = coupon.Type == Coupon.Collection || !coupon.IsExpired(options.Clock()),
        ["definition"] = Define(coupon),
    };

    /// <summary>
    /// Gives null for a missing or unknown code. Letter case does not matter in either place: the
    /// code column is NOCASE, and the file is compared without regard to case.
    /// </summary>
    private Coupon? Find(Transaction transaction, Body body)
    {
        // A code that was pasted often brings a space along.
        if (body.CouponCode?.Trim() is not { } code) return null;
        // The book has to be asked before the file, because only the book knows how many claims
        // are left.
        if (CouponBook.Find(transaction, code) is { } coupon) return coupon;

        // The studio's own enter the book when they are first asked for; from then on their claims are counted there.
        var file = Path.Combine(options.SampleFolder, "coupons.json");
        // The file is read on each miss in the book, so a newly added entry works without a
        // restart. Later edits to an entry that is already in the book have no effect.
        var samples = File.Exists(file) ? JsonSerializer.Deserialize(File.ReadAllText(file), SnakeBodies.Default.SampleArray)! : [];
        if (Array.Find(samples, sample => sample.Code.Equals(code, StringComparison.OrdinalIgnoreCase)) is not { } found) return null;

        // Takes the code as the file spells it, not as it was typed. The empty owner marks it as
        // the studio's, so it is in no player's list.
        coupon = new Coupon(found.Code, Coupon.Collection, "", found.GameId, found.CollectionId, found.ValidUntil?.UtcDateTime, found.Claims);
        // Must be stored before Claim runs, which lowers the count in this row.
        CouponBook.TryAdd(transaction, coupon);
        return coupon;
    }

    private static JsonObject Describe(Coupon coupon) => new JsonObject
    {
        ["code"] = coupon.Code,
        ["coupon_type"] = coupon.Type,
        ["claims_left"] = coupon.ClaimsLeft,
        ["definition"] = Define(coupon),
        ["valid_until"] = coupon.ValidUntil?.ToString("O", CultureInfo.InvariantCulture),
        ["coupon_link"] = coupon.Link,
    };

    /// <summary>
    /// The reward is one column in the book but goes out under a name that depends on the type.
    /// </summary>
    private static JsonObject Define(Coupon coupon) => coupon.Type == Coupon.Invite
        ? new JsonObject { ["multimeta_player_id"] = coupon.Reward, ["game_id"] = coupon.GameId }
        : new JsonObject { ["collection_id"] = coupon.Reward, ["game_id"] = coupon.GameId };

    /// <summary>
    /// Null stands for malformed JSON and for a literal null alike; Map answers both with 400.
    /// </summary>
    private static async Task<Body?> ReadBody(HttpRequest request)
    {
        try
        {
            return await JsonSerializer.DeserializeAsync(request.Body, SnakeBodies.Default.CouponBody);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static bool IsId(string? text) => text is { Length: > 0 and <= LongestId };

    private static IResult Answer(JsonObject body) => Results.Json(body);

    private static IResult NotFound() => Refuse(StatusCodes.Status404NotFound, "Coupon not found");

    private static IResult Refuse(int status, string detail) => Results.Json(new JsonObject { ["detail"] = detail }, statusCode: status);

    /// <summary>
    /// One shape serves all routes, and each answer checks the members that it needs itself.
    /// </summary>
    internal sealed record Body(
        Player? PlayerData, string? CouponCode, string? CouponType, Definition? CouponDefinition, DateTimeOffset? ValidUntil, int NumberOfClaims);

    internal sealed record Player(string PlayerId, string PlayerCredential, string GameId);

    internal sealed record Definition(string? CollectionId, string? MultimetaPlayerId);

    /// <summary>
    /// Claims becomes ClaimsLeft, so -1 allows any number; a null ValidUntil never expires.
    /// </summary>
    internal sealed record Sample(string Code, string GameId, string CollectionId, int Claims, DateTimeOffset? ValidUntil);
}
