using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>What happens at the ends of a scroll view.</summary>
public enum ScrollEnds { Free, Elastic, Clamped }

/// <summary>
/// Moves its content behind a viewport by drags, wheel and code. Positions are shares of the way that the content can go,
/// with 1 at the top, and may lie beyond 0 and 1. While it is switched off nothing moves by itself; switched on again it goes
/// on with the velocity that it has by then.
/// </summary>
public class ScrollView : Behaviour, IDragBegin, IDrag, IDragEnd, IWheel
{
    private const float Slowest = 1;

    /// <summary>The share of the wheel's way that is still to go after a second.</summary>
    private const float WheelGlide = 1e-8f;

    private Vector2 contentStart;
    private Vector2 pointerStart;
    private Vector2 lastPosition;
    private Vector2 velocity;
    private Vector2 wheelWay;
    private bool isDragging;
    private Vector2 toldPosition;

    [Field] public Rectangle? Content { get; set; }

    /// <summary>What the content is seen through; the own rectangle unless it is set.</summary>
    [Field] public Rectangle? Viewport { get; set; }

    [Field] public bool IsHorizontal { get; set; }
    [Field] public bool IsVertical { get; set; } = true;
    [Field] public ScrollEnds Ends { get; set; } = ScrollEnds.Elastic;

    /// <summary>The seconds in which the content springs back from beyond its ends.</summary>
    [Field] public float Elasticity { get; set; } = 0.1f;

    /// <summary>Whether the content glides on when it is let go.</summary>
    [Field] public bool HasInertia { get; set; } = true;

    /// <summary>The share of its velocity that the content keeps after a second.</summary>
    [Field] public float Glide { get; set; } = 0.135f;

    /// <summary>How far one turn of the wheel takes the content.</summary>
    [Field] public float WheelStep { get; set; } = 160;

    [Field] public Signal<Vector2> ValueChanged { get; } = new();

    /// <summary>Canvas units a second, up and right.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public bool IsDragging => isDragging;
    public bool IsFollowingWheel => wheelWay != Vector2.Zero;

    /// <summary>How much larger than the viewport the content is; below 0 where it is smaller.</summary>
    public Vector2 Overflow => Content == null ? Vector2.Zero : ContentBox().Size - View.Size;

    internal bool CanMove => (IsVertical ? Overflow.Y : Overflow.X) >= 1;

    /// <summary>The place as shares of the way, with 0 left and 1 at the top.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    public float HorizontalPosition { get => GetShare(0); set => SetShare(0, value); }
    public float VerticalPosition { get => GetShare(1); set => SetShare(1, value); }

    /// <summary>How far the list has gone up; 0 at the top.</summary>
    public float ContentY
    {
        get => Content == null ? 0 : Content.AnchoredPosition.Y;
        set => MoveTo(new Vector2(Content?.AnchoredPosition.X ?? 0, value));
    }

    internal Rectangle View => Viewport != null ? Viewport : Rectangle;

    public virtual void StopMovement() => velocity = wheelWay = Vector2.Zero;

    public virtual void OnDragBegin(Press press)
    {
        if (Content == null || !IsActiveAndEnabled) return;

        isDragging = true;
        StopMovement();
        pointerStart = HitTest.ToLocal(View, press.Position);
        contentStart = Content.AnchoredPosition;
        lastPosition = contentStart;
    }

    public virtual void OnDrag(Press press)
    {
        if (!isDragging || Content == null || !IsActiveAndEnabled) return;

        var way = HitTest.ToLocal(View, press.Position) - pointerStart;
        var wanted = Allowed(contentStart + way);
        var beyond = Beyond(wanted - Content.AnchoredPosition);
        var size = View.Size;
        if (Ends == ScrollEnds.Clamped) wanted += beyond;
        else if (Ends == ScrollEnds.Elastic)
            for (var axis = 0; axis < 2; axis++)
                if (beyond[axis] != 0) wanted[axis] += beyond[axis] - Stretch(beyond[axis], size[axis]);

        MoveTo(wanted);
    }

    public virtual void OnDragEnd(Press press) => isDragging = false;

    public virtual void OnWheel(Press press)
    {
        if (Content != null && IsActiveAndEnabled) GoOn((IsVertical ? Vector2.UnitY : -Vector2.UnitX) * GetTurnsOnward(press) * WheelStep);
    }

    /// <summary>Glides that far, on top of what is still to go, and stops at the ends.</summary>
    internal void GoOn(Vector2 way)
    {
        way += wheelWay;
        StopMovement();
        wheelWay = way + Beyond(way);
    }

    /// <summary>Towards the end of the content. A row follows the wheel's stronger direction, for a touchpad gives both.</summary>
    private float GetTurnsOnward(Press press) => !IsVertical && Math.Abs(press.SideWheel) > Math.Abs(press.Wheel) ? press.SideWheel : -press.Wheel;

    protected override void OnEnabled() => toldPosition = Content == null ? default : Content.AnchoredPosition;

    protected override void OnDisabled() => (isDragging, wheelWay) = (false, Vector2.Zero);

