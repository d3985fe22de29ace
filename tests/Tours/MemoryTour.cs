using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Tours.Tests;

public class MemoryTour
{
    private const int WarmUp = 2, Pictures = 7;

    // The preview of one picture takes almost five.
    private const double MegabytesForAll = 12;

    [Theory]
    [InlineData("--game coloring")]
    [InlineData("--game jigsaw")]
    public void A_picture_that_was_left_takes_no_memory(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Until(() => Tour.IsUncovered);
        tour.Restart();
        tour.WaitForMenu();
        var before = 0d;
        var ids = Player.Arts.Where(art => art.GetLockType() == ArtLockType.Unlocked && art.Collection.IsUnlocked()).Select(art => art.Id).Take(Pictures).ToList();
        foreach (var (place, id) in ids.Index())
        {
            if (place == WarmUp) before = Megabytes();
            tour.AskFor(Player.Arts.First(art => art.Id == id));
            tour.WaitForArt();
            tour.Seconds(1);
            tour.Tap("BackPlace/BackButton");
            tour.WaitForMenu();
            tour.Seconds(1);
        }

        tour.Picture("the menu again");
        Assert.InRange(Megabytes() - before, -100, MegabytesForAll);
    }

    private static double Megabytes()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }
}
