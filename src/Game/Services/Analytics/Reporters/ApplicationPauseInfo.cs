namespace Orvane.Services;

/// <summary>When the window is minimised, and when it is back.</summary>
public interface IApplicationPauseInfo
{
    OrvaneEventSource OnApplicationPauseEvent { get; set; }
    OrvaneEventSource OnApplicationUnpauseEvent { get; set; }
}

/// <inheritdoc cref="IApplicationPauseInfo"/>
public sealed class ApplicationPauseInfo : OrvaneObject, IApplicationPauseInfo
{
    public ApplicationPauseInfo() => GetDependency<IApplicationEvents>().OnApplicationPauseChanged += CreateHandler<bool>(isPaused =>
    {
        OVL.Info($"Application is paused: {isPaused}");
        (isPaused ? OnApplicationPauseEvent : OnApplicationUnpauseEvent).Invoke();
    });

    [LogEvent("Other", "AppFocus", "Minimized")]
    public OrvaneEventSource OnApplicationPauseEvent { get; set; } = new();

    [LogEvent("Other", "AppFocus", "Maximized")]
    public OrvaneEventSource OnApplicationUnpauseEvent { get; set; } = new();
}

[AutoRegister(AutoStart.Enable)]
public sealed class ApplicationPauseInfoService : OrvaneService<ApplicationPauseInfo>
{
    public override Type[] Interfaces { get; } = [typeof(IApplicationPauseInfo)];

    protected override void OnStart() => Service = new ApplicationPauseInfo();
}
