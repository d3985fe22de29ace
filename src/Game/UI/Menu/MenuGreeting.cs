using Orvane.Services;

namespace Orvane.UI;

/// <summary>How far the menu is with what greets the player.</summary>
public interface IMenuGreeting
{
    /// <summary>Whether all has been shown. Until then nobody else comes with something unasked.</summary>
    bool IsOver { get; set; }

    /// <summary>On their first day players are greeted by one thing at most: what can wait comes another day.</summary>
    bool IsEnough { get; }

    void RememberOne();
}

/// <inheritdoc cref="IMenuGreeting"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class MenuGreeting : OrvaneObject, IMenuGreeting
{
    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IDateProvider dates = null!;
    private readonly PrefsValue<DateTime> lastDay = new("MenuGreetingLastDay", default);

    public bool IsOver { get; set; }
    public bool IsEnough => lastDay.Value == Today && installTime.InstallTimeUtc.ToLocalTime().Date == Today;

    private DateTime Today => dates.Now.Date;

    public void RememberOne() => lastDay.Value = Today;
}
