namespace Orvane.Services;

/// <summary>The daily limit is reported once a run.</summary>
public interface IInterstitialsLimitAdBreakLoginInfo
{
    bool WasLimitLogged { get; }

    void SetWasLimitLogged();
}

/// <summary>Lets any feature act around ad breaks.</summary>
public interface IOnAdBreakInfo
{
    /// <summary>Only after a break that ran to its end.</summary>
    OrvaneEventSource OnAfterAdBreak { get; set; }

    void RegisterOnBeforeAdBreak(Func<Task> action);
    void UnregisterFromBeforeAdBreak(Func<Task> action);
}

public interface IOnAdBreakListener
{
    /// <summary>Runs what is registered, one after the other.</summary>
    Task BeforeAdBreak();
    void AfterAdBreak();
}

public sealed class AdBreakEventsLoginInfo : OrvaneObject, IInterstitialsLimitAdBreakLoginInfo, IOnAdBreakInfo, IOnAdBreakListener
{
    private readonly List<Func<Task>> _beforeAdBreakActions = [];

    public OrvaneEventSource OnAfterAdBreak { get; set; } = new();
    public bool WasLimitLogged { get; private set; }

    public void SetWasLimitLogged() => WasLimitLogged = true;

    public void RegisterOnBeforeAdBreak(Func<Task> action) => _beforeAdBreakActions.Add(action);

    public void UnregisterFromBeforeAdBreak(Func<Task> action) => _beforeAdBreakActions.Remove(action);

    public async Task BeforeAdBreak()
    {
        foreach (var action in _beforeAdBreakActions.ToArray()) await Async.Run(action);
    }

    public void AfterAdBreak() => OnAfterAdBreak.Invoke();

    protected override void OnDispose()
    {
        _beforeAdBreakActions.Clear();
        base.OnDispose();
    }
}

[AutoRegister]
public sealed class AdBreakEventsLoginInfoService : OrvaneService<AdBreakEventsLoginInfo>
{
    public override Type[] Interfaces { get; } = [typeof(IInterstitialsLimitAdBreakLoginInfo), typeof(IOnAdBreakInfo), typeof(IOnAdBreakListener)];

    protected override void OnStart() => Service = new AdBreakEventsLoginInfo();
}
