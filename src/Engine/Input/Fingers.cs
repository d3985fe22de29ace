using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// The fingers on the screen and what several of them do together. The mouse wheel counts as two fingers around the
/// pointer that spread or close in, so that whatever zooms by two fingers zooms by the wheel; dragging with the right or
/// middle button moves these two together.
/// </summary>
public static class Fingers
{
    // Unhurried people hold a button down for longer than a quarter of a second.
    private const double LongestTap = 0.5;
    private const double LongestPauseBetweenTaps = 0.3;

    /// <summary>How much one notch of the wheel zooms.</summary>
    public const float ZoomOfNotch = 1.2f;

    /// <summary>The share of the wheel's way that is gone in each sixtieth of a second.</summary>
    private const float WheelPace = 0.3f;

    /// <summary>In pixels. Each way it is more than any picture zooms, and what lies between the two is still known exactly.</summary>
    private const float LeastApart = 1, MostApart = 10_000;

    private static readonly List<Finger> Down = [];
    private static readonly List<Finger> Found = [];
    private static float wheelWay;
    private static float wheelApart;
    private static Finger[] pinch = [];
    private static Vector2 dragWay;
    private static float spread = 1;
    private static Finger? lastTap;
    private static double lastTapTime;

    public static event Action<Finger>? WentDown;
    public static event Action<Finger>? WentUp;

    /// <summary>A finger went up within half a second, or the button of a mouse at its leisure, and had hardly moved; raised before <see cref="WentUp"/>.</summary>
    public static event Action<Finger>? Tapped;

    /// <summary>All fingers, those going up in this frame included; without the wheel's.</summary>
    public static IReadOnlyList<Finger> All => Down;

    /// <summary>Whether none plays any more. One that began over the interface may still be down.</summary>
    public static bool AreAllUp => Down.TrueForAll(static finger => finger.IsUp || finger.BeganOverInterface);

    /// <summary>
    /// The wheel's two while it turns beside the one finger that plays, or none. They are no gesture there, and <see cref="List"/> leaves them out:
    /// whatever the finger holds, draws or drags goes on while these zoom.
    /// </summary>
    public static IReadOnlyList<Finger> WheelBesideFinger => pinch is [{ BeganOverInterface: false }, _] && List().Count == 1 ? pinch : [];

    /// <summary>Or is about to. A list that it scrolls takes a press at any time.</summary>
    internal static bool IsWheelZooming => Input.Wheel.Y != 0
        ? !IsForInterface(Input.PointerPosition)
        : pinch is [{ BeganOverInterface: false }, _] && !Input.IsOtherButtonHeld && !ArePinching;

    /// <summary>Whether two fingers pinch on a touchpad.</summary>
    internal static bool ArePinching { get; set; }

    /// <summary>
    /// The fingers that play: without those that began over the interface, unless they are asked for. The list is valid
    /// until the next call.
    /// </summary>
    /// <param name="exactly">Gives an empty list unless there are exactly that many.</param>
    public static IReadOnlyList<Finger> List(bool includeBeganOverInterface = false, int exactly = 0)
    {
        Found.Clear();
        // The wheel waits until a finger that goes up has ended its own gesture.
        var isWheelHeard = pinch is [var left, _] && (includeBeganOverInterface || !left.BeganOverInterface);
        foreach (var finger in Down)
        {
            if (finger.BeganOverInterface && !includeBeganOverInterface) continue;

            isWheelHeard = false;
            if (!finger.IsUp) Found.Add(finger);
        }

        if (isWheelHeard) Found.AddRange(pinch);

        if (exactly > 0 && Found.Count != exactly) Found.Clear();
        return Found;
    }

    /// <summary>The mean of the positions.</summary>
    public static Vector2 Center(IReadOnlyList<Finger> fingers) => Mean(fingers, static finger => finger.Position);

    public static Vector2 PreviousCenter(IReadOnlyList<Finger> fingers) => Mean(fingers, static finger => finger.PreviousPosition ?? finger.Position);

    /// <summary>How far the fingers have moved on average in this frame.</summary>
    public static Vector2 Delta(IReadOnlyList<Finger> fingers) => Mean(fingers, static finger => finger.Delta);

    /// <summary>The distance of the fingers in the last frame for one of this frame: below 1 while they spread.</summary>
    public static float PinchRatio(IReadOnlyList<Finger> fingers)
    {
        var now = Spread(fingers, Center(fingers), static finger => finger.Position);
        var before = Spread(fingers, PreviousCenter(fingers), static finger => finger.PreviousPosition ?? finger.Position);
        return now > 0 && before > 0 ? before / now : 1;
    }

