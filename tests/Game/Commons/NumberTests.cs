/*
 * Covers the numeric helpers: counted flags, whole-number grid vectors, approximate comparison,
 * rounding, number formatting, boolean parsing and weighted random choice. Where a function draws
 * at random, the tests either pass the drawn number in or check a property that must hold for
 * whatever is drawn. Expected values are mostly halves, bounds, zeros and negatives, since that is
 * where similar formulas part.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public class NumberTests
{
    [Fact]
    public void A_flag_stays_while_any_source_holds_it()
    {
        var isBlocked = new BoolMultiSource(false);
        isBlocked.SetValue(true, "A");
        isBlocked.SetValue(true, "B");
        isBlocked.SetValue(true, "B");
        isBlocked.SetValue(false, "A");
        // "C" holds nothing, so its release has no effect. Holds are counted per source: "B" set
        // the flag twice and must release it twice, which is why it is still true after the first
        // release.
        isBlocked.SetValue(false, "C");
        isBlocked.SetValue(false, "B");
        Assert.True(isBlocked);
        isBlocked.SetValue(false, "B");
        Assert.False(isBlocked);
    }

    [Fact]
    public void Grid_positions_are_whole()
    {
        // Fractions are cut towards zero, so -2.9 becomes -2 and not -3.
        Assert.Equal("x=2 y=-2", new IntVector2(new Vector2(2.9f, -2.9f)).ToString());
        // A size of 0 on one axis gives 0 there instead of a division by zero. In the next line
        // -3/10 and 30/10 are limited to 0 and 1.
        Assert.Equal(new Vector2(0.5f, 0), new IntVector2(5, 20).NormalizedIn(new Vector2(10, 0)));
        Assert.Equal(new Vector2(0, 1), new IntVector2(-3, 30).NormalizedIn(new Vector2(10, 10)));
        Assert.Equal(new IntVector2(-1, 2), new IntVector2(-3, 5) / 2);
        Assert.Equal(5, IntVector2.Distance(new IntVector2(0, 0), new IntVector2(3, -4)));
    }

    [Fact]
    public void Nearly_equal_numbers_count_as_equal()
    {
        Assert.False(1.0000001f.IsBiggerThanApproximately(1));
        Assert.True(0.9999999f.IsBiggerOrEqualApproximately(1));
        Assert.True(MathMethods.IsBetweenOrEqualApproximately(0, 0, 0));
        // The strict form excludes its bounds, while the one above accepts them even when both
        // bounds are the same number.
        Assert.False(MathMethods.IsBetweenApproximately(1, 1, 2));
        Assert.True(FloatCollectionMethods.Approximately([], []));
        Assert.False(FloatCollectionMethods.Approximately([1], [1, 2]));
    }

    /// <summary>
    /// Halves go to the even neighbour: 2.5 to 2 and 3.5 to 4. 0.125 is exact in binary and so a
    /// true half, giving 0.12; 1.239 is no half and goes up.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 0, 2f)]
    [InlineData(3.5f, 0, 4f)]
    [InlineData(-2.5f, 0, -2f)]
    [InlineData(0.125f, 2, 0.12f)]
    [InlineData(1.239f, 2, 1.24f)]
    public void Halves_round_to_even(float value, int digits, float expected)
    {
        Assert.Equal(expected, FloatMethods.Round(value, digits));
        if (digits == 0) Assert.Equal((int)expected, IntMethods.Round(value));
    }

    [Fact]
    public void Numbers_are_cut_for_people()
    {
        Assert.Equal(1.23f, FloatMethods.FloorWithPrecision(1.239f, 2));
        // The cut goes downwards, not towards zero, so a negative number moves away from it.
        Assert.Equal(-1.24f, FloatMethods.FloorWithPrecision(-1.231f, 2));
        // The second argument tells how many leading places survive; the rest become 0. With -123
        // and 2 the result is -100, as if the sign took one place.
        Assert.Equal([12000, 0, -100, 7], [IntMethods.GetSignificantNumber(12345, 2), IntMethods.GetSignificantNumber(987, 0),
            IntMethods.GetSignificantNumber(-123, 2), IntMethods.GetSignificantNumber(7, 3)]);
        // The results match adding half a step and then dividing as integers: 10 by 4 gives (10 +
        // 2) / 4 * 4 = 12, and -8 by 5 gives -6 / 5 * 5 = -5. A step of 0 gives 0.
        Assert.Equal([15, 10, 12, -5, 0], [14.RoundWithGranulation(5), 12.RoundWithGranulation(5), 10.RoundWithGranulation(4),
            (-8).RoundWithGranulation(5), 3.RoundWithGranulation(0)]);
        Assert.Equal(["1 234 567", "999", "0", "-1 000"], [1234567.ToStringWithSpacing(), 999.ToStringWithSpacing(),
            0.ToStringWithSpacing(), (-1000).ToStringWithSpacing()]);
    }

    [Fact]
    public void Booleans_are_read_with_a_safe_value()
    {
        using var host = new HeadlessHost();
        host.ExpectError("Bool parsing failed: yes");
        host.ExpectError("Bool parsing failed: --null--");
        // Spaces around the word are accepted and log no error; the two unreadable inputs log one
        // each and return the given fallback.
        Assert.True(BoolMethods.TryGetParsedValue(" true ", false));
        Assert.True(BoolMethods.TryGetParsedValue("yes", true));
        Assert.False(BoolMethods.TryGetParsedValue(null, false));
    }

    /// <summary>
    /// The weights add up to bounds of 1, 2 and 4, and a bound belongs to the candidate it closes:
    /// 1 still picks A, 1.5 picks B. Beyond 4 nobody is left.
    /// </summary>
    [Theory]
    [InlineData(0f, "A")]
    [InlineData(1f, "A")]
    [InlineData(1.5f, "B")]
    [InlineData(2f, "B")]
    [InlineData(2.1f, "C")]
    [InlineData(4f, "C")]
    [InlineData(4.5f, null)]
    public void The_same_draw_picks_the_same_candidate(float drawn, string? expected)
    {
        List<ObjectWithProbability<string>> candidates = [new("A", 1), new("B", 1), new("C", 2)];
        var weights = new Dictionary<string, int> { ["A"] = 1, ["B"] = 1, ["C"] = 2 };
        if (expected is null)
        {
            Assert.Equal("Random with probability element draw failed!",
                Assert.Throws<Exception>(() => candidates.RandomWithProbability(drawn)).Message);
            return;
        }

        Assert.Equal(expected, candidates.RandomWithProbability(drawn));
        Assert.Equal(expected, weights.RandomProbabilityElement(drawn).Key);
    }

    [Fact]
    public void Draws_stay_in_their_range()
    {
        // Five distinct items out of five can only be the whole range, and it comes back in
        // ascending order.
        Assert.Equal([0, 1, 2, 3, 4], RandomExtensions.GetRandomItems(5, 5));
        Assert.Empty(RandomExtensions.GetRandomItems(5, 0));
        Assert.Throws<ArgumentException>(() => RandomExtensions.GetRandomItems(5, 6));
        Assert.Throws<Exception>(() => new List<ObjectWithProbability<int>>().RandomWithProbability());
        Assert.Throws<ArgumentOutOfRangeException>(() => new List<int>().RandomElement());
        Assert.False(BoolMethods.RandomBool(0));

        // Sums of floats: the draw must not pass the last candidate by a rounding error.
        var tenths = Enumerable.Range(0, 10).Select(place => new ObjectWithProbability<int>(place, 0.1f)).ToList();
        // There is nothing to assert: a draw beyond the last bound would throw. The loop repeats
        // because such a draw would be rare.
        for (var i = 0; i < 10_000; i++) tenths.RandomWithProbability();
    }

    /// <summary>
    /// Components round separately with halves to even, unlike IntVector2, which cuts them.
    /// </summary>
    [Fact]
    public void Vectors_round_to_even() =>
        Assert.Equal(new Vector3(2, 4, -2), new Vector3(2.5f, 3.5f, -2.5f).WithIntValues());
}
