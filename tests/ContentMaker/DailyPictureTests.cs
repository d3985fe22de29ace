using Orvane.ContentMaker.Daily;

namespace Orvane.ContentMaker.Tests;

public class DailyPictureTests
{
    private static readonly TimeSpan Enough = TimeSpan.FromSeconds(2);

    /// <summary>A shape that is freed under the pen ends the whole process, and not each time.</summary>
    [Fact]
    public void The_collector_takes_no_shape_that_is_still_being_drawn()
    {
        var end = DateTime.UtcNow + Enough;
        var drawing = Task.Run(() => Parallel.For(0, int.MaxValue, (number, all) =>
        {
            if (DateTime.UtcNow > end) all.Stop();
            else DailyPicture.For(new DateOnly(2026, 1, 1).AddDays(number % 365)).Draw();
        }));
        while (!drawing.IsCompleted)
        {
            GC.Collect(0);
            GC.WaitForPendingFinalizers();
        }

        Assert.True(drawing.IsCompletedSuccessfully);
    }
}