    /// <summary>Forgets what the wheel has yet to zoom, for whoever now takes the view elsewhere.</summary>
    public static void StopWheel() => (wheelWay, spread, pinch) = (0, 1, []);

    /// <summary>Two fingers on a touchpad are that many times farther apart than before. What they hold follows at once.</summary>
    internal static void SpreadBy(float times) => spread *= times;

    internal static void Reset()
    {
        Down.Clear();
        (wheelWay, dragWay, spread, pinch, lastTap) = (0, default, 1, [], null);
        ArePinching = false;
        WentDown = WentUp = Tapped = null;
    }

    internal static void Step()
    {
        for (var i = Down.Count - 1; i >= 0; i--)
            if (Down[i].IsUp) Down.RemoveAt(i);

        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Phase == TouchPhase.Began) Begin(touch);
            else if (Find(touch.Id) is { } finger) Move(finger, touch);
        }

        StepMouse();
    }

    private static Finger? Find(int id)
    {
        foreach (var finger in Down)
            if (finger.Id == id) return finger;
        return null;
    }

    private static void Begin(Touch touch)
    {
        var finger = new Finger
        {
            Id = touch.Id,
            StartPosition = touch.Position,
            StartTime = GameTime.UnscaledNow,
            BeganOverInterface = Input.IsOverInterface(touch.Position),
            Position = touch.Position,
            Kind = touch.Kind,
        };
        Down.Add(finger);
        Guarded.Raise(WentDown, finger);
    }

    private static void Move(Finger finger, Touch touch)
    {
        finger.Move(touch.Position);
        if (!touch.IsOver) return;

        finger.IsUp = true;
        var now = GameTime.UnscaledNow;
        if (touch.Phase == TouchPhase.Ended && !finger.HasSlipped && (Input.IsMouse || now - finger.StartTime < LongestTap))
        {
            var goesOn = lastTap is not null && finger.StartTime - lastTapTime < LongestPauseBetweenTaps;
            finger.TapCount = goesOn ? lastTap!.TapCount + 1 : 1;
            (lastTap, lastTapTime) = (finger, now);
            Guarded.Raise(Tapped, finger);
        }

        Guarded.Raise(WentUp, finger);
    }

    private static void StepMouse()
    {
        wheelWay += Input.Wheel.Y;
        if (MathF.Abs(wheelWay) < 0.01f) wheelWay = 0;
        dragWay += Input.OtherDrag;
        if (wheelWay == 0 && dragWay == default && spread == 1 && !Input.IsOtherButtonHeld && !ArePinching)
        {
            pinch = [];
            return;
        }

        // The two come down in one frame and go on from there, as true fingers do: some compare them with their own last frame.
        var isNew = pinch.Length == 0;
        var share = Input.IsTouchBehindWheel ? 1 : 1 - MathF.Pow(1 - WheelPace, (float)GameTime.UnscaledDelta * 60);
        var step = isNew ? 0 : wheelWay * share;
        wheelWay -= step;
        var apart = isNew ? 100 : wheelApart;
        // A drag may be over within a frame, and still goes its whole way.
        var before = Input.PointerPosition - dragWay;
        var at = isNew ? before : Input.PointerPosition;
        // Some wheels spin on for hundreds of notches.
        var now = wheelApart = Math.Clamp(apart * MathF.Pow(ZoomOfNotch, step) * (isNew ? 1 : spread), LeastApart, MostApart);
        if (!isNew) (dragWay, spread) = (default, 1);
        if (isNew) pinch = [Make(-2), Make(-1)];
        Place(pinch[0], -1);
        Place(pinch[1], 1);

        Finger Make(int id) => new() { Id = id, StartPosition = at, StartTime = 0, BeganOverInterface = IsForInterface(at) };

        void Place(Finger finger, int side) =>
            (finger.Position, finger.PreviousPosition) = (at + new Vector2(now * side, 0), before + new Vector2(apart * side, 0));
    }

    private static bool IsForInterface(Vector2 wheel) => Input.IsOverInterface(wheel) && PointerInput.TakesWheel(wheel);

    private static Vector2 Mean(IReadOnlyList<Finger> fingers, Func<Finger, Vector2> value)
    {
        if (fingers.Count == 0) return Vector2.Zero;

        var sum = Vector2.Zero;
        for (var i = 0; i < fingers.Count; i++) sum += value(fingers[i]);
        return sum / fingers.Count;
    }

    private static float Spread(IReadOnlyList<Finger> fingers, Vector2 center, Func<Finger, Vector2> position)
    {
        var sum = 0f;
        for (var i = 0; i < fingers.Count; i++) sum += Vector2.Distance(position(fingers[i]), center);
        return fingers.Count == 0 ? 0 : sum / fingers.Count;
    }
}
