using CsCheck;
using Orvane.Engine;
using Orvane.Engine.Json;
using static Orvane.MultiMetaGame.Tests.JourneyWorld;

namespace Orvane.MultiMetaGame.Tests;

public class EngineTests
{
    private const string Submit = "transactions/submit_points";
    private const string StartEvent = "transactions/start_new_event";

    private static MultiMetaGameManager Journey => JourneyWorld.Engine;

    [Fact]
    public void A_full_event_is_claimed_once_and_its_excess_goes_on_after_the_pause()
    {
        using var world = new JourneyWorld().Start();
        Journey.AddPoints(50);
        Assert.True(Journey is { StatusWasEverFetched: true } && Journey.IsItTooEarlyForUserJourney());

        Journey.EnableMultiMetaGame();
        world.Pass(1);
        Assert.Equal(world.Ann.End.AddMinutes(-1), Event!.EndTime);
        Journey.AddPoints(90);
        Journey.AddPoints(30);
        Assert.Equal((100, 20), (Event.PointsCollected, Event.PointsExcess));
        world.Pass(2);
        Assert.Equal((MultiMetaGameLevelingEventStatus.Succeeded, 1), (Event.Status, Journey.CurrentLevel));

        Journey.Claim();
        Journey.Claim();
        world.Pass(28);
        Assert.Equal((2, null, true), (Journey.CurrentLevel, Event, Journey.GetDelayEndTimeBeforeNextEventStart().HasValue));
        world.Pass(4);
        Assert.Equal((2, 2, 20, 20), (Journey.CurrentLevel, world.Ann.EventId, world.Ann.Points, Event!.PointsCollected));
    }

    [Fact]
    public void Points_count_exactly_once_whatever_becomes_of_the_requests()
    {
        var step = Gen.Select(Gen.Int[1, 60], Gen.Enum<Fate>().Array[0, 4], Gen.Int[0, 20], Gen.Int[0, 3]);
        // The game is one of a kind in a process, so the rows are played one after the other.
        var random = new PCG(1, 20);
        for (var i = 0; i < 60; i++)
        {
            var row = step.Array[1, 8].Generate(random, null, out _);
            using var world = new JourneyWorld { RequiredPoints = 10_000 }.SetOut();
            foreach (var (points, fates, seconds, ending) in row)
            {
                foreach (var fate in fates) world.Fates.Enqueue(fate);
                Journey.AddPoints(points);
                world.Pass(seconds, frame: 0.25);
                if (ending == 0) world.Restart();
                if (ending == 1) Journey.Refresh(withHighPriority: true);
            }

            while (world.Fates.Count > 0 && world.Asked[^1].Time > Now().AddMinutes(-4)) world.Pass(60, frame: 1);
            world.Fates.Clear();
            world.Pass(400, frame: 1);
            var earned = row.Sum(static step => step.Item1);
            Assert.True((earned, earned) == (world.Ann.Points, Event?.PointsCollected),
                $"{world.Ann.Points} counted, {Event?.PointsCollected} shown of {Check.Print(row)}");
        }

        static DateTime Now() => Orl.Get<Services.IValidDateTimeProvider>()!.CurrentDateTime;
    }

    [Fact]
    public void A_refused_transaction_keeps_its_id_over_a_restart_and_needs_no_new_points_to_go()
    {
        using var world = new JourneyWorld().SetOut();
        world.Fates.Enqueue(Fate.ServerError);
        Journey.AddPoints(12);
        world.Pass(0.5);
        world.Restart();
        Assert.Equal(12, world.Ann.Points);
        Assert.Single(world.Asked.Where(ask => ask.Route == Submit).Select(ask => ask.Body.ToString()).Distinct());
        Assert.Equal(["player_data", "transaction_id", "event_id", "points"], world.Asked.Last(ask => ask.Route == Submit).Body.Keys);
    }

