namespace Orvane.Library;

/// <summary>A console host, which shows the log of devices on the local network.</summary>
public interface IOrvaneRemoteConsole
{
    void Start();
    void Stop();
    bool IsRunning { get; }
}
