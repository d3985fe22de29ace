using Orvane.Bootstrap;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>How far the menu is with what greets the player.</summary>
public interface IMenuGreeting
{
    /// <summary>Whether all has been shown. Until then nobody else comes with something unasked.</summary>
    bool IsOver { get; set; }

    /// <summary>On their first day players are greeted by one thing at most: what can wait comes another day.</summary>
    bool IsEnough { get; }

    /// <summary>The same for what would be lost with the day: it waits until the player comes back from a picture.</summary>
    bool IsEnoughForNow { get; }

    void RememberOne();
}

/// <inheritdoc cref="IMenuGreeting"/>
[AutoRegister]
public sealed class MenuGreeting : OrvaneObject, IMenuGreeting
{
    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IDateProvider dates = null!;
    [Inject] private readonly IArtScene artScene = null!;
    [Inject] private readonly IMainSceneReloader reloader = null!;
    private readonly PrefsValue<DateTime> lastDay = new("MenuGreetingLastDay", default);
    private bool hasGreeted;

    public MenuGreeting()
    {
        artScene.OnInitialized += CreateHandler(() => IsOver = hasGreeted = false);
        reloader.OnMainSceneReloaded += CreateHandler(() => IsOver = false);
    }

    public bool IsOver { get; set; }
    public bool IsEnough => lastDay.Value == Today && installTime.InstallTimeUtc.ToLocalTime().Date == Today;
    public bool IsEnoughForNow => hasGreeted && IsEnough;

    private DateTime Today => dates.Now.Date;

    public void RememberOne()
    {
        hasGreeted = true;
        lastDay.Value = Today;
    }
}
