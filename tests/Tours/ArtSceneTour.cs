using Orvane.Engine;
using Orvane.Gameplays;

namespace Orvane.Tours.Tests;

public class ArtSceneTour
{
    [Theory]
    [InlineData("--developer --game dummy")]
    [InlineData("--developer --game template")]
    [InlineData("")]
    public void Peek(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(1);
        tour.Picture("open");
        Node.FindComponents<ProgressSimulator>()[0].SimulateProgress(50);
        tour.Seconds(1);
        tour.Picture("half");
        Node.FindComponents<ProgressSimulator>()[0].SimulateProgress(100);
        for (var i = 0; i < 6; i++)
        {
            tour.Seconds(2);
            tour.Picture("finish");
        }
    }
}
