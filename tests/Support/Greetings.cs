using System.Globalization;
using Orvane.Engine;

namespace Orvane.Tests;

/// <summary>What meets a player by the calendar. A test is spared all that it does not ask for, whatever its day.</summary>
[Flags]
public enum Greetings
{
    None = 0,
    LoginReward = 1,
    Seasons = 2,

    /// <summary>On the way out of a finished art.</summary>
    SignInReminder = 4,

    /// <summary>The menu first opens with it; otherwise with the library.</summary>
    HomeTab = 32,
}

public static class GreetingsExtension
{
    /// <summary>Before the application starts.</summary>
    public static void KeepOthersAway(this Greetings wanted)
    {
        // Tomorrow's, so that the test may go on past midnight.
        var claimed = GameTime.UtcNow.ToLocalTime().AddDays(1).ToString(CultureInfo.InvariantCulture);
        if (!wanted.HasFlag(Greetings.LoginReward)) Preferences.SetText("DailyLoginRewardPopupLastClaimedDate", claimed);
        if (!wanted.HasFlag(Greetings.Seasons)) Preferences.SetText("CustomGameEventConfig", """{ "gameEvents": [] }""");
        if (!wanted.HasFlag(Greetings.HomeTab) && !Preferences.Has("LastOpenedTab")) Preferences.SetText("LastOpenedTab", $"{UI.TabType.Collections:D}");
        if (wanted.HasFlag(Greetings.SignInReminder)) return;

        Preferences.SetText("FbFirstTimeShown", "True");
        Preferences.SetText("LogOffDaysCounter", "1000");
    }
}
