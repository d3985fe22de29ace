namespace Orvane.Tours.Tests;

/// <summary>ORVANE_MONKEY="SEED MINUTES ARGUMENTS…" ./test Tours -- Monkey, in minutes of the game's time.</summary>
public class MonkeyTour
{
    [Fact]
    public void A_monkey_breaks_nothing()
    {
        var wish = Environment.GetEnvironmentVariable("ORVANE_MONKEY")?.Split(' ');
        Assert.SkipWhen(wish is null, "The monkey plays only when it is asked to.");
        var inWinter = new DateTime(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);
        using var tour = new Tour(string.Join(' ', wish[2..]), inWinter, Greetings.LoginReward | Greetings.Seasons | Greetings.SignInReminder);
        var monkey = new Monkey(tour, int.Parse(wish[0]));
        for (var round = 0; tour.SecondsPlayed < int.Parse(wish[1]) * 60; round++) monkey.PlayRound(withTroubles: round % 4 == 3);
        Assert.True(monkey.Findings.Count == 0, string.Join("\n\n", monkey.Findings));
    }
}
