using Orvane.Services;

namespace Orvane.BusinessLogic.Tests;

public class LoginReminderTests
{
    private sealed class Auth : IUserRequestAuth
    {
        public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();
        public bool IsSignedIn { get; set; }
        public bool WasEverSignedIn => false;
    }

    /// <summary>A run a day; "i" signs in and "o" out. Tells for each whether the reminder came.</summary>
    [Theory]
    [InlineData("........", "x.x.x..x")]
    [InlineData(".i..o...", "x.....x.")]
    public void The_reminder_comes_after_the_first_art_and_on_the_chosen_days_of_being_signed_out(string days, string expected)
    {
        using var world = new EconomyWorld();
        var auth = new Auth();
        Orl.AddInterface<IUserRequestAuth>(auth);
        Assert.Equal(expected, string.Concat(days.Select(day =>
        {
            world.Host.UtcNow += TimeSpan.FromDays(1);
            using var reminder = new LoginReminderService();
            if (day != '.') auth.OnSigningStatusChanged.Invoke(auth.IsSignedIn = day == 'i');
            if (!reminder.ShouldDisplayLoginNagScreen(1)) return '.';

            reminder.NotifyAboutPopupDisplay();
            Assert.False(reminder.ShouldDisplayLoginNagScreen(1));
            return 'x';
        })));
    }
}
