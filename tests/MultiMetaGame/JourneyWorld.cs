using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.MultiMetaGame.Tests;

/// <summary>What can become of a request.</summary>
public enum Fate { Answered, RequestLost, AnswerLost, Unauthorized, Invalid, ServerError, Nonsense, Useless, KilledBeforeAnswer, NeverAnswered }

/// <summary>The real engine and client, with a clock that follows the frames and a backend that does as the test says.</summary>
public sealed class JourneyWorld : IDisposable
{
    private const string Values = """
        { "MultiMetaGameSecurityRollout": [{ "name": "default", "weight": 100, "isEnabled": true }],
          "MultiMetaGameConfig": {
            "minutes_to_end_event_server_difference": 1, "hours_between_rewards": 20, "rollout_name": "journey",
            "delay_between_events_seconds": 30, "minimum_level_ftue": 2,
            "rewards_per_level": [{ "level": 1, "coins": 15, "experience": 40 }, { "level": 2, "coins": 20, "experience": 40 }] } }
        """;

    private readonly TestGame game = new();
    private readonly ManualClock clock;
    private readonly List<OrvaneService> services = [];
    private readonly Account account = new();
    private bool isKillDue;

    public JourneyWorld()
    {
        Host.UtcNow = new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        Orl.AddInterface<IConfigurationProvider>(new TestSources(remoteValues: Values).Build());
        Orl.AddInterface<IValidDateTimeProvider>(clock = new ManualClock(Host.UtcNow));
        Orl.AddInterface<IPlayerAccountProvider>(account);
        Host.Network.Answer("multi_meta_game", Answer);
    }

    public HeadlessHost Host => game.Host;

    public static MultiMetaGameManager Engine => (MultiMetaGameManager)Orl.Get<IMultiMetaGame>()!;
    public static IMultiMetaGameLevelingEvent? Event => Engine.GetLevelingEvent().GetValueOrDefault();

    public int RequiredPoints { get; set; } = 100;
    public Dictionary<string, Traveller> Travellers { get; } = [];
    public Traveller Ann => Of("ann");

    /// <summary>Of the next requests; all later ones are answered.</summary>
    public Queue<Fate> Fates { get; } = [];

    /// <summary>Answers in place of the backend's, by the end of the route.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    public List<(string Route, JsonNode Body, DateTime Time)> Asked { get; } = [];

    public JourneyWorld Start()
    {
        services.AddRange([
            new OrvaneAutoService<MultiMetaGameCorePersistence>(typeof(MultiMetaGameCorePersistence), [typeof(IMultiMetaGameCorePersistence)]),
            new OrvaneAutoService<MultiMetaGameUserIdProvider>(typeof(MultiMetaGameUserIdProvider), [typeof(IMultiMetaGameUserIdProvider)]),
            new MultiMetaGameConnectionService(), new MultiMetaGameService(),
        ]);
        foreach (var service in services) service.Start();
        Pass(1);
        return this;
    }

    /// <summary>With the first event running.</summary>
    public JourneyWorld SetOut()
    {
        Start();
        Engine.EnableMultiMetaGame();
        Pass(1);
        return this;
    }

    /// <summary>Nothing is stored at a service's end, so this is also what a kill leaves.</summary>
    public void Restart()
    {
        Stop();
        Start();
    }

    public void SignIn(string player)
    {
        account.PlayerId = new(player, player.Length > 0 ? "a secret" : "");
        account.OnPlayerAccountChanged.Invoke();
    }

    public void Pass(double seconds, double frame = 0.1)
    {
        for (var i = 0; i < Math.Round(seconds / frame); i++)
        {
            clock.UtcTime += TimeSpan.FromSeconds(frame);
            Host.Frame(frame);
            if (!isKillDue) continue;

            isKillDue = false;
            Restart();
        }
    }

    public Traveller Of(string player) => Travellers.TryGetValue(player, out var known) ? known : Travellers[player] = new();

