namespace Orvane.BusinessLogic;

/// <summary>Whether the player has looked at the daily tab in this run.</summary>
public interface IDailyTabOpenTracker
{
    bool WasDailyOpened { get; }
    OrvaneEventSource OnDailyOpened { get; set; }
}

public interface IDailyTabOpenUpdater
{
    void OnTabOpen();
}

/// <inheritdoc cref="IDailyTabOpenTracker"/>
[AutoRegister]
public class DailyTabOpen : OrvaneObject, IDailyTabOpenTracker, IDailyTabOpenUpdater
{
    public bool WasDailyOpened { get; private set; }
    public OrvaneEventSource OnDailyOpened { get; set; } = new();

    public void OnTabOpen()
    {
        WasDailyOpened = true;
        OnDailyOpened.Invoke();
    }
}
