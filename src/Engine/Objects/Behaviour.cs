namespace Orvane.Engine;

/// <summary>
/// A component that the frame loop calls. Override only the callbacks that are needed: a class that leaves
/// one out is never called for it. All callbacks run on the main thread.
/// </summary>
public abstract class Behaviour : Component
{
    private bool enabled = true;

    /// <summary>The component's own switch.</summary>
    [Field]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;

            enabled = value;
            Refresh();
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Node.IsActive;

    internal bool HasWoken { get; private set; }
    internal bool HasStarted { get; set; }
    internal bool IsRunning { get; private set; }
    internal BehaviourKind Callbacks { get; }

    protected Behaviour() => Callbacks = BehaviourKind.Of(GetType());

    /// <summary>Once, when the node is active for the first time; for an active template before instantiation returns.</summary>
    protected virtual void OnWake() { }

    /// <summary>Each time that the component begins to be active and enabled.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Each time that it ends to be so, also before destruction.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnPhysicsStep() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }

    /// <summary>In the layout step of each frame, before drawing.</summary>
    protected virtual void OnLayout() { }

    /// <summary>In the layout step, or in a forced layout, after the measured size of the node's rectangle has changed.</summary>
    protected virtual void OnSizeChanged() { }

    /// <summary>Inside the system's notice that the window gained or lost the focus.</summary>
    protected virtual void OnFocus(bool hasFocus) { }

    /// <summary>Inside the system's notice that the program pauses (minimised or closing) or goes on.</summary>
    protected virtual void OnPause(bool isPaused) { }

    /// <summary>Once, at the end of the object's life; only for components that have woken.</summary>
    protected virtual void OnDestroyed() { }

    internal void CallPhysicsStep() => OnPhysicsStep();
    internal void CallUpdate() => OnUpdate();
    internal void CallLateUpdate() => OnLateUpdate();
    internal void CallLayout() => OnLayout();
    internal void CallSizeChanged() => OnSizeChanged();
    internal void CallFocus(bool hasFocus) => OnFocus(hasFocus);
    internal void CallPause(bool isPaused) => OnPause(isPaused);
    internal void CallStart() => OnStart();

    internal void WakeUp()
    {
        if (HasWoken || IsDestroyed) return;

        HasWoken = true;
        Guarded.Run(this, static behaviour => behaviour.OnWake());
    }

    /// <summary>Brings the running state in line with the switches of component and node.</summary>
    internal void Refresh()
    {
        var shouldRun = HasWoken && IsActiveAndEnabled;
        if (shouldRun == IsRunning) return;

        IsRunning = shouldRun;
        if (shouldRun)
        {
            GameLoop.Current.Behaviours.Add(this);
            Guarded.Run(this, static behaviour => behaviour.OnEnabled());
        }
        else
        {
            Disable();
        }
    }

    private void Disable()
    {
        GameLoop.Current.Behaviours.Remove(this);
        Guarded.Run(this, static behaviour => behaviour.OnDisabled());
    }

    internal override void Release()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Disable();
        }

        if (HasWoken) Guarded.Run(this, static behaviour => behaviour.OnDestroyed());
        base.Release();
    }
}
