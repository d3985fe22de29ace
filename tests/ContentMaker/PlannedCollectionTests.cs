using Orvane.ContentMaker.Daily;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

namespace Orvane.ContentMaker.Tests;

public class PlannedCollectionTests
{
    [Theory]
    [InlineData("2026-12-26")]
    [InlineData("2028-02-29")]
    [InlineData("2027-01-31")]
    public void On_any_day_the_library_shows_every_kind_of_collection(string date)
    {
        var today = DateOnly.Parse(date);
        var plan = PlannedCollection.PlanFor(today);

        bool Has(Func<PlannedCollection, bool> condition) => plan.Any(condition);
        Assert.True(Has(collection => collection.Release < today.AddDays(-7) && collection.Type == CollectionType.Normal && !collection.PremiumOnly));
        Assert.True(Has(collection => collection.Release > today.AddDays(-7) && collection.Release <= today && collection.Type == CollectionType.Normal));
        Assert.True(Has(collection => collection.Release > today.AddDays(1) && collection.Type != CollectionType.Daily));
        Assert.True(Has(collection => collection.PremiumOnly));
        Assert.Equal(Enum.GetValues<CollectionType>(), plan.Select(collection => collection.Type).Distinct().Order());

        var arts = plan.SelectMany(collection => collection.Arts).ToList();
        Assert.Equal(arts.Count, arts.Select(art => art.Id).Distinct().Count());
        Assert.Equal(Enum.GetValues<LockType>(), arts.Select(art => art.Picture.Lock).Distinct().Order());
        Assert.Contains(arts, art => art.Picture.Experience != null);
        Assert.Contains(arts, art => art.Id == $"dly_pic_{today:dd_MM_yyyy}");
    }

    [Theory]
    [InlineData("2026-12-26", null, "10_2026 … 01_2027")]
    [InlineData("2027-05-01", "2026-12-26", "10_2026 … 06_2027")]
    [InlineData("2026-12-26", "2099-01-01", "10_2026 … 01_2027")]  // the clock was ahead on the first day,
    [InlineData("2026-12-26", "1970-01-01", "11_2025 … 01_2027")]  // or had been reset
    [InlineData("1970-01-01", "1970-01-01", "11_1969 … 02_1970")]
    public void Daily_pictures_stay_from_the_first_day_on(string today, string? since, string months)
    {
        var dailies = PlannedCollection.PlanFor(DateOnly.Parse(today), since is null ? null : DateOnly.Parse(since))
            .Where(collection => collection.Type == CollectionType.Daily).ToList();

        Assert.Equal(months, $"{dailies[0].Release:MM_yyyy} … {dailies[^1].Release:MM_yyyy}");
        Assert.All(dailies.Zip(dailies.Skip(1)), pair => Assert.Equal(pair.First.Release.AddMonths(1), pair.Second.Release));
    }

    [Fact]
    public void Until_the_last_former_day_the_daily_pictures_stay_as_they_were()
    {
        DateOnly today = new(2027, 1, 20), last = new(2026, 12, 28);
        var dailies = PlannedCollection.PlanFor(today, lastFormer: last).Where(collection => collection.Type == CollectionType.Daily).SelectMany(collection => collection.Arts).ToList();

        Assert.Equal($"dly_pic_{last:dd_MM_yyyy}", dailies.Last(art => art.Picture.Version == FormerPicture.For(last).Picture.Version).Id);
        Assert.Equal(FormerPicture.For(last).Picture, dailies.Single(art => art.Id == $"dly_pic_{last:dd_MM_yyyy}").Picture);
    }

    [Fact]
    public void A_collection_comes_out_on_the_day_that_was_announced()
    {
        var firstDay = new DateOnly(2026, 12, 26);
        var coming = PlannedCollection.PlanFor(firstDay, firstDay).First(collection => collection.Release > firstDay && collection.Type == CollectionType.Normal);
        Assert.Contains(PlannedCollection.PlanFor(coming.Release, firstDay), collection => collection.Id == coming.Id && collection.Release == coming.Release);
    }

    [Fact]
    public void Every_set_and_picture_has_its_terms()
    {
        var terms = File.ReadLines(Path.Combine(PersistentData.AppData, "Resources", "Terms.csv")).Select(line => line.Split(',')[0]);
        var needed = PictureSet.ReadAll().SelectMany(set =>
            set.Pictures.Select(picture => "ArtsDesc/" + picture.Id).Append("GalleriesTitles/" + set.Id).Append("GalleriesDesc/" + set.Id));

        Assert.Empty(needed.Except(terms));
    }

    [Fact]
    public void The_size_that_is_told_beforehand_is_that_of_the_drawing() =>
        Assert.All(PlannedCollection.PlanFor(new DateOnly(2026, 12, 26)).SelectMany(collection => collection.Arts.Take(7)), art =>
        {
            var drawing = art.Draw();
            Assert.Equal((art.Size.Width, art.Size.Height), (drawing.Width, drawing.Height));
        });
}
