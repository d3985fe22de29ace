namespace Orvane.Services;

/// <summary>Keeps the number of the next event in a thread's name, where the report of a hang shows it.</summary>
public sealed class ANRThreadState(AnrThreadState anrThreadState) : AnalyticsAdapter
{
    private string? userID;

    public override void SetUserID(string userID) => this.userID = userID;

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters) =>
        anrThreadState.RenameThread(userID, EventParametersGenerator.EventNumberFromAppInstall);

    protected override void OnDispose()
    {
        anrThreadState.Dispose();
        base.OnDispose();
    }
}

/// <summary>Keeps the number of the next event in the markers that a run leaves behind when it ends in a pause.</summary>
public sealed class ActivityStateChangedListener(ActivityStateChangedListenerManager listener) : AnalyticsAdapter
{
    public override void LogEvent(IReadOnlyDictionary<string, object> parameters) =>
        listener.ActivityStateChangedListener.SetEventIdFromAppInstall(EventParametersGenerator.EventNumberFromAppInstall);
}
