using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// What the player's hands do in this frame. Hosts report events as they come; the loop sorts them into frames, so that
/// a tap shorter than a frame is still seen to begin and to end.
/// </summary>
public static class Input
{
    /// <summary>Something that never goes must not keep the player from the rest.</summary>
    private const double LongestWayOut = 1;

    private static readonly List<Touch> ActiveTouches = [];
    private static readonly List<Event> Waiting = [];
    private static readonly List<Key> PressedKeys = [];
    private static readonly List<int> Settled = [];
    private static Vector2 wheel;
    private static Vector2 drag;
    private static (Node Node, Node? Cover, double Until)? leaving;
    private static ITextTarget? textTarget;

    /// <param name="Key">Of a key that went down; the rest says nothing then.</param>
    private readonly record struct Event(int Id, Vector2 Position, TouchPhase Phase, TouchKind Kind, Key Key = Key.None);

    public static IReadOnlyList<Touch> Touches => ActiveTouches;

    /// <summary>Where touches have been since the last frame and are no more, the earliest first.</summary>
    internal static List<(int Id, Vector2 Position)> PassedPlaces { get; } = [];

    /// <summary>Whether a second finger counts while one is down.</summary>
    public static bool AllowsSeveralTouches { get; set; } = true;

    /// <summary>While a screen of the system lies above the application, it gets the keys in its place.</summary>
    public static Action<Key>? SystemKeys { get; set; }

    /// <summary>Where the mouse is, or the latest touch.</summary>
    public static Vector2 PointerPosition { get; private set; }

    public static bool IsPointerHeld => ActiveTouches.Count > 0 && !ActiveTouches[0].IsOver;

    /// <summary>
    /// Whether the pointer carries something that goes along when the window takes another shape. The screen follows at once then; otherwise it
    /// waits until the pointer is up. Over with the touch.
    /// </summary>
    public static bool IsCarrying { get; set; }

    public static bool PointerWentDown => ActiveTouches.Count > 0 && ActiveTouches[0].Phase == TouchPhase.Began;
    public static bool PointerWentUp => ActiveTouches.Count > 0 && ActiveTouches[0].IsOver;

    /// <summary>Whether the player's latest press came from a mouse, or is expected to. It hides nothing, and has a wheel.</summary>
    public static bool IsMouse
    {
        get;
        internal set
        {
            field = value;
            Terms.SpeakOfMouse = value;
        }
    }

    /// <summary>Notches of the wheel since the last frame; up and right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>A touch waits for the wheel, which therefore zooms all that is left in one step.</summary>
    internal static bool IsTouchBehindWheel { get; private set; }

    /// <summary>Whether the right or the middle button of the mouse is down.</summary>
    public static bool IsOtherButtonHeld { get; private set; }

    /// <summary>How far the mouse has gone with that button since the last frame, even if it is up again.</summary>
    public static Vector2 OtherDrag { get; private set; }

    /// <summary>
    /// What the player does waits. Whoever clicks at a picture that is held means what it shows, and behind it that may not be
    /// there yet.
    /// </summary>
    public static bool IsHeldBack { get; set; }

    /// <summary>When the player's hands last did anything, on the game's unscaled clock.</summary>
    public static double LastTime { get; private set; }

    /// <summary>The pen, while one is near.</summary>
    public static Pen? Pen { get; private set; }

    /// <summary>The button on the pen's barrel was pressed twice.</summary>
    public static event Action? PenDoubleTapped;

    /// <summary>The text entry that takes the keys, if any.</summary>
    public static ITextTarget? TextTarget
    {
        get => textTarget;
        set
        {
            if (ReferenceEquals(textTarget, value)) return;

            textTarget = value;
            TextTargetChanged?.Invoke();
        }
    }

    /// <summary>Tells whether the interface covers a screen point; replaced by tests.</summary>
    public static Func<Vector2, bool> IsOverInterface { get; set; } = HitTest.IsOverInterface;

    internal static event Action? TextTargetChanged;

    /// <summary>The keys that went down in this frame, the earliest first; none while a text entry has the focus.</summary>
    public static IReadOnlyList<Key> KeysWentDown => PressedKeys;

    /// <summary>Whether the key went down in this frame.</summary>
    public static bool WentDown(Key key) => PressedKeys.Contains(key);

    /// <summary>A touch began, moved or ended. Anyone may report one: hosts, tests and tutorials.</summary>
    public static void Report(int id, Vector2 position, TouchPhase phase, TouchKind kind = TouchKind.Finger)
    {
        Waiting.Add(new Event(id, position, phase, kind));
        LastTime = GameTime.UnscaledNow;
    }

    public static void ReportPointer(Vector2 position)
    {
        if (IsOtherButtonHeld) drag += position - PointerPosition;
        PointerPosition = position;
        LastTime = GameTime.UnscaledNow;
    }

    public static void ReportWheel(Vector2 notches)
    {
        wheel += notches;
        LastTime = GameTime.UnscaledNow;
    }

    public static void ReportOtherButton(bool isHeld) => IsOtherButtonHeld = isHeld;

    public static void ReportPen(Pen? pen) => Pen = pen;

    public static void ReportPenDoubleTap() => Guarded.Raise(PenDoubleTapped);

    public static void ReportKey(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        LastTime = GameTime.UnscaledNow;
        if (textTarget is { } target) target.Press(key, modifiers);
        else if (SystemKeys is { } system) system(key);
        else Waiting.Add(default(Event) with { Key = key });
    }

