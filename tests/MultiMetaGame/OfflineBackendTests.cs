namespace Orvane.MultiMetaGame.Tests;

public class OfflineBackendTests
{
    [Fact]
    public void A_won_event_raises_the_level_and_a_lost_one_leaves_a_bonus()
    {
        using var world = new JourneyWorld();
        using var backend = new MultiMetaGameConnectionDummy();
        Assert.Equal(StartingEventResultState.Success, Start(backend));
        Assert.Equal(StartingEventResultState.AlreadyStarted, Start(backend));
        var won = IdOf(backend);

        backend.SubmitPoints(won, 60, "");
        Assert.Equal((MultiMetaGameLevelingEventStatus.InProgress, 60), EventOf(backend, won));
        backend.SubmitPoints(won, 60, "");
        Assert.Equal((MultiMetaGameLevelingEventStatus.Succeeded, 100), EventOf(backend, won));
        Assert.Equal(2, StatusOf(backend).CurrentLevel);

        Start(backend);
        var lost = IdOf(backend);
        world.Pass(3660, frame: 60);
        Assert.Equal((MultiMetaGameLevelingEventStatus.Failed, 0), EventOf(backend, lost));

        using var restarted = new MultiMetaGameConnectionDummy();
        Start(restarted);
        restarted.SubmitPoints(won, 5, "");
        Assert.Equal((MultiMetaGameLevelingEventStatus.InProgress, 10), EventOf(restarted, IdOf(restarted)));
        Assert.Equal((MultiMetaGameLevelingEventStatus.Succeeded, 100), EventOf(restarted, won));
        Assert.Equal(2, StatusOf(restarted).CurrentLevel);

        restarted.ClearAll();
        Assert.Equal((1, false), (StatusOf(restarted).CurrentLevel, StatusOf(restarted).CurrentEventId.HasValue));
        Assert.Throws<InvalidOperationException>(() => EventOf(restarted, won));
    }

    [Fact]
    public void The_way_ends_at_level_thirty()
    {
        using var world = new JourneyWorld();
        using var backend = new MultiMetaGameConnectionDummy();
        for (var level = 1; level < 30; level++)
        {
            Assert.Equal(StartingEventResultState.Success, Start(backend));
            backend.SubmitPoints(IdOf(backend), 100, "");
        }

        Assert.Equal((StartingEventResultState.Failed, 30), (Start(backend), StatusOf(backend).CurrentLevel));
    }

    private static StartingEventResultState Start(MultiMetaGameConnectionDummy backend) => backend.StartNewEvent("").Result.ResultState;

    private static MultiMetaGameStatusResponse StatusOf(MultiMetaGameConnectionDummy backend) => backend.GetStatus().Result.GetValueOrDefault()!;

    private static string IdOf(MultiMetaGameConnectionDummy backend) => StatusOf(backend).CurrentEventId.GetValueOrDefault()!;

    private static (MultiMetaGameLevelingEventStatus, int) EventOf(MultiMetaGameConnectionDummy backend, string id)
    {
        var status = backend.GetEventStatus(id).Result.GetValueOrDefault()!;
        return (status.CurrentEventStatus, status.PointsCollected);
    }
}
