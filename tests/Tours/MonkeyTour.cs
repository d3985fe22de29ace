namespace Orvane.Tours.Tests;

/// <summary>Longer, and from other seeds: ORVANE_MONKEY="SEED MINUTES ARGUMENTS…" ./test Tours -- Monkey, in minutes of the game's time.</summary>
public class MonkeyTour
{
    private static readonly string[]? Wish = Environment.GetEnvironmentVariable("ORVANE_MONKEY")?.Split(' ');

    [Theory]
    [InlineData(1, "--game coloring --values everything")]
    [InlineData(2, "--game diamond")]
    [InlineData(3, "--game crossstitch")]
    [InlineData(4, "--game jigsaw --values everything")]
    [InlineData(5, "--game blockjigsaw")]
    public void A_monkey_breaks_nothing(int seed, string arguments)
    {
        Assert.SkipWhen(Wish is not null, "The monkey plays what it was asked for.");
        Play(seed, minutes: 1, arguments);
    }

    [Fact]
    public void A_monkey_plays_for_long()
    {
        Assert.SkipWhen(Wish is null, "The monkey plays this long only when it is asked to.");
        Play(int.Parse(Wish[0]), int.Parse(Wish[1]), string.Join(' ', Wish[2..]));
    }

    private static void Play(int seed, int minutes, string arguments)
    {
        var inWinter = new DateTime(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);
        using var tour = new Tour(arguments, inWinter, Greetings.LoginReward | Greetings.Seasons | Greetings.SignInReminder);
        var monkey = new Monkey(tour, seed, arguments);
        for (var round = 0; tour.SecondsPlayed < minutes * 60; round++) monkey.PlayRound(withTroubles: round % 4 == 3);
        Assert.True(monkey.Findings.Count == 0, string.Join("\n\n", monkey.Findings));
    }
}
