using System.Numerics;
using System.Runtime.CompilerServices;
using Orvane.Engine.Drawing;

namespace Orvane.Engine;

public enum Repeat
{
    /// <summary>Begins again at the start.</summary>
    Restart,

    /// <summary>Runs back, and forth again.</summary>
    Yoyo,

    /// <summary>Goes on from where the last round ended.</summary>
    Add,
}

/// <summary>
/// Changes something over time. It begins by itself in the next frame unless it is put into a <see cref="Sequence"/>; its last
/// step writes the exact end value.
/// </summary>
public abstract class Tween
{
    private Easing easing = Easing.OutQuad;
    private TaskCompletionSource? ended;
    private Action? onStart, onEnd, onKill;
    private bool hasStarted;

    protected Tween() => Tweens.Add(this);

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; private protected set; }

    public float StartDelay { get; private set; }
    public int Rounds { get; private set; } = 1;
    public Repeat RepeatKind { get; private set; }
    public bool IsPlaying { get; private set; } = true;
    public bool IsKilled { get; private set; }

    /// <summary>Whether the last round has ended.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Seconds since it began, start delay included.</summary>
    public float Elapsed { get; private set; }

    /// <summary>Seconds from the start delay to the end of the last round; infinite when it repeats for ever.</summary>
    public float TotalDuration => StartDelay + (Rounds < 0 ? float.PositiveInfinity : Duration * Rounds);

    internal object? Target { get; private set; }
    /// <summary>Nothing is left that it could change.</summary>
    internal virtual bool IsOrphan => Owner is { IsDestroyed: true };
    internal EngineObject? Owner { get; private set; }
    internal bool IsUnscaled { get; private set; }
    internal bool IsKept { get; private set; }
    internal bool IsOwned { get; set; }
    internal bool RunsBackwards { get; private set; }

    public static Tween<float> To(Func<float> get, Action<float> set, float end, float seconds) =>
        new(get, set, end, seconds, static (from, to, share) => from + (to - from) * share, static (a, b) => a + b);

    public static Tween<Vector2> To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        new(get, set, end, seconds, static (from, to, share) => from + (to - from) * share, static (a, b) => a + b);

    public static Tween<Vector3> To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new(get, set, end, seconds, static (from, to, share) => from + (to - from) * share, static (a, b) => a + b);

    public static Tween<Color> To(Func<Color> get, Action<Color> set, Color end, float seconds) =>
        new(get, set, end, seconds, static (from, to, share) => from + (to - from) * share, static (a, b) => a + b);

    public static Tween<Quaternion> To(Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float seconds) =>
        new(get, set, end, seconds, Quaternion.Slerp, static (a, b) => a * b);

    /// <summary>Ends every tween that belongs to the target, without completing it.</summary>
    public static void KillAll(object target) => Tweens.KillAll(target);

    public Tween Ease(Easing value)
    {
        easing = value;
        return this;
    }

    public Tween Delay(float seconds)
    {
        StartDelay = Math.Max(0, seconds);
        return this;
    }

    /// <param name="rounds">How often it runs in all; -1 for ever.</param>
    public Tween Loop(int rounds, Repeat kind = Repeat.Restart)
    {
        (Rounds, RepeatKind) = (rounds == 0 ? 1 : rounds, kind);
        return this;
    }

    /// <summary>Runs on real time, whatever the time scale.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// <summary>Names what it belongs to, for <see cref="KillAll"/>. A destroyed engine object ends its tweens.</summary>
    public Tween For(object target)
    {
        Target = target;
        if (target is EngineObject owner) Owner = owner;
        return this;
    }

    /// <summary>Stays usable after its end, to be rewound or run backwards.</summary>
    public Tween Keep()
    {
        IsKept = true;
        return this;
    }

    public Tween OnStart(Action action) { onStart += action; return this; }

    public Tween OnEnd(Action action) { onEnd += action; return this; }

    /// <summary>When it is let go of, also after a normal end.</summary>
    public Tween OnKill(Action action) { onKill += action; return this; }

    public void Play()
    {
        RunsBackwards = false;
        IsPlaying = !IsComplete;
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Runs from where it is to its start.</summary>
    public void PlayBackwards()
    {
        RunsBackwards = true;
        IsComplete = false;
        IsPlaying = Elapsed > 0;
    }

    /// <summary>Goes back to the start and waits there.</summary>
    public void Rewind()
    {
        if (IsKilled) return;

        if (hasStarted) Reach(StartDelay, silently: true);
        Elapsed = 0;
        IsPlaying = false;
        IsComplete = false;
        RunsBackwards = false;
    }

    public void Restart()
    {
        Rewind();
        IsPlaying = true;
    }

    /// <summary>Shows the state at a share of its whole time, without playing or telling anybody.</summary>
    public void Show(float share) => Reach(StartDelay + share * Duration * Math.Max(1, Rounds), silently: true);

    /// <summary>Ends it where it is.</summary>
    public void Kill()
    {
        if (IsKilled) return;

        IsKilled = true;
        IsPlaying = false;
        Run(onKill);
        TellEnd();
    }

    /// <summary>Over when the tween has ended or was killed.</summary>
    public Task Ended => IsKilled || IsComplete ? Task.CompletedTask : (ended ??= new TaskCompletionSource()).Task;

    public TaskAwaiter GetAwaiter() => Ended.GetAwaiter();

    /// <summary>Takes the start values.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the state at a time within a round.</summary>
    /// <param name="time">Seconds from the start of the round, 0 at its start.</param>
    /// <param name="round">The number of rounds before it.</param>
    private protected abstract void Apply(float time, int round, bool silently);

    private protected float Shape(float share) => easing.Apply(share);

    internal void Advance(float seconds)
    {
        if (!IsPlaying || IsKilled) return;

        var time = Elapsed + (RunsBackwards ? -seconds : seconds);
        Reach(time, silently: false);
        if (RunsBackwards && Elapsed <= 0)
        {
            IsPlaying = false;
            TellEnd();
        }
    }

    /// <summary>Shows the state at a time since the beginning, start delay included.</summary>
    internal void Reach(float time, bool silently)
    {
        // A part of a sequence ends with its own target, while the others go on.
        if (IsOwned && IsOrphan) Kill();
        if (IsKilled) return;

        var total = TotalDuration;
        Elapsed = Math.Clamp(time, 0, total);
        if (time < StartDelay && !hasStarted) return;

        if (!hasStarted)
        {
            hasStarted = true;
            Begin();
            if (!silently) Run(onStart);
        }

        var inside = Math.Max(0, Elapsed - StartDelay);
        var isOver = Elapsed >= total;
        if (!isOver)
        {
            // Shown again from the beginning, as a part of a sequence is in each round, it tells its end again.
            IsComplete = false;
        }

        var round = isOver ? Rounds - 1 : Duration > 0 ? (int)(inside / Duration) : 0;
        var at = isOver ? Duration : inside - round * Duration;
        if (RepeatKind == Repeat.Yoyo && round % 2 == 1) at = Duration - at;
        Apply(at, round, silently);
        if (silently || IsKilled) return;

        if (!isOver || IsComplete || RunsBackwards) return;

        IsComplete = true;
        IsPlaying = false;
        Run(onEnd);
        if (!IsKept && !IsOwned) Kill();
        else TellEnd();
    }

    // It may be played again, and awaited again.
    private void TellEnd()
    {
        var waiting = ended;
        ended = null;
        waiting?.TrySetResult();
    }

    private static void Run(Action? action)
    {
        if (action is not null) Guarded.Run(action, static call => call());
    }
}

/// <summary>Changes one value.</summary>
public sealed class Tween<T> : Tween
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, T, float, T> mix;
    private readonly Func<T, T, T> add;
    private T start;
    private T end;
    private bool hasStart;
    private bool isRelative;

    internal Tween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix, Func<T, T, T> add)
    {
        this.get = get;
        this.set = set;
        this.end = end;
        this.mix = mix;
        this.add = add;
        start = end;
        Duration = Math.Max(0, seconds);
    }

    /// <summary>Begins at this value, which is set at once.</summary>
    public Tween<T> From(T value)
    {
        (start, hasStart) = (value, true);
        set(value);
        return this;
    }

    /// <summary>Takes the end value as a way from the start.</summary>
    public Tween<T> Relative()
    {
        isRelative = true;
        return this;
    }

    private protected override void Begin()
    {
        if (!hasStart) start = get();
        if (isRelative) end = add(start, end);
    }

    private protected override void Apply(float time, int round, bool silently)
    {
        var share = time >= Duration ? Shape(1) : Shape(time / Duration);
        if (RepeatKind == Repeat.Add) share += round;
        set(share == 1 ? end : share == 0 ? start : mix(start, end, share));
    }
}
