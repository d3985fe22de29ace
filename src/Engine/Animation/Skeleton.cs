using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>An animation that waits or plays on a skeleton.</summary>
public sealed class SkeletonEntry
{
    internal SkeletonEntry(SkeletonAnimation? animation, bool isLooped, float delay, float mix)
    {
        Animation = animation;
        IsLooped = isLooped;
        Delay = delay;
        Mix = mix;
    }

    /// <summary>What is played; none for the set-up pose.</summary>
    public SkeletonAnimation? Animation { get; }

    public bool IsLooped { get; }

    /// <summary>Seconds from the start of the entry before it; 0 waits for that one's end.</summary>
    public float Delay { get; }

    /// <summary>Seconds in which the pose before turns into this one.</summary>
    public float Mix { get; }

    /// <summary>Raised each time that the animation reaches its end.</summary>
    public Signal Completed { get; } = new();

    internal float Length => Animation?.Length ?? Mix;
}

/// <summary>A figure of flat parts that move by the animations of its data. Without animation the last pose stays.</summary>
public sealed class Skeleton : Behaviour
{
    private readonly List<SkeletonEntry> waiting = [];
    private SkeletonData? data;
    private SkeletonEntry? playing;
    private Image[] parts = [];
    private Pose[] shown = [];
    private Pose[] before = [];
    private Pose[] wanted = [];
    private float time;
    private int rounds;

    /// <summary>What an animation adds to the set-up of a part.</summary>
    private record struct Pose(Vector2 Move, float Turn, Vector2 Scale, float Alpha)
    {
        public static Pose Setup => new(Vector2.Zero, 0, Vector2.One, 1);
    }

    [Field]
    public SkeletonData? Data
    {
        get => data;
        set
        {
            data = value;
            ClearTracks();
            if (HasNode && HasWoken) BuildParts();
        }
    }

    /// <summary>Seconds in which one animation turns into the next.</summary>
    [Field] public float DefaultMix { get; set; } = 0.2f;

    /// <summary>Puts every part where the data has it.</summary>
    public void SetToSetupPose()
    {
        Array.Fill(shown, Pose.Setup);
        Show();
    }

    /// <summary>Forgets what plays and waits; the parts stay as they are.</summary>
    public void ClearTracks()
    {
        waiting.Clear();
        playing = null;
    }

    /// <summary>Mixes from what plays now to the set-up pose.</summary>
    public SkeletonEntry SetEmpty(float mix)
    {
        ClearTracks();
        return Queue(new SkeletonEntry(null, false, 0, mix));
    }

    /// <summary>Plays the animation after the last one that is queued.</summary>
    public SkeletonEntry Add(string animation, bool isLooped, float delay = 0)
    {
        var found = data == null ? null : data.Find(animation);
        return Queue(new SkeletonEntry(found ?? throw new ArgumentException($"The figure of '{Node.Path}' has no animation '{animation}'."), isLooped, delay, DefaultMix));
    }

    public SkeletonEntry AddEmpty(float mix, float delay = 0) => Queue(new SkeletonEntry(null, false, delay, mix));

    protected override void OnWake() => BuildParts();

    protected override void OnUpdate()
    {
        if (playing is null && waiting.Count == 0) return;
        if (playing is null) Begin();

        time += GameTime.Delta;
        var entry = playing!;
        while (waiting.Count > 0 && time >= (waiting[0].Delay > 0 ? waiting[0].Delay : entry.Length * (rounds + 1)))
        {
            var rest = time - (waiting[0].Delay > 0 ? waiting[0].Delay : entry.Length * (rounds + 1));
            CompleteRounds(entry);
            Begin();
            time = rest;
            entry = playing!;
        }

        var at = entry.IsLooped && entry.Length > 0 ? time % entry.Length : Math.Min(time, entry.Length);
        TakePose(entry.Animation, at);
        var share = entry.Mix > 0 ? Math.Min(1, time / entry.Mix) : 1;
        for (var i = 0; i < shown.Length; i++) shown[i] = Mix(before[i], wanted[i], share);
        Show();
        CompleteRounds(entry);
        if (ReferenceEquals(entry, playing) && !entry.IsLooped && time >= Math.Max(entry.Length, entry.Mix) && waiting.Count == 0) playing = null;
    }

