using Orvane.Engine;

namespace Orvane.Library;

public interface ITotalAppRunCountSetter
{
    void AddOneAppRun();
}

public interface ITotalAppRunCountProvider
{
    int TotalAppRunCount { get; }
}

[AutoRegister]
public class TotalAppRunTimesProvider : OrvaneObject, ITotalAppRunCountSetter, ITotalAppRunCountProvider
{
    private const string TOTAL_APP_RUN_TIMES_KEY = "TotalAppRunTimes_KEY";

    public int TotalAppRunCount => Preferences.GetInt(TOTAL_APP_RUN_TIMES_KEY);

    public void AddOneAppRun() => Preferences.SetInt(TOTAL_APP_RUN_TIMES_KEY, TotalAppRunCount + 1);
}
