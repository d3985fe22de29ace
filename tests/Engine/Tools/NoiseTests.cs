namespace Orvane.Engine.Tests.Tools;

public class NoiseTests
{
    [Fact]
    public void It_is_soft_spread_over_its_range_and_the_same_for_ever()
    {
        var line = Enumerable.Range(-5000, 10_000).Select(step => Noise.At(step * 0.01f, step * 0.007f)).ToArray();

        Assert.All(line, number => Assert.InRange(number, 0, 1));
        Assert.All(line.Zip(line.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.03f, 0.03f));
        Assert.InRange(line.Average(), 0.47f, 0.53f);
        Assert.True(line.Min() < 0.2f && line.Max() > 0.8f);
        Assert.Equal(0.5f, Noise.At(-3, 7));
        Assert.Equal(0.6109f, Noise.At(0.3f, 12.6f), 4);
    }
}
