using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Daily;
using Orvane.ContentMaker.Drawings;
using Orvane.Engine;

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

    /// <summary>A sliver goes to one of its neighbours, who then has a thorn that nobody has drawn. The card shows it as it was meant, the board does not.</summary>
    [Fact]
    public void A_year_of_pictures_has_no_part_that_is_too_small_to_be_coloured()
    {
        var faults = DailyPicture.Subjects.Select(subject =>
        {
            // Some throws tell whether the drawing has changed, and only then the others must be looked at.
            if (!subject.Throws.Where((_, week) => week % 4 == 0).AsParallel().Any(HasSlivers)) return "";

            var slivered = subject.Throws.AsParallel().AsOrdered().Where(HasSlivers).ToList();
            var others = Enumerable.Range(1, 10_000).Except(subject.Throws).Where(seed => PictureCutter.Cut(Draw(seed), 40).Slivers.Count == 0).Take(slivered.Count);
            return $"{subject.Draw.Method.DeclaringType!.Name}: in place of {string.Join(", ", slivered)} take {string.Join(", ", others)}. ";

            bool HasSlivers(int seed) => new AreaMap(Draw(seed), 40 * GridPoint.StepsPerUnit).Slivers.Count > 0;

            FlatDrawing Draw(int seed) => subject.Draw(new Chance((ulong)seed), Scheme.All[seed % Scheme.All.Length]);
        });

        Assert.Equal("", string.Concat(faults));
    }
}