    protected override void OnLateUpdate()
    {
        if (Content == null) return;

        // Others may have moved the content, such as a tween that shows an element.
        if (Content.AnchoredPosition != toldPosition) Tell();
        var seconds = GameTime.UnscaledDelta;
        if (isDragging)
        {
            if (HasInertia) velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - lastPosition) / seconds, Math.Min(1, seconds * 10));
            lastPosition = Content.AnchoredPosition;
            return;
        }

        if (IsFollowingWheel)
        {
            var step = wheelWay.Length() < 1 ? wheelWay : wheelWay * (1 - MathF.Pow(WheelGlide, seconds));
            wheelWay -= step;
            MoveTo(Content.AnchoredPosition + step);
            return;
        }

        var beyond = Beyond(Vector2.Zero);
        if (beyond == Vector2.Zero && velocity == Vector2.Zero) return;

        var place = Content.AnchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            if (Ends == ScrollEnds.Elastic && beyond[axis] != 0)
            {
                var speed = velocity[axis];
                place[axis] = Spring(place[axis], place[axis] + beyond[axis], ref speed, Elasticity, seconds);
                velocity[axis] = MathF.Abs(speed) < Slowest ? 0 : speed;
            }
            else if (HasInertia)
            {
                velocity[axis] *= MathF.Pow(Glide, seconds);
                if (MathF.Abs(velocity[axis]) < Slowest) velocity[axis] = 0;
                place[axis] += velocity[axis] * seconds;
            }
            else velocity[axis] = 0;
        }

        if (Ends == ScrollEnds.Clamped) place += Beyond(place - Content.AnchoredPosition);
        MoveTo(Allowed(place));
    }

    /// <summary>Moves towards the goal like a damped spring that arrives after about that many seconds.</summary>
    internal static float Spring(float from, float goal, ref float speed, float duration, float seconds)
    {
        duration = Math.Max(0.0001f, duration);
        var omega = 2 / duration;
        var x = omega * seconds;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var way = from - goal;
        var push = (speed + omega * way) * seconds;
        speed = (speed - omega * push) * decay;
        var place = goal + (way + push) * decay;
        if (goal - from > 0 != place > goal && MathF.Abs(place - goal) > 0.01f) return place;

        speed = MathF.Abs(place - goal) <= 0.01f ? 0 : speed;
        return MathF.Abs(place - goal) <= 0.01f ? goal : place;
    }

    private static float Stretch(float beyond, float size) =>
        size <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size * MathF.Sign(beyond);

    private Vector2 Allowed(Vector2 place)
    {
        var now = Content!.AnchoredPosition;
        return new Vector2(IsHorizontal ? place.X : now.X, IsVertical ? place.Y : now.Y);
    }

    private void MoveTo(Vector2 place)
    {
        if (Content == null || Content.AnchoredPosition == place) return;

        Content.AnchoredPosition = place;
        Tell();
    }

    private void Tell()
    {
        toldPosition = Content!.AnchoredPosition;
        ValueChanged.Invoke(NormalizedPosition);
    }

    /// <summary>The content's box in the measures of the viewport.</summary>
    private Rect ContentBox()
    {
        var (content, view) = (Content!, View);
        var box = content.Local;
        var node = content.Node;
        if (ReferenceEquals(node.Parent, view.Node))
        {
            var scale = new Vector2(node.LocalScale.X, node.LocalScale.Y);
            var place = node.LocalPosition;
            return new Rect(new Vector2(place.X, place.Y) + box.Min * scale, box.Size * scale);
        }

        var min = view.Node.FromWorld(node.ToWorld(new Vector3(box.Min, 0)));
        var max = view.Node.FromWorld(node.ToWorld(new Vector3(box.Max, 0)));
        return Rect.FromCorners(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
    }

    /// <summary>The way back into the bounds after the content moved that far.</summary>
    private Vector2 Beyond(Vector2 move)
    {
        if (Ends == ScrollEnds.Free) return Vector2.Zero;

        var view = View.Local;
        var box = ContentBox();
        var (min, max) = (box.Min + move, box.Max + move);
        var back = Vector2.Zero;
        if (IsHorizontal)
        {
            if (min.X > view.XMin) back.X = view.XMin - min.X;
            else if (max.X < view.XMax) back.X = Math.Min(view.XMax - max.X, view.XMin - min.X);
        }

        if (!IsVertical) return back;

        if (max.Y < view.YMax) back.Y = view.YMax - max.Y;
        else if (min.Y > view.YMin) back.Y = Math.Max(view.YMin - min.Y, view.YMax - max.Y);
        return back;
    }

    private float GetShare(int axis)
    {
        if (Content == null) return 0;

        var (view, box) = (View.Local, ContentBox());
        var hidden = box.Size[axis] - view.Size[axis];
        if (hidden <= 0.01f) return axis == 1 ? (view.YMax - box.YMax > 0.01f ? 1 + (view.YMax - box.YMax) / view.Height : 1) : 0;
        return (view.Min[axis] - box.Min[axis]) / hidden;
    }

    private void SetShare(int axis, float share)
    {
        if (Content == null || !float.IsFinite(share)) return;

        Layouts.RebuildAll();
        var (view, box) = (View.Local, ContentBox());
        var hidden = box.Size[axis] - view.Size[axis];

        // Content that is too short has one place: at the top, or on the left.
        if (hidden <= 0.01f)
        {
            if (!(axis == 0 ? IsHorizontal : IsVertical)) return;

            share = axis;
        }

        var place = Content.AnchoredPosition;
        place[axis] += view.Min[axis] - share * hidden - box.Min[axis];
        if (MathF.Abs(place[axis] - Content.AnchoredPosition[axis]) < 0.001f) return;

        velocity[axis] = wheelWay[axis] = 0;
        MoveTo(place);
    }
}
