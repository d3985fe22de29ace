namespace Orvane.Services;

/// <summary>The hours after the installation in which a new player is left alone.</summary>
public sealed class AdBreakGracePeriod : OrvaneObject
{
    [Inject] private readonly IInstallTimeProvider _installTimeProvider = null!;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly AdBreakConfig _config;
    private readonly PrefsValue<bool> _eventAboutEndGracePeriodSent = new("AdBreakEventAboutEndedGracePeriodSent", false);

    [LogEvent("AdBreak", "GracePeriod", "Ended")]
    public OrvaneEventSource EventAboutEndGracePeriodSent { get; set; } = new();

    private int Hours => _config.TimeFreeFromInstallWithoutAdBreakInHours;

    public bool IsGracePeriodActive()
    {
        var installed = _installTimeProvider.InstallTimeUtc;
        var hoursLeft = Hours - (_clock.UtcTime - installed).TotalHours;
        if (Hours != 0 && hoursLeft >= 0)
        {
            OVL.Debug("AdBreak skipped, grace period active. " +
                $"Install time: {installed}. Grace period: {Hours} hours. Hours left without ad breaks: {hoursLeft}");
            return true;
        }

        RefreshEventAboutEndGracePeriodSent();
        return false;
    }

    public void RefreshEventAboutEndGracePeriodSent()
    {
        if (_eventAboutEndGracePeriodSent.Value) return;

        _eventAboutEndGracePeriodSent.Value = true;
        if (Hours != 0) EventAboutEndGracePeriodSent.Invoke();
    }
}
