using Orvane.Content;
using Orvane.Engine;
using Orvane.Tools;

namespace Orvane.Tours.Tests;

/// <summary>Through the whole library with ORVANE_CRAWL=all, which takes some minutes.</summary>
public class CrawlerTour
{
    [Fact]
    public void The_crawler_opens_one_picture_after_the_other_and_colours_half_of_each()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.WaitForMenu();

        using (Orl.Get<ILifetimeScopeProvider>()!.EnterScope(LifetimeScope.Session)) Orl.Get<IUseCaseProvider>()!.CreateInstance<IArtsCrawler>().Spawn();
        if (Environment.GetEnvironmentVariable("ORVANE_CRAWL") == "all")
            tour.Until(() => Node.FindComponents<ArtsCrawlerBase>()[0].HasCrawledAll, seconds: 3000);
        tour.Until(() => Player.Arts.Count(art => art.NormalizedProgress() > 0.4f) >= 3, seconds: 90);
        tour.WaitForMenu();
    }

    [Fact]
    public void A_picture_with_a_shape_of_very_many_vertices_opens_without_an_error()
    {
        using var tour = new Tour("--art flower_mandala");
        tour.See("Tap the picture to colour");
        tour.Seconds(1);
    }
}
