namespace Orvane.Services;

/// <summary>Starts the kit with the application.</summary>
[AutoRegister(AutoStart.Enable)]
public class AnalyticsServiceSdkInitialization : OrvaneObject, IAnalyticsServiceSdkInitialization
{
    [Inject] private readonly AnalyticsServiceSdkConfig _config;
    [Inject] private readonly IAnalyticsServiceSdk _sdk = null!;

    public AnalyticsServiceSdkInitialization()
    {
        if (_config.ShouldResolveDependencies) Async.Run(ResolveDependencies);
        else SetUpAnalyticsServiceSdk();
    }

    public OrvaneEventSource OnInitialized { get; set; } = new();

    /// <summary>The name of the status that kept the kit from starting in this run.</summary>
    [LogEvent("AppInitialization", "Errors", "AnalyticsServiceDependencyHandlerFailure", ["dependencyStatus"])]
    public OrvaneEventSource<string> OnAnalyticsServiceFailure { get; set; } = new();

    public bool IsReadyToUse { get; private set; }

    private async Task ResolveDependencies()
    {
        OVL.Info("The analytics kit is starting.");
        var status = await Async.WaitFor(_sdk.CheckAndFixDependencies());
        if (status == DependencyStatus.Available)
        {
            SetUpAnalyticsServiceSdk();
            return;
        }

        OVL.Error($"The analytics kit cannot start: {status}.");
        OnAnalyticsServiceFailure.Invoke(status.ToString());
    }

    private void SetUpAnalyticsServiceSdk()
    {
        IsReadyToUse = true;
        OVL.Info("The analytics kit has started.");
        // Crash reports are part of the kit.
        if (CachedCrashReporter.IsAlive) CachedCrashReporter.Instance!.OnCrashReporterInitialized();
        OnInitialized.Invoke();
    }
}
