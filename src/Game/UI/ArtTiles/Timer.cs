using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>Counts down to a date: in days, and as a clock during the last two. A bar fills as the time passes.</summary>
public sealed class Timer : OrvaneSceneObject
{
    private const string DaysParameter = "DAYS_TO_NEW_GALLERY";
    private const int DaysShownAsClock = 2;

    [Field] private Text? timerText;
    [Field] private Image? fill;

    /// <summary>Is given the number of days, and gives the text its prefix.</summary>
    [Field] private LocalisedLabel? label;

    /// <summary>Leaves it to the label to say the days.</summary>
    [Field] private bool useLocalizationParamsInsteadTMPInDaysFormat;

    private DateTime endTime;
    private TimeSpan spanToCount;
    private TimeSpan remaining;
    private float phase;
    private bool usesUtc;
    private bool isRunning;
    private long? shownSeconds;

    public event Action OnTimerEnd = static () => { };

    public void StartTimer(DateTime startDate, DateTime endDate, bool useUtc)
    {
        (endTime, spanToCount, usesUtc, shownSeconds) = (endDate, endDate - startDate, useUtc, null);
        isRunning = spanToCount > TimeSpan.Zero;
        Tick();
        Refresh();
        if (!isRunning) OnTimerEnd();
    }

    public void CallOnTimerEnd() => OnTimerEnd();

    protected override void OnUpdate()
    {
        if (!isRunning) return;

        if (phase < 1)
        {
            Tick();
            Refresh();
            return;
        }

        isRunning = false;
        OnTimerEnd();
    }

    private void Tick()
    {
        var dates = GetDependency<IDateProvider>();
        remaining = endTime - (usesUtc ? dates.UtcNow : dates.Now);
        if (remaining < TimeSpan.Zero) remaining = TimeSpan.Zero;

        // In a span of weeks a float reaches 1 before the last second has passed.
        phase = remaining == TimeSpan.Zero || !isRunning ? 1 : Math.Clamp((float)(1 - remaining / spanToCount), 0, MathF.BitDecrement(1));
    }

    private void Refresh()
    {
        if (fill != null) fill.FillAmount = phase;

        var seconds = (long)remaining.TotalSeconds;
        if (timerText == null || seconds == shownSeconds) return;

        shownSeconds = seconds;
        var days = remaining.Days.ToString(CultureInfo.InvariantCulture);
        if (label != null) label.SetParameter(DaysParameter, days);
        if (remaining.Days >= DaysShownAsClock && useLocalizationParamsInsteadTMPInDaysFormat) return;

        var time = remaining.Days < DaysShownAsClock
            ? $"{(int)remaining.TotalHours:00}:{remaining.Minutes:00}:{remaining.Seconds:00}"
            : string.Format(CultureInfo.InvariantCulture, Terms.Translate("Common/days_caps"), days);
        timerText.Content = isRunning && label != null ? label.Prefix + time : time;
    }
}
