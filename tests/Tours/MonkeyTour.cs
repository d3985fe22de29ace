namespace Orvane.Tours.Tests;

/// <summary>Longer, and from other seeds: ORVANE_MONKEY="SEED MINUTES ARGUMENTS…" ./test Tours -- Monkey, in minutes of the game's time.</summary>
public class MonkeyTour
{
    public static TheoryData<int, int, string> Games { get; } =
        Environment.GetEnvironmentVariable("ORVANE_MONKEY")?.Split(' ', 3) is [var seed, var minutes, var arguments]
            ? new() { { int.Parse(seed), int.Parse(minutes), arguments } }
            : new()
            {
                { 1, 1, "--game coloring --values everything" },
                { 2, 1, "--game diamond --size 1920x1080" },
                { 3, 1, "--game crossstitch" },
                { 4, 1, "--game jigsaw --values everything" },
                { 5, 1, "--game blockjigsaw --size 1920x1080" },
            };

    [Theory]
    [MemberData(nameof(Games))]
    public void A_monkey_breaks_nothing(int seed, int minutes, string arguments)
    {
        var inWinter = new DateTime(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);
        using var tour = new Tour(arguments, inWinter, Greetings.LoginReward | Greetings.Seasons | Greetings.SignInReminder);
        var monkey = new Monkey(tour, seed, arguments);
        for (var round = 0; tour.SecondsPlayed < minutes * 60; round++) monkey.PlayRound(withTroubles: round % 4 == 3);
        Assert.True(monkey.Findings.Count == 0, string.Join("\n\n", monkey.Findings));
    }
}
