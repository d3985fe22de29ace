namespace Orvane.Library;

/// <summary>What the services provider knows of a service.</summary>
public interface IOrvaneService : IDisposable
{
    /// <summary>Raised by each start with the seconds that preload and start took so far, the name and the service.</summary>
    OrvaneEventSource<float, string, IOrvaneService> OnInitialized { get; set; }

    /// <summary>What the service publishes while it runs.</summary>
    Type[] Interfaces { get; }

    bool IsStarted { get; }

    /// <summary>Start with the session instead of on the first request.</summary>
    bool ShouldAutoStart { get; set; }

    bool WasPreloaded { get; }

    Task Preload();
    void Start();

    /// <summary>Also lets go of what a preload has made without a start.</summary>
    void Stop();
}
