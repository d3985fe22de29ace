using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>Counts down to a date: as a clock during the last two days, before that in days, and as a bar.</summary>
public sealed class Timer : OrvaneSceneObject
{
    private const string DaysParameter = "DAYS_TO_NEW_GALLERY";

    [Field] private Text? timerText;
    [Field] private Image? fill;

    /// <summary>Its prefix stands before the time, and it is told the days that are left.</summary>
    [Field] private LocalisedLabel? localize;

    [Field] private bool useLocalizationParamsInsteadTMPInDaysFormat = false;

    private DateTime endTime;
    private TimeSpan timeToCount;
    private TimeSpan remaining;
    private float phase;
    private bool useUtc;
    private bool isRunning;
    private long shownSeconds;

    public event Action OnTimerEnd = delegate { };

    /// <summary>"47:59:59", or "2 DAYS" in the player's language.</summary>
    public static string Format(TimeSpan left)
    {
        if (left < TimeSpan.Zero) left = TimeSpan.Zero;
        return left.TotalDays < 2 ? $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}" : string.Format(Terms.Translate("Common/days_caps"), left.Days);
    }

    public void StartTimer(DateTime startDate, DateTime endDate, bool useUtc)
    {
        endTime = endDate;
        timeToCount = endDate - startDate;
        this.useUtc = useUtc;
        shownSeconds = long.MinValue;
        isRunning = timeToCount > TimeSpan.Zero;
        Tick();
        if (!isRunning) CallOnTimerEnd();
    }

    public void CallOnTimerEnd() => OnTimerEnd();

    protected override void OnUpdate()
    {
        if (!isRunning) return;

        isRunning = phase < 1;
        if (isRunning) Tick();
        else CallOnTimerEnd();
    }

    private void Tick()
    {
        var dates = GetDependency<IDateProvider>();
        remaining = endTime - (useUtc ? dates.UtcNow : dates.Now);
        phase = remaining <= TimeSpan.Zero || timeToCount <= TimeSpan.Zero ? 1 : Math.Clamp((float)(1 - remaining / timeToCount), 0, MathF.BitDecrement(1));
        fill?.FillAmount = phase;

        // A text for each frame would be garbage for each frame.
        var seconds = (long)remaining.TotalSeconds;
        if (timerText == null || seconds == shownSeconds) return;

        shownSeconds = seconds;
        var isLeftToLabel = useLocalizationParamsInsteadTMPInDaysFormat && remaining.TotalDays >= 2;
        if (isLeftToLabel || remaining.TotalDays < 2) localize?.SetParameter(DaysParameter, $"{remaining.Days}");
        if (!isLeftToLabel) timerText.Content = (isRunning ? localize?.Prefix : "") + Format(remaining);
    }
}