    [Theory]
    [InlineData("meta_game/get_status", """{ "message": "Player not found" }""")]
    [InlineData("meta_game/get_status", """{ "current_level": 1, "current_event_id": "3f2a" }""")]
    [InlineData("meta_game/get_status", """{ "current_level": 1, "current_event_id": null }""")]
    [InlineData("events/get_status", """{ "message": "OK" }""")]
    [InlineData("events/get_status", """{ "message": "Event not found" }""")]
    [InlineData("events/get_status", """{ "message": "OK", "status": { "start_time": "soon" } }""")]
    [InlineData(StartEvent, """{ "message": "Player has no level" }""")]
    [InlineData(StartEvent, """{ "message": "event started" }""")]
    public void A_useless_answer_is_not_asked_for_in_a_hurry_and_locks_nothing(string route, string answer)
    {
        using var world = new JourneyWorld();
        world.Answers[route] = answer;
        world.SetOut().Pass(120);
        Assert.InRange(world.Asked.Count, 2, 90);

        world.Answers.Clear();
        world.Pass(250, frame: 0.5);
        Assert.NotNull(Event);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_backend_that_has_lost_its_memory_begins_the_journey_anew(bool restarts)
    {
        using var world = new JourneyWorld().SetOut();
        Journey.AddPoints(12);
        world.Pass(2);
        world.Travellers.Clear();
        Journey.AddPoints(30);
        if (restarts) world.Restart();
        world.Pass(400, frame: 0.5);
        Assert.Equal((1, 30, 30), (world.Ann.EventId, world.Ann.Points, Event?.PointsCollected));
    }

    [Fact]
    public void Failures_space_the_requests_further_and_further()
    {
        using var world = new JourneyWorld();
        for (var i = 0; i < 8; i++) world.Fates.Enqueue(Fate.ServerError);
        world.Start().Pass(600, frame: 0.1);
        Assert.Equal([3, 6, 12, 24, 48, 96, 180, 180], world.Asked.Zip(world.Asked.Skip(1), (a, b) => (int)(b.Time - a.Time).TotalSeconds));
    }

    [Fact]
    public void An_event_of_weeks_is_seen_to_fail_at_its_end_and_the_next_follows_without_a_pause()
    {
        using var world = new JourneyWorld().SetOut();
        world.Pass(TimeSpan.FromDays(40).TotalSeconds + 3600, frame: 3600);
        world.Pass(1);
        Assert.Equal(MultiMetaGameLevelingEventStatus.Failed, Event!.Status);
        Journey.Claim();
        world.Pass(1);
        Assert.Equal((1, "2"), (Journey.CurrentLevel, Journey.GetCurrentEventId()));
    }

    [Theory]
    [InlineData(0, "ended known painted claimed")]
    [InlineData(0, "ended painted known claimed")]
    [InlineData(0, "offline painted ended known claimed")]
    [InlineData(100, "known painted claimed")]
    [InlineData(100, "painted known claimed")]
    public void Points_that_an_ended_event_does_not_take_go_on_to_the_next(int pointsBefore, string course)
    {
        using var world = new JourneyWorld().SetOut();
        Journey.AddPoints(pointsBefore);
        foreach (var step in course.Split(' '))
        {
            if (step == "offline") for (var i = 0; i < 3; i++) world.Fates.Enqueue(Fate.RequestLost);
            if (step == "painted") foreach (var points in (int[])[25, 20]) Journey.AddPoints(points);
            if (step == "ended") world.Ann.End = world.Host.UtcNow.AddDays(-1);
            if (step == "known") Journey.Refresh(withHighPriority: true);
            if (step == "claimed") Journey.Claim();
            world.Pass(step switch { "painted" => 0, "claimed" => 400, _ => 60 });
        }

        Assert.Equal((2, 45, 45, 0), (world.Ann.EventId, world.Ann.Points, Event?.PointsCollected, Event?.PointsExcess));
    }

    [Fact]
    public void A_changed_account_begins_afresh_even_in_the_middle_of_a_request()
    {
        using var world = new JourneyWorld().SetOut();
        world.Of("ben").Level = 7;
        world.Fates.Enqueue(Fate.NeverAnswered);
        Journey.AddPoints(130);
        world.SignIn("ben");
        world.Pass(10);
        Assert.Equal((7, 0, 0, 0), (Journey.CurrentLevel, Event!.PointsCollected, Event.PointsExcess, world.Of("ben").Points));
    }

    [Fact]
    public void A_new_installation_waits_for_its_account_and_takes_up_the_journey_of_another_game()
    {
        using var world = new JourneyWorld();
        world.SignIn("");
        world.Start().Pass(10);
        Assert.Empty(world.Asked);

        world.Ann.Level = 4;
        world.SignIn("ann");
        world.Pass(2);
        Assert.Equal((true, 4, "1"), (Journey.IsAvailable(), Journey.CurrentLevel, Journey.GetCurrentEventId()));
    }

    [Fact]
    public void Points_for_an_event_of_the_offline_backend_go_to_the_real_one()
    {
        using var world = new JourneyWorld();
        Preferences.SetText("MultiMetaGameCorePersistence_CurrentEventId", "3f2a-77");
        using (var stored = new MultiMetaGameCorePersistence())
        {
            (stored.MultiMetaGameEnabled, stored.PendingPointsEventId) = (true, "3f2a-77");
            stored.PendingTransaction = new PointsEventTransaction("3f2a-77", 9, "t").ToString();
        }

        world.Start().Pass(2);
        Assert.Equal(9, world.Ann.Points);
    }

    [Fact]
    public void An_answer_that_was_under_way_does_not_bring_a_claimed_event_back()
    {
        using var world = new JourneyWorld().SetOut();
        Journey.AddPoints(100);
        world.Pass(1);
        var asked = world.Asked.Count;
        Journey.Refresh(withHighPriority: true);
        while (world.Asked.Count < asked + 2) world.Pass(0.1);
        Journey.Claim();
        world.Pass(5);
        Assert.Null(Event);
    }

    [Fact]
    public void Only_urgent_refreshes_come_more_often_than_every_five_minutes()
    {
        using var world = new JourneyWorld().SetOut();
        Assert.Equal([true, false, true, true], new[] { (false, 1), (false, 1), (true, 301), (false, 1) }.Select(request =>
        {
            var before = world.Asked.Count;
            Journey.Refresh(request.Item1);
            world.Pass(request.Item2, frame: 0.2);
            return world.Asked.Count > before;
        }));
    }

    [Theory]
    [InlineData(100, 90, 30, 20)]
    [InlineData(100, 90, 80, 50)]
    [InlineData(100, 90, 10, 0)]
    [InlineData(1, 0, 9, 0)]
    public void At_most_half_an_event_is_kept_for_the_next(int required, int collected, int points, int excess)
    {
        var running = new MultiMetaGameLevelingEvent(MultiMetaGameLevelingEventStatus.InProgress, default, default, required, collected, 0);
        Assert.Equal(excess, ExcessPointsManager.GetExcessPointsAfterAdd(points, new(running)).GetValueOrDefault());
    }

    [Theory]
    [InlineData("2026-03-02T12:00:00Z")]
    [InlineData("2026-03-02T12:00:00")]
    [InlineData("2026-03-02T14:00:00+02:00")]
    public void Times_of_events_are_read_as_utc(string text)
    {
        var end = ConnectionHelper.ParseStatus(new JsonObject { ["start_time"] = text, ["end_time"] = text }).CurrentEventEndTime;
        Assert.Equal((new DateTime(2026, 3, 2, 12, 0, 0), DateTimeKind.Utc), (end, end.Kind));
    }
}
