namespace Orvane.Engine.Tests.Tools;

public class ChanceTests
{
    [Fact]
    public void A_seed_gives_the_same_numbers_for_ever()
    {
        var chance = new Chance(42);
        Assert.Equal([74, 15, 27, 34], Enumerable.Range(0, 4).Select(_ => chance.Range(0, 100)));
    }

    [Fact]
    public void Every_number_of_a_range_comes_and_no_other()
    {
        var chance = new Chance(1);
        Assert.Equal([-2, -1, 0, 1], Enumerable.Range(0, 1000).Select(_ => chance.Range(-2, 2)).Distinct().Order());
        Assert.All(Enumerable.Range(0, 1000).Select(_ => chance.Range(0.1f, 0.3f)), number => Assert.InRange(number, 0.1f, 0.3f));
    }
}
