namespace Orvane.Engine;

/// <summary>Tweens and callbacks on one line of time, played as one.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    private float lastStart;
    private float place;
    private int lastRound;

    private readonly record struct Part(float Start, Tween? Tween, Action? Callback);

    /// <summary>Puts the tween behind everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Starts the tween together with the last one.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Starts the tween at a time of the sequence.</summary>
    public Sequence Insert(float at, Tween tween)
    {
        tween.IsOwned = true;
        lastStart = at;
        Add(new Part(at, tween, null));
        Duration = Math.Max(Duration, at + (float.IsFinite(tween.TotalDuration) ? tween.TotalDuration
            : throw new ArgumentException("A tween that repeats for ever cannot be a part of a sequence: let the sequence repeat.")));
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback) => InsertCallback(Duration, callback);

    public Sequence InsertCallback(float at, Action callback)
    {
        Add(new Part(at, null, callback));
        Duration = Math.Max(Duration, at);
        return this;
    }

    // One that ends by itself does so in any case; an endless one would go on for nobody.
    internal override bool IsOrphan => base.IsOrphan || (Rounds < 0 && parts.Count > 0 && parts.TrueForAll(static part => part.Tween is { IsOrphan: true }));

    private protected override void Begin() => place = -1;

    private protected override void Apply(float time, int round, bool silently)
    {
        if (round != lastRound && RepeatKind != Repeat.Yoyo)
        {
            var forward = round > lastRound;
            Move(forward ? Duration : 0, silently);
            // Back to the first pictures without a word, as if it had just begun.
            Move(forward ? 0 : Duration, silently: true);
            if (forward) place = -1;
        }
        else if (round != lastRound) Move(lastRound % 2 == 0 ? Duration : 0, silently);

        lastRound = round;
        Move(time, silently);
    }

    private void Move(float time, bool silently)
    {
        var from = place;
        place = time;
        if (time >= from)
        {
            foreach (var part in parts)
            {
                if (part.Start > time) break;

                if (part.Tween is null)
                {
                    if (part.Start > from && !silently) Call(part.Callback!);
                }
                else if (part.Start + part.Tween.TotalDuration >= from) part.Tween.Reach(time - part.Start, silently);
            }

            return;
        }

        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var part = parts[i];
            if (part.Tween is null)
            {
                if (part.Start >= time && part.Start < from && !silently) Call(part.Callback!);
            }
            else if (part.Start < from && part.Start + part.Tween.TotalDuration >= time) part.Tween.Reach(Math.Max(0, time - part.Start), silently: true);
        }
    }

    private static void Call(Action callback) => Guarded.Run(callback, static call => call());

    private void Add(Part part)
    {
        var at = parts.Count;
        while (at > 0 && parts[at - 1].Start > part.Start) at--;
        parts.Insert(at, part);
    }
}
