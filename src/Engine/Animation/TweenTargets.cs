/*
 * Builds ready-made tweens for nodes and interface objects: each method gives Tween.To a getter
 * and a setter that close over the target, and Owned binds the tween to that target. Creating a
 * tween already puts it into Tweens, so it runs from the next step without a further call. The
 * start value is read through the getter when the delay is over, not when the method is called,
 * unless From has set it.
 */
using System.Numerics;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>How a turn goes to its end.</summary>
public enum TurnWay
{
    Shortest,

    /// <summary>Through all degrees between, also beyond 360.</summary>
    Full,

    /// <summary>By so many degrees from where it is.</summary>
    Add,
}

/// <summary>Tweens of what is moved most. They end with their target.</summary>
public static class TweenTargets
{
    /// <summary>
    /// A new tween does not end an earlier one of the same property: both write in each step, and
    /// the one made later is stepped last.
    /// </summary>
    public static Tween<Vector3> TweenLocalPosition(this Node node, Vector3 end, float seconds) =>
        Owned(node, Tween.To(() => node.LocalPosition, value => node.LocalPosition = value, end, seconds));

    public static Tween<Vector3> TweenPosition(this Node node, Vector3 end, float seconds) =>
        Owned(node, Tween.To(() => node.Position, value => node.Position = value, end, seconds));

    public static Tween<Vector3> TweenScale(this Node node, Vector3 end, float seconds) =>
        Owned(node, Tween.To(() => node.LocalScale, value => node.LocalScale = value, end, seconds));

    public static Tween<Vector3> TweenScale(this Node node, float end, float seconds) => node.TweenScale(new Vector3(end), seconds);

    public static Tween TweenTurn(this Node node, Vector3 degrees, float seconds, TurnWay way = TurnWay.Shortest)
    {
        // Slerp mixes the rotations themselves, so 350 to 10 degrees about one axis passes only 20
        // degrees, and an end of 370 is the same as 10.
        if (way == TurnWay.Shortest)
            return Owned(node, Tween.To(() => node.LocalRotation, value => node.LocalRotation = value, Turns.FromAngles(degrees), seconds));

        // Angles read back lie within 0 to 360, so the tween keeps its own.
        Vector3? angles = null;
        // Begin asks the getter once, and from there the plain numbers are mixed: from 350 to 10,
        // half the share gives 180, so the way is 340 degrees long.
        var tween = Owned(node, Tween.To(() => angles ??= node.LocalAngles, value =>
        {
            angles = value;
            node.LocalAngles = value;
        }, degrees, seconds));
        // Relative makes Begin add the degrees to the start, so 90 and 360 end at 450. TweenSpin
        // relies on this: with Repeat.Add, the middle of the third round has a share of 2.5, which
        // is 900 degrees from the start.
        return way == TurnWay.Add ? tween.Relative() : tween;
    }

    /// <summary>Turns without end, one full round in that many seconds.</summary>
    public static Tween TweenSpin(this Node node, float secondsPerRound, bool clockwise = true) =>
        node.TweenTurn(new Vector3(0, 0, clockwise ? -360 : 360), secondsPerRound, TurnWay.Add).Ease(Easing.Linear).Loop(-1, Repeat.Add);

    public static Tween<Vector2> TweenAnchoredPosition(this Rectangle rectangle, Vector2 end, float seconds) =>
        Owned(rectangle, Tween.To(() => rectangle.AnchoredPosition, value => rectangle.AnchoredPosition = value, end, seconds));

    public static Tween<Vector2> TweenSizeDelta(this Rectangle rectangle, Vector2 end, float seconds) =>
        Owned(rectangle, Tween.To(() => rectangle.SizeDelta, value => rectangle.SizeDelta = value, end, seconds));

    public static Tween<Color> TweenColor(this Graphic graphic, Color end, float seconds) =>
        Owned(graphic, Tween.To(() => graphic.Color, value => graphic.Color = value, end, seconds));

    public static Tween<float> TweenAlpha(this Graphic graphic, float end, float seconds) =>
        Owned(graphic, Tween.To(() => graphic.Alpha, value => graphic.Alpha = value, end, seconds));

    public static Tween<float> TweenAlpha(this Group group, float end, float seconds) =>
        Owned(group, Tween.To(() => group.Alpha, value => group.Alpha = value, end, seconds));

    public static Tween<float> TweenFill(this Image image, float end, float seconds) =>
        Owned(image, Tween.To(() => image.FillAmount, value => image.FillAmount = value, end, seconds));

    public static Tween<float> TweenValue(this Slider slider, float end, float seconds) =>
        Owned(slider, Tween.To(() => slider.Value, value => slider.Value = value, end, seconds));

    public static Tween<float> TweenPreferredHeight(this LayoutElement element, float end, float seconds) =>
        Owned(element, Tween.To(() => element.PreferredHeight, value => element.PreferredHeight = value, end, seconds));

    public static Tween<float> TweenMinimumHeight(this LayoutElement element, float end, float seconds) =>
        Owned(element, Tween.To(() => element.MinimumHeight, value => element.MinimumHeight = value, end, seconds));

    /// <summary>
    /// For returns the same object as a plain Tween, so the cast holds and callers can still chain
    /// From or Relative, which must come before Ease or Delay.
    /// </summary>
    private static Tween<T> Owned<T>(EngineObject target, Tween<T> tween) => (Tween<T>)tween.For(target);
}
