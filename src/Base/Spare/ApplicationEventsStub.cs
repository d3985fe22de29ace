namespace Orvane.Library;

/// <summary>Application events that come when somebody says so, not when the engine does.</summary>
internal sealed class ApplicationEventsStub : ApplicationEvents
{
    protected override void OnUpdate() { }
    protected override void OnPhysicsStep() { }
    protected override void OnLateUpdate() { }
    protected override void OnFocus(bool hasFocus) { }
    protected override void OnPause(bool isPaused) { }

    public void UpdateStub(float frameTime) => UpdateInternal(frameTime);
    public void FixedUpdateStub() => FixedUpdateInternal();
    public void LateUpdateStub() => LateUpdateInternal();
    public void OnApplicationFocusStub(bool hasFocus) => Async.Run(() => OnApplicationFocusInternal(hasFocus));
    public void OnApplicationPauseStub(bool pauseStatus) => OnApplicationPauseInternal(pauseStatus);
}
