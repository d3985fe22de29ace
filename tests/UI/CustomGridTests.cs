using System.Numerics;
using Orvane.Toolkit;

namespace Orvane.UI.Tests;

public sealed class CustomGridTests
{
    [Theory]
    [InlineData(2, "50,0 160,0 *105,110 160,330 50,330 *105,440")]
    [InlineData(3, "50,0 160,0 270,0 50,110 50,220 *215,110 50,330 160,330 270,330 *105,440 270,440 270,550")]
    public void Big_tiles_come_in_their_rhythm_and_cover_no_other(int columns, string places)
    {
        using var game = new TestGame();
        var tiles = string.Concat(places.Split(' ').Select(_ => """<Node size="1,1" />"""));
        var grid = TestGame.Spawn($"""<Node size="0,0"><UICustomGridLayout itemSize="100,100" spacing="10,10" colums="{columns}" />{tiles}</Node>""");

        grid.Get<UICustomGridLayout>()!.Refresh();

        Assert.Equal(places, string.Join(' ',
            from child in grid.Children
            let tile = child.Rectangle!
            select $"{(tile.Size == new Vector2(210) ? "*" : "")}{tile.AnchoredPosition.X},{Math.Abs(tile.AnchoredPosition.Y)}"));
    }
}
