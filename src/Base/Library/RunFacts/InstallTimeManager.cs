using Orvane.Engine;

namespace Orvane.Library;

public interface IInstallTimeProvider
{
    bool HasInstallTime { get; }

    /// <summary>1970 until the install time is known.</summary>
    DateTime InstallTimeUtc { get; }

    /// <summary>Whole days; 0 until the install time is known.</summary>
    int GetDaysSinceInstall(DateTime utcTime);
}

public interface IInstallTimeSetter
{
    void SetInstallTime(DateTime utcTime);
}

[AutoRegister]
public class InstallTimeManager : OrvaneObject, IInstallTimeProvider, IInstallTimeSetter
{
    private const string INSTALL_TIME_KEY = "InstallTime_KEY";

    public bool HasInstallTime => InstallTimeUtc != DateTimeMethods.OldDate;

    public DateTime InstallTimeUtc => DateTimeMethods.GetDateWithOldDateAsDefault(INSTALL_TIME_KEY);

    public int GetDaysSinceInstall(DateTime utcTime) => HasInstallTime ? (int)(utcTime - InstallTimeUtc).TotalDays : 0;

    public void SetInstallTime(DateTime utcTime) => Preferences.SetText(INSTALL_TIME_KEY, utcTime.IndependentFormat());
}
