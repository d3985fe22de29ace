namespace Orvane.MultiMetaGame;

/// <summary>Keeps the events of the meta game up to date.</summary>
public interface IMultiMetaEventsRefreshRun : IDisposable
{
    void Run();
}
