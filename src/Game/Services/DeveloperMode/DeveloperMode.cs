using Orvane.Engine;

namespace Orvane.Services;

/// <summary>
/// Whether this run serves a developer. Half mode shows more; full mode also opens the debug console without its PIN.
/// </summary>
public class DeveloperMode : SingletonInOrl<DeveloperMode>
{
    private readonly bool? _forceDeveloperMode;
    private bool _wasAuthenticated;

    public DeveloperMode() =>
        _forceDeveloperMode = GetDependency<IConfigurationProvider>().CreateConfig<DeveloperModeServiceConfig>().ForceDebugMode;

    /// <summary>Raised each time that full mode is found active.</summary>
    [LogEventOneTime("Other", "DebugConsole", "DeveloperFullMode")]
    public OrvaneEventSource OnUseFullMode { get; set; } = new();

    public bool IsHalfModeActive() => _forceDeveloperMode ?? IsFullModeActive();

    public bool IsFullModeActive()
    {
        if (!_wasAuthenticated && !Device.IsEditor && !Device.IsDeveloper) return false;

        OnUseFullMode.Invoke();
        return true;
    }

    /// <summary>The PIN was entered.</summary>
    public void Authenticate() => _wasAuthenticated = true;
}

[LifetimeScope(LifetimeScope.Application)]
public interface IDeveloperModeInfoProvider
{
    bool IsHalfModeActive();
}

public class DeveloperModeInfoProvider : OrvaneObject, IDeveloperModeInfoProvider
{
    public bool IsHalfModeActive() => DeveloperMode.IsAlive && DeveloperMode.Instance!.IsHalfModeActive();
}
