/*
 * Counts down to a date and hands the translated text, with the remaining time filled in, to its
 * listeners. Initialize loads the translation and starts the timer; from then on OnUpdate measures
 * the time and publishes the text each frame until the end is reached. Then OnTimerEnd is invoked
 * and the updates stop. A change of language reloads the translation and publishes at once, even
 * when the timer is not running.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>A text with the time that is left until a date.</summary>
public class LocalizeWithTimerController : OrvaneSceneObject
{
    private const string TimerParameter = "{[TIMER]}";

    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Field] private string term = "";
    private string translation = "";
    private DateTime endDate;
    private bool countsInUtc;
    private TimeSpan total;
    private TimeSpan remaining;
    private float phase;
    private bool isRunning;
    private string shownText = "";
    private (string Translation, long Seconds)? shown;

    public MutableAction OnTimerEnd { get; set; } = new();

    /// <summary>With the whole text.</summary>
    public OrvaneEventSource<string> OnRefreshTimer { get; set; } = new();

    private DateTime Now => countsInUtc ? _dateProvider.UtcNow : _dateProvider.Now;

    public void Initialize(DateTime end, Action<string> refreshCallback, bool useUtc)
    {
        // Removed first, so that a repeated Initialize leaves just one subscription.
        Terms.LanguageChanged -= RefreshTranslation;
        Terms.LanguageChanged += RefreshTranslation;
        // Needed before StartTimer, which already publishes a text. The parameters stay unapplied
        // so that the placeholder is still there for Refresh to replace.
        translation = Terms.Translate(term, applyParameters: false);
        OnRefreshTimer += CreateHandler(refreshCallback);
        StartTimer(end, useUtc);
    }

    public void CallOnTimerEnd() => OnTimerEnd.Invoke();

    protected override void OnUpdate()
    {
        if (!isRunning) return;

        if (phase < 1)
        {
            Tick();
            Refresh();
            return;
        }

        Refresh();
        // Cleared before the callback, so that a listener may call Initialize and its new run is
        // kept.
        isRunning = false;
        CallOnTimerEnd();
    }

    protected override void OnDestroyed()
    {
        Terms.LanguageChanged -= RefreshTranslation;
        base.OnDestroyed();
    }

    private void StartTimer(DateTime end, bool useUtc)
    {
        (endDate, countsInUtc) = (end, useUtc);
        // Set before Tick, which divides by it.
        total = end - Now;
        Tick();
        Refresh();
        isRunning = total > TimeSpan.Zero;
        // A date that is not in the future ends at once, within Initialize.
        if (!isRunning) CallOnTimerEnd();
    }

    private void Tick()
    {
        remaining = endDate - Now;
        // The elapsed share: with 100 seconds in total and 25 left it is 0.75.
        phase = (float)Math.Clamp(1 - remaining.TotalSeconds / total.TotalSeconds, 0, 1);
    }

    private void RefreshTranslation()
    {
        translation = Terms.Translate(term, applyParameters: false);
        Refresh();
    }

    private void Refresh()
    {
        // Called each frame, but there is something new to write only each second.
        var current = (translation, Math.Max(0, remaining.Ticks) / TimeSpan.TicksPerSecond);
        // The translation is part of the key, so a new language rewrites the text within the same
        // second.
        if (current != shown) shownText = translation.Replace(TimerParameter, GetRemainingText(), StringComparison.Ordinal);
        shown = current;
        OnRefreshTimer.Invoke(shownText);
    }

    private string GetRemainingText()
    {
        var left = remaining > TimeSpan.Zero ? remaining : TimeSpan.Zero;
        // One day and five hours shows as 29:00:00; from two days on just the whole days are
        // shown.
        return left.Days < 2
            ? $"{left.Days * 24 + left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}"
            : $"{left.Days:0} DAYS";
    }
}
