using System.Numerics;

namespace Orvane.Engine.Tests.Animation;

public class TweenTests
{
    [Fact]
    public void The_last_step_writes_the_exact_end_value()
    {
        using var host = new HeadlessHost();
        var (value, end) = (0.1f, 0.7f + 1e-7f);
        Tween.To(() => value, next => value = next, end, 0.333f).Ease(Easing.OutBack);

        host.Seconds(0.4);

        Assert.Equal(end, value);
    }

    [Fact]
    public void Callbacks_come_in_their_order_and_the_kill_also_after_a_normal_end()
    {
        using var host = new HeadlessHost();
        List<string> heard = [];
        var value = 0f;
        var tween = Tween.To(() => value, next => value = next, 1, 0.1f).Delay(0.1f).Loop(2)
            .OnStart(() => heard.Add("start")).OnEnd(() => heard.Add("end")).OnKill(() => heard.Add("kill"));

        host.Seconds(0.05);
        Assert.Empty(heard);
        host.Seconds(0.4);

        Assert.Equal(["start", "end", "kill"], heard);
        Assert.True(tween.Ended.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(Repeat.Restart, 0.25f)]
    [InlineData(Repeat.Yoyo, 0.75f)]
    [InlineData(Repeat.Add, 1.25f)]
    public void Rounds_begin_again_turn_back_or_go_on(Repeat kind, float expected)
    {
        using var host = new HeadlessHost();
        var value = 0f;
        Tween.To(() => value, next => value = next, 1, 1).Ease(Easing.Linear).Loop(-1, kind);

        host.Seconds(1.25);

        Assert.Equal(expected, value, 2);
    }

    [Fact]
    public void A_sequence_plays_its_parts_at_their_times_and_back_again()
    {
        using var host = new HeadlessHost();
        var (a, b) = (0f, 0f);
        List<string> heard = [];
        var sequence = new Sequence()
            .Append(Tween.To(() => a, next => a = next, 1, 0.5f).Ease(Easing.Linear))
            .Append(Tween.To(() => b, next => b = next, 1, 0.5f).Ease(Easing.Linear))
            .InsertCallback(0.25f, () => heard.Add("quarter")).AppendCallback(() => heard.Add("last"));
        sequence.Keep().OnEnd(() => heard.Add("end"));

        host.Seconds(0.75);
        Assert.Equal((1, 0.5f), (a, MathF.Round(b, 2)));
        host.Seconds(0.5);
        Assert.Equal((1, 1), (a, b));
        Assert.Equal(["quarter", "last", "end"], heard);

        sequence.PlayBackwards();
        host.Seconds(1.1);
        Assert.Equal((0, 0), (a, b));

        sequence.Restart();
        var again = sequence.Ended;
        Assert.False(again.IsCompleted);
        host.Seconds(1.1);
        Assert.Equal((1, 1, true), (a, b, again.IsCompleted));
    }

    [Fact]
    public void A_sequence_that_repeats_starts_from_its_first_picture()
    {
        using var host = new HeadlessHost();
        var (a, rounds) = (0f, 0);
        new Sequence().Append(Tween.To(() => a, next => a = next, 1, 0.5f).Ease(Easing.Linear)).AppendInterval(0.5f)
            .AppendCallback(() => rounds++).Loop(3);

        host.Seconds(1.25);
        Assert.Equal(0.5f, a, 2);
        host.Seconds(2);
        Assert.Equal((1, 3), (a, rounds));
    }

    [Fact]
    public void Tweens_end_with_their_target_and_can_all_be_killed()
    {
        using var host = new HeadlessHost();
        var node = new Node();
        var kept = new Node();
        var move = node.TweenLocalPosition(Vector3.One, 1);
        var grow = kept.TweenScale(2, 1);
        host.Frames(2);

        EngineObject.DestroyNow(node);
        Tween.KillAll(kept);
        host.Frame();

        Assert.True(move.IsKilled);
        Assert.True(grow.IsKilled);
        Assert.InRange(kept.LocalScale.X, 1, 1.2f);

        var gone = new Node();
        var endless = new Sequence().Append(gone.TweenScale(2, 1)).Loop(-1);
        host.Frames(2);
        EngineObject.DestroyNow(gone);
        host.Frame();
        Assert.True(endless.IsKilled);
    }

    [Theory]
    [InlineData(350, 10, TurnWay.Shortest, 0)]
    [InlineData(0, 720, TurnWay.Full, 0)]
    [InlineData(0, 540, TurnWay.Full, 270)]
    [InlineData(90, 90, TurnWay.Add, 135)]
    public void A_turn_takes_the_way_that_is_asked_for(float from, float to, TurnWay way, float half)
    {
        using var host = new HeadlessHost();
        var node = new Node { LocalAngles = new Vector3(0, 0, from) };
        node.TweenTurn(new Vector3(0, 0, to), 1, way).Ease(Easing.Linear);

        host.Seconds(0.5);

        var difference = (node.LocalAngles.Z - half + 540) % 360 - 180;
        Assert.InRange(difference, -1, 1);
    }

    [Fact]
    public void Unscaled_tweens_run_while_the_game_stands_still()
    {
        using var host = new HeadlessHost();
        var (scaled, unscaled) = (0f, 0f);
        GameTime.Scale = 0;
        Tween.To(() => scaled, next => scaled = next, 1, 0.1f);
        Tween.To(() => unscaled, next => unscaled = next, 1, 0.1f).Unscaled();

        host.Seconds(0.2);

        Assert.Equal((0, 1), (scaled, unscaled));
    }

    [Fact]
    public void A_curve_passes_its_keys_and_holds_its_ends()
    {
        var curve = new Curve(new CurveKey(0, 1), new CurveKey(1, 3, 0, 0), new CurveKey(2, 2));

        Assert.Equal([1, 1, 2, 3, 2, 2], new[] { -1, 0, 0.5f, 1, 2, 9 }.Select(curve.Evaluate));
        Assert.Equal(0.3f, Curve.Linear(0, 0, 2, 1).Evaluate(0.6f), 5);
    }
}
