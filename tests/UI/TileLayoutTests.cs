namespace Orvane.UI.Tests;

public class TileLayoutTests
{
    [Theory]
    [InlineData("", 1, "")]
    [InlineData("sss", 1, "0,0 504,0 0,504")]
    [InlineData("sBs", 1, "0,0 0,504 0,1512")] // a large picture never stands beside a small one
    [InlineData("WW", 1, "0,0 0,624")]
    [InlineData("WWW", 2, "0,0 1008,0 0,624")]
    [InlineData("Bsssss", 2, "0,0 1008,0 1512,0 1008,504 1512,504 0,1008")]
    [InlineData("BssWW", 2, "0,0 1008,0 1512,0 0,1020 1008,1020")] // the months begin on one line
    public void Tiles_fill_the_shortest_lane(string shapes, int lanes, string corners)
    {
        var places = TileLayout.Arrange([.. shapes.Select(shape => shape switch { 's' => TileShape.Small, 'B' => TileShape.Big, _ => TileShape.Wide })], lanes);

        Assert.Equal(corners, string.Join(' ', places.Select(place => $"{place.X},{place.Y}")));
    }
}
