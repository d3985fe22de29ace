using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Animation;

public class AnimatorTests
{
    private sealed class Listener : Behaviour
    {
        public List<string> Heard { get; } = [];

        private void OnDisplayEnd() => Heard.Add("shown");
        private void OnHideEnd() => Heard.Add("hidden");
    }

    [Fact]
    public void A_switch_starts_its_state_and_the_state_calls_methods_by_name()
    {
        using var host = new HeadlessHost();
        var node = new Node("Popup");
        var group = node.Add<Group>();
        var listener = node.Add<Listener>();
        var animator = node.Add<Animator>();
        animator.Animations = new AnimationSet
        {
            States =
            [
                new AnimationState { Name = "Hidden" },
                MakeState("Show", true, 0, 1, "OnDisplayEnd"),
                MakeState("Hide", false, 1, 0, "OnHideEnd"),
            ],
        };
        var isShown = Animator.Hash("IsShown");

        for (var frame = 0; frame < 40; frame++)
        {
            animator.SetSwitch(isShown, true);
            host.Frame();
        }

        Assert.Equal((1, "Show"), (group.Alpha, animator.State));
        animator.SetSwitch(isShown, false);
        host.Seconds(0.25);
        Assert.InRange(group.Alpha, 0.3f, 0.7f);
        node.SetActive(false);
        host.Seconds(1);
        node.SetActive(true);
        host.Seconds(0.5);

        Assert.Equal(["shown", "hidden"], listener.Heard);
    }

    [Fact]
    public void A_figure_plays_what_is_queued_and_keeps_its_last_pose()
    {
        using var host = new HeadlessHost();
        var node = new Node("Bird");
        node.Add<Rectangle>();
        var skeleton = node.Add<Skeleton>();
        skeleton.DefaultMix = 0;
        skeleton.Data = new SkeletonData
        {
            Parts = [new SkeletonPart { Name = "wing" }],
            Animations =
            [
                new SkeletonAnimation { Name = "animation", Length = 1, Tracks = [new SkeletonTrack { Part = "wing", Property = "x", Curve = Curve.Linear(0, 0, 1, 10) }] },
                new SkeletonAnimation { Name = "open", Length = 0.5f, Tracks = [new SkeletonTrack { Part = "wing", Property = "y", Curve = Curve.Linear(0, 0, 0.5f, 40) }] },
            ],
        };
        List<string> heard = [];
        skeleton.Add("animation", isLooped: false).Completed.AddListener(() => heard.Add("animation"));
        skeleton.Add("open", isLooped: false).Completed.AddListener(() => heard.Add("open"));

        host.Seconds(0.5);
        var wing = node.Find("wing")!.Rectangle!;
        Assert.Equal(5, wing.AnchoredPosition.X, 1);
        host.Seconds(3);
        Assert.Equal(["animation", "open"], heard);
        Assert.Equal(40, wing.AnchoredPosition.Y, 1);

        skeleton.SetEmpty(0.2f);
        host.Seconds(0.5);
        Assert.Equal(0, wing.AnchoredPosition.Y, 1);
    }

    private static AnimationState MakeState(string name, bool value, float from, float to, string method) => new()
    {
        Name = name, Length = 0.5f, Switch = "IsShown", Value = value,
        Tracks = [new AnimationTrack { Property = "alpha", Curve = Curve.Linear(0, from, 0.5f, to) }],
        Events = [new AnimationEvent { Time = 0.5f, Method = method }],
    };
}
