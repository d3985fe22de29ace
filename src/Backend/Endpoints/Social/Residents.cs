namespace Orvane.Backend;

/// <summary>
/// The studio's three animals, who keep a lone player company. They have profiles and write messages like anybody, and
/// only to a player who has added one of them. The backend has no timers: what is due is done when that player asks next, and so is
/// what was put off further than ever happens, while the machine's clock was ahead.
/// </summary>
/// <param name="isEager">They do at once what otherwise takes minutes or days.</param>
internal sealed class Residents(SocialBook book, string player, string game, bool isEager)
{
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS resident_answers (player TEXT NOT NULL, resident TEXT NOT NULL, type TEXT NOT NULL, due INTEGER NOT NULL,
            PRIMARY KEY (player, resident, type));
        CREATE TABLE IF NOT EXISTS resident_visits (player TEXT PRIMARY KEY, count INTEGER NOT NULL, due INTEGER NOT NULL)
        """;

    private const string Thanks = "thanks";

    private static readonly TimeSpan TimeToAnswer = TimeSpan.FromMinutes(3);

    // Less than a day, so that somebody who plays each evening finds something each evening.
    private static readonly TimeSpan TimeBetweenVisits = TimeSpan.FromHours(20);

    private static readonly Resident[] All =
    [
        new("resident-owl", "Otis", "avatar_1", "lantern_nights", ["luck", "tea", "bravo"]),
        new("resident-cat", "Mabel", "avatar_3", "far_away", ["hug", "sunshine", "tea"]),
        new("resident-snail", "Sol", "avatar_7", "wide_horizons", ["flowers", "rainbow", "luck"]),
    ];

    /// <summary>What the visits bring, one after the other and then again.</summary>
    private static readonly string[] Visits =
    [
        SocialLetter.DailyGift, SocialLetter.FriendAdded, SocialLetter.GoodVibe, SocialLetter.DailyGift, SocialLetter.CollectionCoupon,
        SocialLetter.GoodVibe, SocialLetter.DailyGift,
    ];

    private Transaction Transaction => book.Transaction;

    /// <summary>One who is no friend yet, each day another.</summary>
    public string? Suggest()
    {
        var strangers = Array.FindAll(All, resident => !book.HasAdded(player, resident.Id));
        return strangers.Length == 0 ? null : strangers[DateOnly.FromDateTime(book.Now).DayNumber % strangers.Length].Id;
    }

    public void CatchUp()
    {
        foreach (var resident in All) book.Enter(resident.Id, resident.Name, resident.Avatar);
        SendAnswers();

        var friends = Array.FindAll(All, resident => book.HasAdded(player, resident.Id));
        if (friends.Length == 0) return;

        var visits = Transaction.Rows(
            "UPDATE resident_visits SET count = count + 1, due = $3 WHERE player = $1 AND due NOT BETWEEN $2 + 1 AND $3 RETURNING count - 1",
            row => row.GetInt32(0), player, book.Now.Ticks, (book.Now + TimeBetweenVisits).Ticks);
        if (visits is [var visit]) Write(friends[visit % friends.Length], Visits[visit % Visits.Length]);
    }

    public void OnAdded(string friend)
    {
        if (Find(friend) is not { } resident) return;

        book.AddFriend(resident.Id, player);
        book.Deliver(new(resident.Id, player, game, SocialLetter.GoodVibe, "hello"));
        var isFirst = Transaction.Execute("INSERT OR IGNORE INTO resident_visits VALUES ($1, 0, $2)", player, (book.Now + TimeBetweenVisits).Ticks) > 0;
        if (!isEager) return;

        Write(resident, SocialLetter.DailyGift);
        Write(resident, SocialLetter.CollectionCoupon);
        if (isFirst) Write(resident, SocialLetter.FriendAdded);
    }

    public void OnRemoved(string friend)
    {
        if (Find(friend) is null) return;

        book.RemoveFriend(friend, player);
        Transaction.Execute("DELETE FROM resident_answers WHERE player = $1 AND resident = $2", player, friend);
    }

    public void OnMessage(SocialLetter letter)
    {
        if (Find(letter.Receiver) is null || letter is { Type: SocialLetter.FriendAdded } or { Type: SocialLetter.GoodVibe, Data: Thanks }) return;
        if (letter.Type == SocialLetter.CollectionCoupon && !TryRedeem(letter)) return;

        var due = isEager ? book.Now : book.Now + TimeToAnswer;
        Transaction.Execute("INSERT OR IGNORE INTO resident_answers VALUES ($1, $2, $3, $4)", player, letter.Receiver, letter.Type, due.Ticks);
        SendAnswers();
    }

    private static Resident? Find(string id) => Array.Find(All, resident => resident.Id == id);

    private bool TryRedeem(SocialLetter letter)
    {
        if (CouponBook.Find(Transaction, letter.Data) is not { Type: Coupon.Collection, ClaimsLeft: not 0 } coupon) return false;
        if (coupon.IsExpired(book.Now) || CouponBook.HasClaimed(Transaction, coupon, letter.Receiver)) return false;

        CouponBook.Claim(Transaction, coupon, letter.Receiver);
        return true;
    }

    private void SendAnswers()
    {
        var due = Transaction.Rows("DELETE FROM resident_answers WHERE player = $1 AND due NOT BETWEEN $2 + 1 AND $3 RETURNING resident, type",
            row => (Resident: row.GetString(0), Type: row.GetString(1)), player, book.Now.Ticks, (book.Now + TimeToAnswer).Ticks);
        foreach (var (resident, type) in due)
        {
            if (type == SocialLetter.CollectionCoupon) book.Deliver(new(resident, player, game, SocialLetter.GoodVibe, Thanks));
            else Write(Find(resident)!, type);
        }
    }

    /// <summary>Where that type of message has been used up, a good vibe goes in its place.</summary>
    private void Write(Resident resident, string type)
    {
        var letter = new SocialLetter(resident.Id, player, game, type);
        if (type == SocialLetter.DailyGift && !HasSentGiftToday(resident))
        {
            book.Deliver(letter with { Data = "daily_gift" });
        }
        else if (type == SocialLetter.CollectionCoupon && !HasSentCoupon(resident) && !book.HasCollection(player, game, resident.Collection))
        {
            var coupon = CouponBook.Issue(Transaction, Coupon.Collection, "", game, resident.Collection, validUntil: null);
            book.Deliver(letter with { Data = coupon.Code, Collection = resident.Collection });
        }
        else if (type == SocialLetter.FriendAdded && Array.Find(All, IsStranger) is { } stranger)
        {
            book.AddFriend(stranger.Id, player);
            book.Deliver(letter with { Sender = stranger.Id });
        }
        else
        {
            book.Deliver(letter with { Type = SocialLetter.GoodVibe, Data = resident.Vibes[book.Find(player)!.MessageCount % resident.Vibes.Length] });
        }
    }

    // One who has written before has been sent away or was never answered, and does not ask again.
    private bool IsStranger(Resident resident) =>
        !Transaction.Value<bool>("SELECT 1 FROM social_messages WHERE receiver = $1 AND sender = $2", player, resident.Id);

    private bool HasSentGiftToday(Resident resident) => Transaction.Value<bool>(
        "SELECT 1 FROM social_messages WHERE receiver = $1 AND sender = $2 AND type = $3 AND sent BETWEEN $4 AND $5",
        player, resident.Id, SocialLetter.DailyGift, book.Now.Date.Ticks, book.Now.Ticks);

    private bool HasSentCoupon(Resident resident) => Transaction.Value<bool>(
        "SELECT 1 FROM social_messages WHERE receiver = $1 AND sender = $2 AND type = $3 AND game = $4",
        player, resident.Id, SocialLetter.CollectionCoupon, game);

    /// <param name="Collection">The one that it gives away, once in each game.</param>
    private sealed record Resident(string Id, string Name, string Avatar, string Collection, string[] Vibes);
}