    public static void ReportText(string text) => textTarget?.Type(text);

    /// <summary>
    /// What closes fades or slides away for a moment, and takes no more presses. Whoever presses meanwhile means what comes to
    /// light: that waits until the node is switched off. Only the second half of a double click was still meant for what closes.
    /// </summary>
    /// <param name="closing">What closes.</param>
    /// <param name="cover">What takes the presses beside it until it has gone.</param>
    public static void LetPressesWaitFor(Node closing, Node? cover = null) => leaving = (closing, cover, GameTime.UnscaledNow + LongestWayOut);

    /// <summary>Ends all touches, as when the window loses the focus.</summary>
    public static void CancelTouches()
    {
        IsOtherButtonHeld = Fingers.ArePinching = false;
        foreach (var touch in ActiveTouches)
            if (!touch.IsOver) Report(touch.Id, touch.Position, TouchPhase.Cancelled, touch.Kind);
        // Also those that the next frame would see begin. An end too many does no harm.
        for (var i = Waiting.Count - 1; i >= 0; i--)
            if (Waiting[i] is { Phase: TouchPhase.Began, Key: Key.None } began) Report(began.Id, began.Position, TouchPhase.Cancelled, began.Kind);
    }

    internal static void Reset()
    {
        ActiveTouches.Clear();
        Waiting.Clear();
        PassedPlaces.Clear();
        PressedKeys.Clear();
        wheel = Wheel = drag = OtherDrag = PointerPosition = default;
        LastTime = 0;
        (Pen, IsOtherButtonHeld, IsMouse, IsCarrying, IsTouchBehindWheel) = (null, false, false, false, false);
        (leaving, IsHeldBack) = (null, false);
        textTarget = null;
        AllowsSeveralTouches = true;
        IsOverInterface = HitTest.IsOverInterface;
        Fingers.Reset();
    }

    /// <summary>Brings the frame's events into the touches.</summary>
    internal static void Step()
    {
        Wheel = OtherDrag = default;
        PassedPlaces.Clear();
        for (var i = ActiveTouches.Count - 1; i >= 0; i--)
        {
            var touch = ActiveTouches[i];
            if (touch.IsOver) ActiveTouches.RemoveAt(i);
            else ActiveTouches[i] = touch with { Phase = TouchPhase.Stationary, PreviousPosition = touch.Position };
        }

        if (!IsHeldBack) TakeWaiting();
        IsCarrying &= IsPointerHeld;
        Fingers.Step();
    }

    /// <summary>Keys are heard for one frame.</summary>
    internal static void EndFrame() => PressedKeys.Clear();

    private static void TakeWaiting()
    {
        // A wheel that runs on must not hold up the touch before it for ever.
        (Wheel, wheel) = IsTouchBehindWheel ? (Vector2.Zero, wheel) : (wheel, Vector2.Zero);
        (OtherDrag, drag) = (drag, default);
        if (leaving is (var closing, _, var until) && (!closing.IsActive || GameTime.UnscaledNow > until)) leaving = null;

        // A touch that has begun or ended in this frame keeps its further events for the next. What is typed behind those
        // waits as well, and so does a touch that begins behind a key: after a slow frame, a colour counts from its turn on.
        // Behind a turn of the wheel it would be taken for a third finger.
        var isZooming = Fingers.IsWheelZooming;
        IsTouchBehindWheel = false;
        Settled.Clear();
        var kept = 0;
        for (var i = 0; i < Waiting.Count; i++)
        {
            var next = Waiting[i];
            if (next is { Key: Key.None, Phase: TouchPhase.Began })
            {
                var isTooEarly = HitsLeaving(next.Position);
                if (isTooEarly && PointerInput.IsDoubleClick(next.Position)) continue;

                if (isZooming || isTooEarly || PressedKeys.Count > 0) Settled.Add(next.Id);
                IsTouchBehindWheel |= isZooming;
            }

            if (next.Key != Key.None ? kept > 0 : Settled.Contains(next.Id)) Waiting[kept++] = next;
            else Take(next);
        }

        Waiting.RemoveRange(kept, Waiting.Count - kept);
    }

    private static bool HitsLeaving(Vector2 position) =>
        leaving is (var closing, var cover, _) && HitTest.Topmost(position)?.Node is { } hit && (hit == cover || hit.IsWithin(closing));

    private static void Take(Event happened)
    {
        if (happened.Key != Key.None)
        {
            PressedKeys.Add(happened.Key);
            return;
        }

        var place = ActiveTouches.Count - 1;
        while (place >= 0 && ActiveTouches[place].Id != happened.Id) place--;
        if (happened.Phase == TouchPhase.Began)
        {
            if (place >= 0 || (!AllowsSeveralTouches && ActiveTouches.Exists(static touch => !touch.IsOver))) return;

            ActiveTouches.Add(new Touch(happened.Id, happened.Position, happened.Position, TouchPhase.Began, happened.Kind));
            Settled.Add(happened.Id);
        }
        else if (place >= 0)
        {
            if (ActiveTouches[place].Phase == TouchPhase.Moved) PassedPlaces.Add((happened.Id, ActiveTouches[place].Position));
            ActiveTouches[place] = ActiveTouches[place] with { Position = happened.Position, Phase = happened.Phase };
            if (ActiveTouches[place].IsOver) Settled.Add(happened.Id);
        }
        // Of a finger that does not count.
        else return;

        PointerPosition = happened.Position;
    }
}
