using Orvane.Engine;

namespace Orvane.Library;

public interface IAppStartedTimeProvider
{
    DateTime AppStartedTimeUtc { get; }
}

public interface IAppStartedTimeSetter
{
    void SetAppStartedTime(DateTime utcTime);
}

[AutoRegister]
public class AppStartedTime : OrvaneObject, IAppStartedTimeProvider, IAppStartedTimeSetter
{
    private const string APP_STARTED_TIME_KEY = "AppStartedTime_KEY";

    public DateTime AppStartedTimeUtc => DateTimeMethods.GetDateWithOldDateAsDefault(APP_STARTED_TIME_KEY);

    public void SetAppStartedTime(DateTime utcTime) =>
        Preferences.SetText(APP_STARTED_TIME_KEY, utcTime.IndependentFormat());
}
