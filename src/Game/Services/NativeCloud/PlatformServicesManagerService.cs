/*
 * Starts the engine's online services during preload and tells whether that succeeded. The service
 * creates the runner and sets it going; the runner initializes in the background, sets
 * IsInitialized and raises OnInitialized.
 */
namespace Orvane.Services;

public interface IPlatformServicesManager
{
    bool IsInitialized { get; }
}

/// <summary>The online services that come with the engine.</summary>
public interface IOnlineServices
{
    Task Initialize(string environmentName);
}

/// <summary>Starts the online services. Nobody waits for them.</summary>
[AutoRegister]
public sealed class PlatformServicesManagerService : OrvaneService<PlatformServicesManagerRunner>
{
    public override Type[] Interfaces { get; } = [typeof(IPlatformServicesManager)];
    public override bool ShouldAutoStart { get; set; } = true;
    protected override bool PreloadSupported => true;

    protected override Task OnPreload()
    {
        Service = new PlatformServicesManagerRunner();
        Service.RunPlatformServices();
        // Complete at once, though initialization may still be running, so a slow network does not
        // hold up the preload.
        return Task.CompletedTask;
    }

    /// <summary>
    /// Left empty because OnPreload has already created the service.
    /// </summary>
    protected override void OnStart() { }
}

public sealed class PlatformServicesManagerRunner : OrvaneObject, IPlatformServicesManager
{
    private readonly string _environment = "production";

    [LogEvent("EngineServicesManager", "OnInitialized", ["withSuccess"])]
    public OrvaneEventSource<bool> OnInitialized { get; set; } = new();

    public bool IsInitialized { get; private set; }

    public void RunPlatformServices() => Async.Run(async () =>
    {
        // A failure is logged and then reported as false below. Cancellation is not caught, so it
        // skips the event.
        try
        {
            await Async.WaitFor(GetDependency<IOnlineServices>().Initialize(_environment));
            IsInitialized = true;
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Fatal(failure);
        }

        // Comes after the flag is set, so handlers that read IsInitialized see the same result.
        OnInitialized.Invoke(IsInitialized);
    });
}
