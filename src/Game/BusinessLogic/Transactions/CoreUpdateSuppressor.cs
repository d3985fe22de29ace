namespace Orvane.BusinessLogic;

/// <summary>Tells when many changes of the library come together, so that lists follow once and not with each. Not counted.</summary>
public interface ICoreUpdateSuppressor
{
    void Suppress();
    void Resume();
}

public interface ICoreUpdateSuppressListener
{
    OrvaneEventSource OnSuppressed { get; set; }
    OrvaneEventSource OnResumed { get; set; }
}

/// <inheritdoc cref="ICoreUpdateSuppressor"/>
public class CoreUpdateSuppressor : OrvaneObject, ICoreUpdateSuppressor, ICoreUpdateSuppressListener
{
    public OrvaneEventSource OnSuppressed { get; set; } = new();
    public OrvaneEventSource OnResumed { get; set; } = new();

    public void Suppress() => OnSuppressed.Invoke();

    public void Resume() => OnResumed.Invoke();
}

[AutoRegister]
public class CoreUpdateSuppressorService : OrvaneService<CoreUpdateSuppressor>
{
    public override Type[] Interfaces { get; } = [typeof(ICoreUpdateSuppressor), typeof(ICoreUpdateSuppressListener)];

    protected override void OnStart() => Service = new CoreUpdateSuppressor();
}

/// <summary>Passes a change on at once, or once at the end while it is suppressed.</summary>
public class ChangeNotificationHandler : OrvaneObject
{
    private bool _wasChanged;
    private bool _isSuppressed;

    public OrvaneEventSource OnChanged { get; set; } = new();

    public void Notify()
    {
        if (_isSuppressed) _wasChanged = true;
        else OnChanged.Invoke();
    }

    public void Suppress() => _isSuppressed = true;

    public void Resume()
    {
        _isSuppressed = false;
        if (!_wasChanged) return;

        _wasChanged = false;
        OnChanged.Invoke();
    }
}
