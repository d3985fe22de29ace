namespace Orvane.MultiMetaGame;

/// <summary>What the engine remembers from one run to the next. A missing id is an empty text.</summary>
public interface IMultiMetaGameCorePersistence
{
    string CurrentEventId { get; set; }
    int CurrentLevel { get; set; }
    int LevelToSetAfterEndEvent { get; set; }
    bool ShouldStartNextEvent { get; set; }
    bool MultiMetaGameEnabled { get; set; }
    string PendingTransaction { get; set; }
    string PendingPointsEventId { get; set; }
    int PointsInQueue { get; set; }
    bool WasEverStatusFetched { get; set; }

    void ClearAll();
}

[AutoRegister]
public sealed class MultiMetaGameCorePersistence : OrvaneObject, IMultiMetaGameCorePersistence
{
    private readonly PrefsValue<string> currentEventId = new("MultiMetaGameCorePersistence_CurrentEventId", "");
    private readonly PrefsValue<int> currentLevel = new("MultiMetaGameCorePersistence_CurrentLevel", 1);
    private readonly PrefsValue<int> levelToSet = new("MultiMetaGameCorePersistence_LevelToSetAfterEndEvent", 0);
    private readonly PrefsValue<bool> shouldStartNextEvent = new("MultiMetaGameCorePersistence_ShouldStartNextEvent", false);
    private readonly PrefsValue<bool> isEnabled = new("MultiMetaGameCorePersistence_Enabled", false);
    private readonly PrefsValue<string> pendingTransaction = new("MultiMetaGameCorePersistence_PendingTransaction", "");
    private readonly PrefsValue<string> pendingEventId = new("MultiMetaGameCorePersistence_PendingEventId", "");
    private readonly PrefsValue<int> pointsInQueue = new("MultiMetaGameCorePersistence_PointsInQueue", 0);
    private readonly PrefsValue<bool> wasEverStatusFetched = new("MultiMetaGameCorePersistence_WasEverStatusFetched", false);

    public string CurrentEventId { get => ReadId(currentEventId); set => currentEventId.Value = value; }
    public int CurrentLevel { get => currentLevel.Value; set => currentLevel.Value = value; }
    public int LevelToSetAfterEndEvent { get => levelToSet.Value; set => levelToSet.Value = value; }
    public bool ShouldStartNextEvent { get => shouldStartNextEvent.Value; set => shouldStartNextEvent.Value = value; }
    public bool MultiMetaGameEnabled { get => isEnabled.Value; set => isEnabled.Value = value; }
    public string PendingTransaction { get => ReadId(pendingTransaction); set => pendingTransaction.Value = value; }
    public string PendingPointsEventId { get => ReadId(pendingEventId); set => pendingEventId.Value = value; }
    public int PointsInQueue { get => pointsInQueue.Value; set => pointsInQueue.Value = value; }
    public bool WasEverStatusFetched { get => wasEverStatusFetched.Value; set => wasEverStatusFetched.Value = value; }

    public void ClearAll()
    {
        CurrentEventId = PendingTransaction = PendingPointsEventId = "";
        CurrentLevel = 1;
        LevelToSetAfterEndEvent = PointsInQueue = 0;
        ShouldStartNextEvent = MultiMetaGameEnabled = WasEverStatusFetched = false;
    }

    // A stored "0" is the older way to say "none".
    private static string ReadId(PrefsValue<string> id) => id.Value == "0" ? "" : id.Value;
}
