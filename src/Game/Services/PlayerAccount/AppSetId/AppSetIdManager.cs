namespace Orvane.Services;

/// <summary>The id that the family's apps share on this device.</summary>
public interface IAppSetIdProvider
{
    /// <summary>Waits as long as the system takes; none when that has none.</summary>
    Task<string?> RequestAppSet();
}

/// <summary>Asks the system once a run.</summary>
[AutoRegister]
public class AppSetIdManager : OrvaneObject, IAppSetIdProvider
{
    [Inject] private readonly AppSetIdConfig config;
    private AsyncTrigger<string?>? request;
    private string? cachedId;

    public AppSetIdManager()
    {
        Adapter = config.IsDummyAdapter ? new AppSetAdapterDummy() : new AppSetAdapterAndroidAdapter();
        Adapter.Initialize(areDebugLogsEnabled: true);
        Adapter.OnAppSetProvided.Add(OnAppSetProvided);
    }

    private INativeAppSetAdapter Adapter { get; }

    public async Task<string?> RequestAppSet()
    {
        if (cachedId is not null) return cachedId;
        if (request is not null) return await Async.WaitFor(request);

        request = new AsyncTrigger<string?>();
        Adapter.RequestAppSet();
        return cachedId = await Async.WaitFor(request);
    }

    protected override void OnDispose()
    {
        Adapter.OnAppSetProvided.Remove(OnAppSetProvided);
        Adapter.Dispose();
        base.OnDispose();
    }

    private void OnAppSetProvided(string? id)
    {
        // Not the id itself: it is one of the player's credentials.
        OVL.Info("The app-set id has arrived");
        request?.Invoke(id);
    }
}
