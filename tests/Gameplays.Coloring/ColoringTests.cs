namespace Orvane.Gameplays.Coloring.Tests;

public class ColoringTests
{
    [Fact]
    public void A_picture_is_coloured_to_its_last_spot_by_touches()
    {
        using var art = new OpenedArt();
        art.Tap(new(540, 900));
        art.Host.Seconds(2);

        foreach (var spot in art.Spots)
        {
            if (art.Shapes[spot.SpotShapeID].Progress!.spotProgresses[spot.SpotLocalID] is not null) continue;
            art.TapOn(spot);
        }

        Assert.Equal(1, art.Gameplay.ProgressInfoProvider.GetProgress());
        Assert.True(art.Gameplay.ProgressInfoProvider.IsFinished());
    }
}
