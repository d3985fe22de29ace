using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Passes the engine's callbacks on as events.</summary>
public class ApplicationEvents : OrvaneSceneObject, IApplicationEvents
{
    public OrvaneEventSource OnUpdated { get; set; } = new();
    public OrvaneEventSource<float> OnUpdatedWithFrameTime { get; set; } = new();
    public OrvaneEventSource OnFixedUpdated { get; set; } = new();
    public OrvaneEventSource OnLateUpdated { get; set; } = new();
    public OrvaneEventSource<bool> OnApplicationFocusChanged { get; set; } = new();
    public OrvaneEventSource OnApplicationFocused { get; set; } = new();
    public OrvaneEventSource OnApplicationUnFocused { get; set; } = new();
    public OrvaneEventSource<bool> OnApplicationPauseChanged { get; set; } = new();
    public OrvaneEventSource OnApplicationPaused { get; set; } = new();
    public OrvaneEventSource OnApplicationUnPaused { get; set; } = new();

    protected override void OnUpdate() => UpdateInternal(GameTime.Delta);

    protected override void OnPhysicsStep() => FixedUpdateInternal();

    protected override void OnLateUpdate() => LateUpdateInternal();

    // The lambda holds the argument and so is a new operation each time: two quick changes are both passed on.
    protected override void OnFocus(bool hasFocus) => Async.Run(() => OnApplicationFocusInternal(hasFocus));

    protected override void OnPause(bool isPaused) => OnApplicationPauseInternal(isPaused);

    protected void UpdateInternal(float frameTime)
    {
        OnUpdated.Invoke();
        OnUpdatedWithFrameTime.Invoke(frameTime);
    }

    protected void FixedUpdateInternal() => OnFixedUpdated.Invoke();

    protected void LateUpdateInternal() => OnLateUpdated.Invoke();

    protected async Task OnApplicationFocusInternal(bool hasFocus)
    {
        await Async.DelayFrame();
        OnApplicationFocusChanged.Invoke(hasFocus);
        (hasFocus ? OnApplicationFocused : OnApplicationUnFocused).Invoke();
    }

    protected void OnApplicationPauseInternal(bool pauseStatus)
    {
        OnApplicationPauseChanged.Invoke(pauseStatus);
        (pauseStatus ? OnApplicationPaused : OnApplicationUnPaused).Invoke();
    }
}
