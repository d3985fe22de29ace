namespace Orvane.UI;

public interface ITabController : IDisposable
{
    void OpenTab(Intent? intent);

    /// <summary>The tab has been open before, and may be open now.</summary>
    void ReactivateTab(Intent? intent);

    /// <summary>Also comes to a tab that is closed already, which then does nothing.</summary>
    void CloseTab();
}

/// <summary>Tells a tab what the life of its activity means for it.</summary>
public sealed class TabActivityController(ITabController tabController) : OrvaneObject, IActivityController
{
    private Intent? _intent;

    public void Create() { }
    public void Start() => tabController.OpenTab(_intent);
    public void Resume() => tabController.OpenTab(_intent);
    public void Restart() => tabController.ReactivateTab(_intent);
    public void Pause() => tabController.CloseTab();
    public void Stop() => tabController.CloseTab();
    public void Destroy() => Dispose();
    public void SetIntent(Intent? intent) => _intent = intent;
}