    public void Dispose()
    {
        Stop();
        game.Dispose();
    }

    private void Stop()
    {
        foreach (var service in Enumerable.Reverse(services)) service.Stop();
        services.Clear();
    }

    private async Task<WebResponse> Answer(WebRequest request)
    {
        var route = string.Join('/', request.Address.Split('/')[^2..]);
        JsonNode.TryParse(request.Text, out var body);
        Asked.Add((route, body, clock.UtcTime));
        var fate = Fates.TryDequeue(out var next) ? next : Fate.Answered;
        var text = Answers.TryGetValue(route, out var given) ? given
            : fate is Fate.Answered or Fate.AnswerLost or Fate.KilledBeforeAnswer or Fate.Nonsense ? Serve(route, body).ToString()
            : "";
        isKillDue |= fate == Fate.KilledBeforeAnswer;
        if (fate is Fate.KilledBeforeAnswer or Fate.NeverAnswered) await new TaskCompletionSource().Task;

        await Waits.NextFrame();
        return fate switch
        {
            Fate.RequestLost or Fate.AnswerLost => WebResponse.Failed(WebResult.ConnectionError, "No connection."),
            Fate.Unauthorized => Reply(401, ""),
            Fate.Invalid => Reply(422, "what?"),
            Fate.ServerError => Reply(500, ""),
            Fate.Nonsense => Reply(200, "}{"),
            Fate.Useless => Reply(200, """{ "message": "OK" }"""),
            _ => Reply(200, text),
        };

        static WebResponse Reply(int status, string text) =>
            new() { Result = status == 200 ? WebResult.Success : WebResult.ProtocolError, Status = status, Bytes = Encoding.UTF8.GetBytes(text) };
    }

    private JsonObject Serve(string route, JsonNode body)
    {
        var player = Of(body["player_data"]["player_id"].Value);
        var status = player.EventId == 0 ? "none" : player.Points >= RequiredPoints ? "succeeded" : clock.UtcTime >= player.End ? "failed" : "in_progress";
        switch (route)
        {
            case "meta_game/get_status":
                return new() { ["current_level"] = player.Level, ["current_event_id"] = player.EventId == 0 ? JsonScalar.Null : player.EventId };
            case "events/get_status" or "transactions/submit_points" when status == "none":
                return Say("Event not found");
            case "events/get_status":
                return new()
                {
                    ["message"] = "OK",
                    ["status"] = new JsonObject
                    {
                        ["status"] = status, ["start_time"] = "2026-03-02T12:00:00", ["end_time"] = player.End.ToString("o"),
                        ["required_points"] = RequiredPoints, ["points_collected"] = player.Points,
                    },
                };
            case "transactions/start_new_event" when status != "in_progress":
                (player.EventId, player.Points, player.End) = (player.EventId + 1, 0, clock.UtcTime.AddDays(40));
                return Say("Event started");
            case "transactions/start_new_event":
                return Say("Player already in event");
            case "transactions/submit_points" when player.Transactions.Contains(body["transaction_id"].Value):
                return Say("Points submission with this transaction id is already present in the system");
            case "transactions/submit_points" when status != "in_progress":
                return Say("Cannot add points to finished or failed event");
            case "transactions/submit_points":
                player.Transactions.Add(body["transaction_id"].Value);
                player.Points += body["points"].AsInt;
                if (player.Points >= RequiredPoints) player.Level++;
                return Say("Points submitted");
            default:
                return [];
        }

        static JsonObject Say(string message) => new() { ["message"] = message };
    }

    private sealed class Account : IPlayerAccountProvider
    {
        public PlayerAuthorizationId PlayerId { get; set; } = new("ann", "ann's secret");
        public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();
    }

    public sealed class Traveller
    {
        public int Level { get; set; } = 1;
        public int EventId { get; set; }
        public int Points { get; set; }
        public DateTime End { get; set; }
        public HashSet<string> Transactions { get; } = [];
    }
}