    private static Pose Mix(Pose from, Pose to, float share) => new(Vector2.Lerp(from.Move, to.Move, share), from.Turn + (to.Turn - from.Turn) * share,
        Vector2.Lerp(from.Scale, to.Scale, share), from.Alpha + (to.Alpha - from.Alpha) * share);

    private SkeletonEntry Queue(SkeletonEntry entry)
    {
        waiting.Add(entry);
        return entry;
    }

    private void Begin()
    {
        playing = waiting[0];
        waiting.RemoveAt(0);
        (time, rounds) = (0, 0);
        shown.CopyTo(before, 0);
    }

    private void CompleteRounds(SkeletonEntry entry)
    {
        while (time >= entry.Length * (rounds + 1) && (entry.IsLooped ? entry.Length > 0 : rounds == 0))
        {
            rounds++;
            entry.Completed.Invoke();
        }
    }

    private void TakePose(SkeletonAnimation? animation, float at)
    {
        Array.Fill(wanted, Pose.Setup);
        if (animation is null) return;

        foreach (var track in animation.Tracks)
        {
            var part = Array.FindIndex(data!.Parts, candidate => candidate.Name == track.Part);
            if (part < 0) throw new InvalidOperationException($"Animation '{animation.Name}' moves '{track.Part}', which the figure does not have.");

            var (pose, value) = (wanted[part], track.Curve.Evaluate(at));
            wanted[part] = track.Property switch
            {
                "x" => pose with { Move = pose.Move with { X = value } },
                "y" => pose with { Move = pose.Move with { Y = value } },
                "turn" => pose with { Turn = value },
                "scale" => pose with { Scale = new Vector2(value) },
                "scaleX" => pose with { Scale = pose.Scale with { X = value } },
                "scaleY" => pose with { Scale = pose.Scale with { Y = value } },
                "alpha" => pose with { Alpha = value },
                var other => throw new InvalidOperationException($"Animation '{animation.Name}' changes '{other}', which no part has."),
            };
        }
    }

    private void BuildParts()
    {
        foreach (var part in parts) DestroyNow(part.Node);
        var setup = data == null ? [] : data.Parts;
        parts = new Image[setup.Length];
        (shown, before, wanted) = (new Pose[setup.Length], new Pose[setup.Length], new Pose[setup.Length]);
        for (var i = 0; i < setup.Length; i++)
        {
            var part = setup[i];
            var node = new Node(part.Name);
            var above = part.Parent.Length == 0 ? -1 : Array.FindIndex(setup, 0, i, candidate => candidate.Name == part.Parent);
            node.SetParent(above < 0 ? Node : parts[above].Node, keepWorldPlacement: false);
            var rectangle = node.Add<Rectangle>();
            (rectangle.Pivot, rectangle.SizeDelta) = (part.Pivot, part.Size);
            parts[i] = node.Add<Image>();
            (parts[i].Sprite, parts[i].TakesInput) = (part.Sprite, false);
        }

        SetToSetupPose();
        shown.CopyTo(before, 0);
    }

    private void Show()
    {
        for (var i = 0; i < parts.Length; i++)
        {
            var (setup, pose, node) = (data!.Parts[i], shown[i], parts[i].Node);
            node.Rectangle!.AnchoredPosition = setup.Position + pose.Move;
            node.LocalAngles = new Vector3(0, 0, setup.Turn + pose.Turn);
            node.LocalScale = new Vector3(pose.Scale, 1);
            parts[i].Alpha = pose.Alpha;
        }
    }
}
