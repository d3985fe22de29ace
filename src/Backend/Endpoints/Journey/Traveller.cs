namespace Orvane.Backend;

/// <summary>The time in which a player may collect the points for the next level. Times are seconds since 1970.</summary>
internal sealed record JourneyEvent(long Id, long Start, long End, int Required, int Collected)
{
    public bool HasSucceeded => Collected >= Required;

    public string StatusAt(long now) => HasSucceeded ? "succeeded" : now >= End ? "failed" : "in_progress";

    public bool IsRunningAt(long now) => !HasSucceeded && now < End;
}

/// <summary>One player's journey, within one transaction. Whoever has none yet begins at level 1.</summary>
internal sealed class Traveller
{
    public const string Tables = """
        CREATE TABLE IF NOT EXISTS journey_players (
            player TEXT PRIMARY KEY, level INTEGER NOT NULL, event INTEGER, forced_seconds INTEGER, forced_points INTEGER);
        CREATE TABLE IF NOT EXISTS journey_events (
            id INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL,
            starts INTEGER NOT NULL, ends INTEGER NOT NULL, required INTEGER NOT NULL, collected INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS journey_transactions (player TEXT NOT NULL, id TEXT NOT NULL, PRIMARY KEY (player, id));
        CREATE TABLE IF NOT EXISTS journey_claims (player TEXT NOT NULL, game TEXT NOT NULL, time TEXT NOT NULL, PRIMARY KEY (player, game))
        """;

    private readonly Transaction transaction;

    public Traveller(Transaction transaction, string playerId, string gameId, DateTime now)
    {
        (this.transaction, Id, GameId) = (transaction, playerId, gameId);
        Now = (long)(now - DateTime.UnixEpoch).TotalSeconds;
        transaction.Execute("INSERT OR IGNORE INTO journey_players (player, level) VALUES ($1, 1)", Id);
    }

    public string Id { get; }
    public string GameId { get; }
    public long Now { get; }

    /// <summary>Also one that has ended, until the next is started.</summary>
    public JourneyEvent? CurrentEvent => FindEvent(transaction.Value<long>("SELECT event FROM journey_players WHERE player = $1", Id));

    public int Level => transaction.Value<int>("SELECT level FROM journey_players WHERE player = $1", Id);

    /// <summary>What a developer has asked for in place of the rules.</summary>
    public (int Seconds, int Points)? Overrides
    {
        get => transaction.Rows<(int, int)?>(
            "SELECT forced_seconds, forced_points FROM journey_players WHERE player = $1 AND forced_seconds IS NOT NULL",
            static row => (row.GetInt32(0), row.GetInt32(1)), Id).FirstOrDefault();
        set => transaction.Execute("UPDATE journey_players SET forced_seconds = $2, forced_points = $3 WHERE player = $1", Id, value?.Seconds, value?.Points);
    }

    /// <summary>Each game pays the level's reward in its own coins, so each has its own last claim.</summary>
    public string LastClaim
    {
        get => transaction.Value<string>("SELECT time FROM journey_claims WHERE player = $1 AND game = $2", Id, GameId) ?? "";
        set => transaction.Execute("INSERT INTO journey_claims VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET time = MAX(time, $3)", Id, GameId, value);
    }

    public JourneyEvent? FindEvent(long id) => transaction.Rows(
        "SELECT starts, ends, required, collected FROM journey_events WHERE id = $1 AND player = $2",
        row => new JourneyEvent(id, row.GetInt64(0), row.GetInt64(1), row.GetInt32(2), row.GetInt32(3)), id, Id).FirstOrDefault();

    public string StartEvent(string transactionId, JourneyRules rules)
    {
        if (IsKnown(transactionId)) return "Event with this transaction id already present in the system";

        var last = CurrentEvent;
        if (last?.IsRunningAt(Now) == true) return "Player already in event";

        var level = Level;
        var (seconds, required) = Overrides ?? ((int)(rules.EventMinutes * 60), rules.RequiredPoints.At(level));
        var bonus = last is { HasSucceeded: false } ? Math.Min(rules.PointsAfterFailure.At(level), required - 1) : 0;
        var id = transaction.Value<long>(
            "INSERT INTO journey_events VALUES (NULL, $1, $2, $3, $4, $5) RETURNING id", Id, Now, Now + seconds, required, bonus);
        transaction.Execute("UPDATE journey_players SET event = $2 WHERE player = $1", Id, id);
        Remember(transactionId);
        return "Event started";
    }

    /// <summary>The points that fill the event raise the level at once.</summary>
    public string SubmitPoints(string transactionId, int eventId, int points)
    {
        if (IsKnown(transactionId)) return "Points submission with this transaction id is already present in the system";
        if (FindEvent(eventId) is not { } target) return "Event not found";
        if (!target.IsRunningAt(Now)) return "Cannot add points to finished or failed event";

        var collected = Math.Min((long)target.Collected + points, target.Required);
        transaction.Execute("UPDATE journey_events SET collected = $2 WHERE id = $1", eventId, collected);
        if (collected == target.Required) SetLevel(Math.Min(Level + 1, JourneyRules.TopLevel));
        Remember(transactionId);
        return "Points submitted";
    }

    /// <summary>Ends the running event and begins another: only with a new event do the games take on a level.</summary>
    public void BeginAgainAt(int level, JourneyRules rules)
    {
        transaction.Execute("UPDATE journey_events SET ends = MIN(ends, $2) WHERE player = $1", Id, Now);
        transaction.Execute("UPDATE journey_players SET event = NULL WHERE player = $1", Id);
        SetLevel(level);
        StartEvent(Guid.NewGuid().ToString(), rules);
    }

    public void ForgetClaims() => transaction.Execute("DELETE FROM journey_claims WHERE player = $1", Id);

    private void SetLevel(int level) => transaction.Execute("UPDATE journey_players SET level = $2 WHERE player = $1", Id, level);

    private bool IsKnown(string transactionId) =>
        transaction.Value<bool>("SELECT 1 FROM journey_transactions WHERE player = $1 AND id = $2", Id, transactionId);

    private void Remember(string transactionId) => transaction.Execute("INSERT INTO journey_transactions VALUES ($1, $2)", Id, transactionId);
}
