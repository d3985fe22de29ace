using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>Plays the states of an animation set on its node and those below, and stops with its node.</summary>
public sealed class Animator : Behaviour
{
    private readonly Dictionary<int, bool> switches = [];
    private AnimationState? state;
    private Node?[] targets = [];
    private float time;
    private bool isOver;

    /// <summary>The states and what they do.</summary>
    [Field] public AnimationSet? Animations { get; set; }

    /// <summary>The name of the state that plays now.</summary>
    public string? State => state?.Name;

    /// <summary>The number of a switch name, resolved once for quick access.</summary>
    public static int Hash(string name) => Drawing.Shader.PropertyId(name);

    /// <summary>Turns a switch; a change starts the state that waits for it.</summary>
    public void SetSwitch(int hash, bool value)
    {
        if (GetSwitch(hash) == value) return;

        switches[hash] = value;
        if (Animations == null) return;

        foreach (var candidate in Animations.States)
        {
            if (candidate.Switch.Length == 0 || Hash(candidate.Switch) != hash || candidate.Value != value) continue;

            Play(candidate);
            return;
        }
    }

    public bool GetSwitch(int hash) => switches.GetValueOrDefault(hash);

    /// <summary>Plays a state from its start.</summary>
    public void Play(string name)
    {
        var found = Animations == null ? null : Animations.Find(name);
        Play(found ?? throw new ArgumentException($"The animator of '{Node.Path}' has no state '{name}'."));
    }

    protected override void OnEnabled()
    {
        if (state is null && Animations is { States.Length: > 0 } set && set != null) Play(set.States[0]);
    }

    protected override void OnUpdate()
    {
        if (state is null || isOver) return;

        Advance(GameTime.Delta);
    }

    private void Play(AnimationState wanted)
    {
        state = wanted;
        targets = Array.ConvertAll(wanted.Tracks, track => track.Path.Length == 0 ? Node : Node.Find(track.Path)
            ?? throw new InvalidOperationException($"State '{wanted.Name}' moves '{track.Path}', which '{Node.Path}' does not have."));
        (time, isOver) = (0, false);
        Show(0);
        RaiseEvents(-1, 0);
    }

    private void Advance(float seconds)
    {
        var playing = state!;
        var before = time;
        time += seconds;
        var reached = Math.Min(time, playing.Length);
        Show(reached);
        RaiseEvents(before, reached);
        // An event may have started another state.
        if (!ReferenceEquals(playing, state) || time < playing.Length) return;

        if (playing.IsLooped && playing.Length > 0)
        {
            time %= playing.Length;
            Show(time);
            RaiseEvents(-1, time);
        }
        else if (playing.Next.Length > 0) Play(playing.Next);
        else isOver = true;
    }

    private void RaiseEvents(float after, float until)
    {
        var playing = state!;
        foreach (var marked in playing.Events)
        {
            if (marked.Time <= after || marked.Time > until) continue;

            Guarded.Run((Node, marked.Method), static call => call.Node.Send(call.Method));
            if (!ReferenceEquals(playing, state)) return;
        }
    }

    private void Show(float at)
    {
        for (var i = 0; i < targets.Length; i++)
        {
            var track = state!.Tracks[i];
            if (targets[i] is { } node && node != null) Set(node, track.Property, track.Curve.Evaluate(at));
        }
    }

    private static void Set(Node node, string property, float value)
    {
        var scale = node.LocalScale;
        switch (property)
        {
            case "alpha" when node.Get<Group>() is { } group: group.Alpha = value; break;
            case "alpha" when node.Get<Graphic>() is { } graphic: graphic.Alpha = value; break;
            case "scale": node.LocalScale = new Vector3(value, value, scale.Z); break;
            case "scaleX": node.LocalScale = scale with { X = value }; break;
            case "scaleY": node.LocalScale = scale with { Y = value }; break;
            case "turn": node.LocalAngles = new Vector3(0, 0, value); break;
            case "active": node.SetActive(value > 0.5f); break;
            case "x" when node.Rectangle is { } rectangle: rectangle.AnchoredPosition = rectangle.AnchoredPosition with { X = value }; break;
            case "y" when node.Rectangle is { } rectangle: rectangle.AnchoredPosition = rectangle.AnchoredPosition with { Y = value }; break;
            case "x": node.LocalPosition = node.LocalPosition with { X = value }; break;
            case "y": node.LocalPosition = node.LocalPosition with { Y = value }; break;
            case "width" when node.Rectangle is { } rectangle: rectangle.SetWidth(value); break;
            case "height" when node.Rectangle is { } rectangle: rectangle.SetHeight(value); break;
            default: throw new InvalidOperationException($"An animation wants to change '{property}' of '{node.Path}', which has none.");
        }
    }
}
