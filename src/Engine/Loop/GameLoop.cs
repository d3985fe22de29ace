using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// The one loop of the program. A frame always runs in the same order, whoever drives it: the window host by its own
/// clock, or the headless host step by step.
/// </summary>
public sealed class GameLoop
{
    private static GameLoop? current;
    private readonly List<(EngineObject Target, double Due)> doomed = [];
    private readonly List<Action> endOfFrame = [];
    private double physicsTime;
    private bool hasFocus = true;

    public GameLoop()
    {
        current = this;
        MainThread = new MainThread();
        SynchronizationContext.SetSynchronizationContext(MainThread);
        Input.Reset();
    }

    /// <summary>The loop of the running host.</summary>
    public static GameLoop Current => current ?? throw new InvalidOperationException("No host is running: start a WindowHost or a HeadlessHost first.");

    public static bool IsRunning => current is not null;

    public GameClock Clock { get; } = new();
    public MainThread MainThread { get; }
    public WaitList Waits { get; } = new();
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>The next frame is awaited by work that shows nothing in motion: it begins without a pause.</summary>
    internal bool IsHurried { get; set; }

    /// <summary>Reads system events and input, before anything else of the frame.</summary>
    public event Action? Polling;

    /// <summary>Between the late updates and the drawing.</summary>
    public event Action? LayingOut;

    public event Action? Drawing;

    /// <summary>Asked by the application to end the program; the host sees to it.</summary>
    public event Action? QuitRequested;

    internal BehaviourSet Behaviours { get; } = new();
    internal Hierarchy Hierarchy { get; } = new();

    /// <summary>Runs once, after the drawing of this frame.</summary>
    public void AtEndOfFrame(Action action) => endOfFrame.Add(action);

    public void Quit() => QuitRequested?.Invoke();

    /// <summary>Runs one frame that began that many real seconds after the last one.</summary>
    public void RunFrame(double seconds)
    {
        IsHurried = false;
        Clock.Advance(seconds);
        Polling?.Invoke();
        // A phone that sleeps takes the focus from its game. A desktop says nothing, and its player is back all the same.
        if (Clock.HasJumped && hasFocus) NotifyFocus(true);
        Input.Step();
        PointerInput.Step();
        ListInSight.Step();

        physicsTime += Clock.Delta;
        // After a long frame the steps missed are dropped: nothing here simulates, and catching up would take longer still.
        physicsTime = Math.Min(physicsTime, GameClock.PhysicsStep * 5);
        for (; physicsTime >= GameClock.PhysicsStep; physicsTime -= GameClock.PhysicsStep) Behaviours.StepPhysics();

        MainThread.Drain();
        Waits.Step();
        Scenes.Step();
        Tweens.Step();
        Behaviours.Update();
        Behaviours.UpdateLate();
        Behaviours.LayOut();
        LayingOut?.Invoke();
        Layouts.RebuildAll();
        Drawing?.Invoke();

        for (var i = 0; i < endOfFrame.Count; i++) Guarded.Run(endOfFrame[i], static action => action());
        endOfFrame.Clear();
        DestroyDoomed();
        Input.EndFrame();
        Preferences.Store.EndFrame(Clock.UnscaledNow);
    }

    public void NotifyFocus(bool hasFocus)
    {
        this.hasFocus = hasFocus;
        // The runtime asks the system only once: whoever comes back may have travelled.
        if (hasFocus) TimeZoneInfo.ClearCachedData();
        Behaviours.NotifyFocus(hasFocus);
    }

    public void NotifyPause(bool isPaused) => Behaviours.NotifyPause(isPaused);

    /// <summary>Lets go of everything, so that another loop can start in this process.</summary>
    public void Close()
    {
        Scenes.CloseAll();
        DestroyDoomed(all: true);
        Tweens.Forget();
        Layouts.Forget();
        PointerInput.Forget();
        InterfaceRenderer.Forget();
        Jobs.WaitForAll();
        // Nobody hears their answers any more.
        Network.Waiting = 0;
        if (ReferenceEquals(current, this)) current = null;
        if (ReferenceEquals(SynchronizationContext.Current, MainThread)) SynchronizationContext.SetSynchronizationContext(null);
    }

    internal void DestroyLater(EngineObject? target, float delay)
    {
        if (target == null) return;

        if (delay <= 0 && target is Node node)
        {
            node.IsDoomed = true;
            Hierarchy.Changed();
        }

        doomed.Add((target, Clock.Now + Math.Max(0, delay)));
    }

    private void DestroyDoomed(bool all = false)
    {
        if (doomed.Count == 0) return;

        var kept = 0;
        for (var i = 0; i < doomed.Count; i++)
        {
            var (target, due) = doomed[i];
            if (all || due <= Clock.Now) EngineObject.DestroyNow(target);
            else doomed[kept++] = doomed[i];
        }

        doomed.RemoveRange(kept, doomed.Count - kept);
    }
}
