namespace Orvane.Toolkit;

/// <summary>Begins to collect frame rates for the open place.</summary>
public interface IStartFpsMonitoring
{
    void StartMonitoringInMenu();
    void StartMonitoringInGameplay();
}
