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

/// <summary>Brings the frames to those parts of the jigsaw that have no node.</summary>
public sealed class Updater : Behaviour, IUpdater, IDisposable
{
    private Action<float>? listeners;

    event Action<float>? IUpdater.OnUpdate
    {
        add => listeners += value;
        remove => listeners -= value;
    }

    public void Dispose() => listeners = null;

    protected override void OnUpdate() => listeners?.Invoke(GameTime.Delta);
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
            if (value) updater.OnUpdate += Take;
            else updater.OnUpdate -= Take;
        }
    }

    // An earlier step of the same frame may have switched this one off.
    private void Take(float seconds)
    {
        if (IsOn) step(seconds);
    }
}
