namespace Orvane.Library;

/// <summary>Knows, preloads, starts and stops all services.</summary>
public interface IServicesProvider
{
    void Register(IOrvaneService service);

    IOrvaneService? Find(Type type);

    /// <summary>Preloads all services, those of the configuration first, and starts the auto-started ones.</summary>
    /// <param name="onPreloaded">Called between the two.</param>
    /// <param name="loadingProgressUpdate">Shows how far it is.</param>
    /// <param name="onBeforeStartService">Is given the first interface of each service that another one's start asks for.</param>
    Task StartAll(Action onPreloaded, ILoadingProgressUpdateUseCase loadingProgressUpdate, Action<string> onBeforeStartService);

    /// <summary>Stops the services of these scopes, the latest started first.</summary>
    Task StopAll(LifetimeScope[] lifetimeContexts);

    void StartService(IOrvaneService service);

    IReadOnlyList<RunningService> GetRunningServices();
}

/// <summary>Hears how far the start of the session is. The start goes on when the returned task ends.</summary>
public interface ILoadingProgressUpdateUseCase
{
    Task UpdateProgressOnConfigPreloaded();
    Task UpdateProgressOnServicesPreloaded();
    Task UpdateProgressOnServicesStarted();
    Task UpdateInitializationProgressOnPartOfServicesStarted(float fraction);
}

/// <param name="Service">The service.</param>
/// <param name="LifetimeScope">The scope that it runs in.</param>
/// <param name="StartTime">The moment at which its start ended, in UTC.</param>
public readonly record struct RunningService(IOrvaneService Service, LifetimeScope LifetimeScope, DateTime StartTime);
