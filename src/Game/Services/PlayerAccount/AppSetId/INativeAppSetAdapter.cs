namespace Orvane.Services;

/// <summary>The platform's way to the app-set id.</summary>
public interface INativeAppSetAdapter : IDisposable
{
    MutableAction<string?> OnAppSetProvided { get; }

    void Initialize(bool areDebugLogsEnabled);

    void RequestAppSet();
}

/// <summary>Never answers.</summary>
public class AppSetAdapterDummy : OrvaneObject, INativeAppSetAdapter
{
    public MutableAction<string?> OnAppSetProvided { get; } = new();

    public void Initialize(bool areDebugLogsEnabled) => OVL.Info(null);

    public void RequestAppSet() => OVL.Info(null);
}

public class AppSetAdapterAndroidAdapter : OrvaneObject, INativeAppSetAdapter
{
    private AppSetIdBridgeAndroid? bridge;

    public MutableAction<string?> OnAppSetProvided { get; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        bridge = new AppSetIdBridgeAndroid(areDebugLogsEnabled);
        bridge.OnAppSetIdProvided.Add(OnAppSetProvided);
    }

    public void RequestAppSet() => bridge!.GetAppSet();

    protected override void OnDispose()
    {
        bridge?.OnAppSetIdProvided.Remove(OnAppSetProvided);
        bridge?.Dispose();
        bridge = null;
        base.OnDispose();
    }
}
