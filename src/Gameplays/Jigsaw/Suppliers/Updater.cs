namespace Orvane.Gameplays.Jigsaw;

public interface ITimeProvider
{
    float CurrentTime { get; }
    float FrameDuration { get; }
}

public sealed class TimeProvider : ITimeProvider
{
    public float CurrentTime => (float)GameTime.Now;
    public float FrameDuration => GameTime.Delta;
}

public interface IUpdater
{
    /// <summary>Raised in every frame, with its duration.</summary>
    event Action<float>? OnUpdate;
}

public interface IDisposableUpdater : IUpdater, IDisposable;

/// <summary>Brings the frames to those parts of the jigsaw that have no node.</summary>
public sealed class Updater : Behaviour, IDisposableUpdater
{
    // Steps come and go with every flick, and a combined delegate would be made anew each time.
    private readonly List<Action<float>?> listeners = [];

    event Action<float>? IUpdater.OnUpdate
    {
        add => listeners.Add(value);
        remove
        {
            if (listeners.IndexOf(value) is >= 0 and var index) listeners[index] = null;
        }
    }

    public void Dispose() => listeners.Clear();

    /// <summary>Who is added during a frame begins with the next.</summary>
    protected override void OnUpdate()
    {
        for (int i = 0, count = listeners.Count; i < count && i < listeners.Count; i++) listeners[i]?.Invoke(GameTime.Delta);
        listeners.RemoveAll(static listener => listener is null);
    }
}

/// <summary>A step that is taken in every frame while it is switched on.</summary>
public sealed class FrameStep(IUpdater updater, Action<float> step)
{
    public bool IsOn
    {
        get;
        set
        {
            if (value == field) return;

            field = value;
            if (value) updater.OnUpdate += step;
            else updater.OnUpdate -= step;
        }
    }
}
