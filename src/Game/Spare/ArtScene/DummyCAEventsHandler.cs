namespace Orvane.ArtScene.ExpBonus;

/// <summary>Reports nothing.</summary>
public sealed class DummyCAEventsHandler : IAnalyticsRewardSystemLogger
{
    public void LogGranted() { }
    public void LogFinished(DateTime endDate) { }
    public void LogExtendedEvent(DateTime endDate) { }
    public void Dispose() { }
}
