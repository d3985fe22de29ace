namespace Orvane.Gameplays.Coloring.Tests;

public class SchedulerTests
{
    [Fact]
    public void Passes_run_one_after_another_and_equal_ones_become_one()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var scheduler = new ArtRenderScheduler(Engine.Node.FindComponents<ArtRenderer>()[0]);
        var (started, ended) = (0, 0);
        scheduler.OnGenerationStart.Add(() => started++);
        scheduler.OnGenerationEnd.Add(() => ended++);

        scheduler.ScheduleAsynchronous("one", 0.5f);
        Assert.True(scheduler.Generating);
        scheduler.ScheduleAsynchronous("two", 0.4f);
        scheduler.ScheduleAsynchronous("two", 0.3f);
        scheduler.ScheduleAsynchronous("three", 0.3f);
        scheduler.Cancel("three");
        Assert.Equal((1, 0), (started, ended));
        art.Host.Seconds(1);

        Assert.Equal((2, 2), (started, ended));
        Assert.False(scheduler.Generating);
        scheduler.Unsubscribe();
    }
}
