using System.Globalization;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Daily;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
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
    public void No_picture_has_a_part_that_is_too_small_to_be_coloured()
    {
        var faults = DailyPicture.Subjects.SelectMany(subject => subject.Plans).Select(plan =>
        {
            // Some throws tell whether the drawing has changed, and only then the others must be looked at.
            if (!plan.Throws.Where((_, turn) => turn % 4 == 0).AsParallel().Any(HasSlivers)) return "";

            var slivered = plan.Throws.AsParallel().AsOrdered().Where(HasSlivers).ToList();
            var others = Enumerable.Range(1, 10_000).Except(plan.Throws).Where(seed => PictureCutter.Cut(Draw(seed), SourcePicture.Unnamed.Spot).Slivers.Count == 0).Take(slivered.Count);
            return $"{NameOf(plan)}.{plan.Draw.Method.Name}: in place of {string.Join(", ", slivered)} take {string.Join(", ", others)}. ";

            bool HasSlivers(int seed) => new AreaMap(Draw(seed), 40 * GridPoint.StepsPerUnit).Slivers.Count > 0;

            FlatDrawing Draw(int seed) => plan.Draw(new Chance((ulong)seed), Scheme.All[seed % Scheme.All.Length]);
        });

        Assert.Equal("", string.Concat(faults));
    }

    [Fact]
    public void For_two_weeks_nothing_comes_again_and_no_day_is_like_the_one_before()
    {
        // Ten years, so that it holds where one round follows the other.
        var days = Enumerable.Range(0, 3653).Select(new DateOnly(2026, 1, 1).AddDays).ToList();
        var subjects = days.Select(DailyPicture.SubjectOn).ToList();
        var colors = days.Select(day => DailyPicture.For(day).Picture.Color).ToList();
        for (var i = 1; i < days.Count; i++)
        {
            Assert.True(subjects.LastIndexOf(subjects[i], i - 1) is var last && (last < 0 || i - last >= 14), $"{days[i]}: it came {i - last} days before");
            Assert.NotEqual(DailyPicture.Subjects[subjects[i - 1]].Family, DailyPicture.Subjects[subjects[i]].Family);
            Assert.NotEqual(colors[i - 1], colors[i]);
        }
    }

    /// <summary>Whoever changes this raises the version: players compare their pictures, and find again what they have seen.</summary>
    [Fact]
    public void A_day_shows_the_same_subject_for_ever()
    {
        var week = Enumerable.Range(0, 7).Select(new DateOnly(2027, 1, 4).AddDays).Select(day => NameOf(DailyPicture.Subjects[DailyPicture.SubjectOn(day)].Plans[0]));

        Assert.Equal("ColouredGlass Landscape Owl Dolls Village Songbird Regatta", string.Join(' ', week));
    }

    /// <summary>A player may have begun or finished one of them, and the package comes anew when it is opened again.</summary>
    [Theory]
    [InlineData("2026-12-21", "113 patches, 1500.2, 1188.6")]
    [InlineData("2026-12-22", "102 patches, 2229.6, 920.2")]
    [InlineData("2026-12-23", "131 patches, 1587.8, 890.9")]
    [InlineData("2026-12-24", "249 patches, 1747.3, 973.7")]
    [InlineData("2026-12-25", "105 patches, 2106.6, 1087.7")]
    [InlineData("2026-12-26", "88 patches, 1936.6, 1120.1")]
    [InlineData("2026-12-27", "120 patches, 2223.0, 937.4")]
    public void Former_pictures_stay_as_they_were(string day, string expected)
    {
        var patches = FormerPicture.For(DateOnly.Parse(day, CultureInfo.InvariantCulture)).Draw().Patches;
        var place = patches.Average(patch => patch.Rings.Average(ring => ring.Average(point => point.X + 2.0 * point.Y))) / GridPoint.StepsPerUnit;
        var color = patches.Average(patch => patch.Color.Red + 2.0 * patch.Color.Green + 4.0 * patch.Color.Blue);

        Assert.Equal(expected, FormattableString.Invariant($"{patches.Count} patches, {place:0.0}, {color:0.0}"));
    }

    private static string NameOf(Plan plan) => plan.Draw.Method.DeclaringType!.Name;
}
