using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>
/// Turns touches into presses, clicks and drags of interface elements. An event goes to the topmost element under the
/// pointer, or to the nearest node above it that listens.
/// </summary>
public static class PointerInput
{
    private const int Hovering = -1;

    /// <summary>From letting go to pressing again. Unhurried people leave this long; systems, too, allow half a second between both presses.</summary>
    private const float DoubleClickSeconds = 0.45f;

    private static readonly List<Contact> Contacts = [];
    private static readonly List<Contact> Ended = [];
    private static Contact? hover;
    private static (Node? Node, Vector2 Position, double Time)? lastClick;

    /// <summary>One pointer and what it has to do with the interface.</summary>
    private sealed class Contact(Press press)
    {
        public Press Press { get; } = press;
        public Node? Down { get; set; }
        public Node? Click { get; set; }
        public Node? Over { get; set; }

        /// <summary>It came so soon after a click that it was meant for what that has taken away, and presses nothing.</summary>
        public bool IsLate { get; init; }
    }

    /// <summary>Whole pixels that a pointer moves before a press becomes a drag.</summary>
    public static int DragThreshold { get; set; } = (int)MathF.Round(Screen.Dpi / 100 * 8);

    /// <summary>The element that was chosen last; it takes the keyboard if it can.</summary>
    public static Node? Selected { get; private set; }

    /// <summary>Whether a click of the mouse, where it stands, would press something.</summary>
    public static bool IsOverPressable { get; private set; }

    public static void Select(Node? node)
    {
        if (Selected == node) return;

        var before = Selected;
        Selected = node;
        if (before != null) before.Get<ISelectable>()?.OnDeselected();
        if (node != null) node.Get<ISelectable>()?.OnSelected();
    }

    /// <summary>Gives an event to all components of that kind on the node, controls first; whether there was one.</summary>
    public static bool Send<T>(Node? node, Press press, Action<T, Press> call) where T : class
    {
        if (node == null) return false;

        return Call(isControl: true) | Call(isControl: false);

        bool Call(bool isControl)
        {
            var found = false;
            for (var i = 0; !node.IsDestroyed && i < node.ComponentList.Count; i++)
            {
                if (node.ComponentList[i] is not T listener || listener is Control != isControl || listener is Behaviour { IsActiveAndEnabled: false }) continue;

                found = true;
                Guarded.Run((listener, press, call), static work => work.call(work.listener, work.press));
            }

            return found;
        }
    }

    /// <summary>
    /// Whether the wheel is meant for the interface under a point. Over a button at the edge it is meant for the picture
    /// behind, which fills the screen; but not if a popup covers that.
    /// </summary>
    internal static bool TakesWheel(Vector2 position) =>
        HitTest.Topmost(position) is { } hit && (FindWheel(hit.Node) is not null || Input.IsOverInterface(Screen.Size / 2));

    internal static void Step()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began) Begin(touch);
            else if (FindHeld(touch.Id) is { } known) Follow(known, touch);
        }

        foreach (var contact in Ended) Contacts.Remove(contact);
        Ended.Clear();
        Hover();
        if (Input.Wheel != Vector2.Zero) Turn();
    }

    internal static void Forget()
    {
        Contacts.Clear();
        Ended.Clear();
        hover = null;
        lastClick = null;
        Selected = null;
        DragThreshold = (int)MathF.Round(Screen.Dpi / 100 * 8);
    }

    /// <summary>Whether a press there is the second half of one.</summary>
    internal static bool IsDoubleClick(Vector2 position) => lastClick is (_, var place, var time)
        && GameTime.UnscaledNow - time < DoubleClickSeconds && Vector2.Distance(position, place) <= DragThreshold;

    private static Contact? FindHeld(int pointer)
    {
        foreach (var contact in Contacts)
            if (contact.Press.Pointer == pointer && contact.Press.IsDown) return contact;
        return null;
    }

    private static void Begin(Touch touch)
    {
        var hit = HitTest.Topmost(touch.Position)?.Node;
        // The second half of a double click is meant for what the first has pressed, and not for what has come in its place.
        var isLate = IsDoubleClick(touch.Position) && FindListener<IPointerClick>(hit) != lastClick!.Value.Node;
        if (isLate) hit = null;
        var contact = new Contact(new Press(touch.Id, touch.Position)) { IsLate = isLate };
        Contacts.Add(contact);
        var press = contact.Press;
        // Whoever had the keyboard hears that it is gone before the press does anything.
        if (Selected != null && FindListener<ISelectable>(hit) != Selected) Select(null);

        Enter(contact, hit);
        contact.Click = FindListener<IPointerClick>(hit);
        contact.Down = FindListener<IPointerDown>(hit);
        press.DragNode = FindListener<IDrag>(hit) ?? FindListener<IDragBegin>(hit);
        if (contact.Down is null || !Send<IPointerDown>(contact.Down, press, static (listener, to) => listener.OnPointerDown(to))) contact.Down = contact.Click;
    }

    private static void Follow(Contact contact, Touch touch)
    {
        var press = contact.Press;
        press.Delta = touch.Position - press.Position;
        press.Position = touch.Position;
        if (press.Delta != Vector2.Zero)
        {
            Enter(contact, HitTest.Topmost(touch.Position)?.Node);
            if (!press.IsDragging && press.DragNode != null && press.TotalDelta.Length() >= DragThreshold) BeginDrag(contact);
            if (press.IsDragging) Send<IDrag>(press.DragNode, press, static (listener, to) => listener.OnDrag(to));
        }

        if (touch.IsOver) End(contact, isCancelled: touch.Phase == TouchPhase.Cancelled);
    }

    private static void BeginDrag(Contact contact)
    {
        contact.Press.IsDragging = true;
        contact.Click = null;
        // A button inside a list is let go when the list begins to move; what is dragged itself stays pressed.
        if (contact.Down != contact.Press.DragNode)
        {
            Send<IPointerUp>(contact.Down, contact.Press, static (listener, to) => listener.OnPointerUp(to));
            contact.Down = null;
        }

        Send<IDragBegin>(contact.Press.DragNode, contact.Press, static (listener, to) => listener.OnDragBegin(to));
    }

    private static void End(Contact contact, bool isCancelled)
    {
        var press = contact.Press;
        press.IsDown = false;
        Send<IPointerUp>(contact.Down, press, static (listener, to) => listener.OnPointerUp(to));
        if (!isCancelled && contact.Click is { } click && IsStillOn(click, press.Position))
            Send<IPointerClick>(click, press, static (listener, to) => listener.OnPointerClick(to));
        // A late one does not count, or whoever goes on clicking would never be heard again.
        if (!press.IsDragging && !contact.IsLate) lastClick = (contact.Click, press.Position, GameTime.UnscaledNow);
        if (press.IsDragging) Send<IDragEnd>(press.DragNode, press, static (listener, to) => listener.OnDragEnd(to));
        press.IsDragging = false;
        press.Delta = Vector2.Zero;
        Enter(contact, null);
        Ended.Add(contact);
    }

    /// <summary>A control shrinks while it is pressed: a pointer at its edge has not left it by that.</summary>
    private static bool IsStillOn(Node click, Vector2 position)
    {
        if (click.Get<Control>() is { PressedScale: not 1 })
        {
            var middle = HitTest.ToScreen(HitTest.CanvasOf(click), click.Position);
            position = middle + (position - middle) * click.LocalScale.X;
        }

        return FindListener<IPointerClick>(HitTest.Topmost(position)?.Node) == click;
    }

    /// <summary>A mouse that nobody presses still lights up what it passes.</summary>
    private static void Hover()
    {
        if (Contacts.Count > 0 || Input.Touches.Count > 0)
        {
            if (hover is not null) Enter(hover, null);
            hover = null;
            return;
        }

        if (hover is not null && hover.Press.Position == Input.PointerPosition) return;
        if (hover is null && Input.PointerPosition == Vector2.Zero) return;

        hover ??= new Contact(new Press(Hovering, Input.PointerPosition) { IsDown = false });
        hover.Press.Position = Input.PointerPosition;
        var hit = HitTest.Topmost(Input.PointerPosition)?.Node;
        Enter(hover, hit);
        // A dimmed ground closes its popup, but is nothing that one would call a button.
        IsOverPressable = FindListener<IPointerClick>(hit) is { Rectangle.Height: var height } pressable
            && height < Screen.Height * 0.8f && pressable.Get<Control>() is not { CanReact: false };
    }

    private static void Turn()
    {
        var hit = HitTest.Topmost(Input.PointerPosition)?.Node;
        // What lies below no interface has a use of its own for the wheel, such as an open picture.
        if (hit is null || FindWheel(hit) is not { } node) return;

        var press = new Press(Hovering, Input.PointerPosition) { IsDown = false, Wheel = Input.Wheel.Y, SideWheel = Input.Wheel.X };
        Send<IWheel>(node, press, static (listener, to) => listener.OnWheel(to));
    }

    /// <summary>Where nothing can turn, the wheel is meant for the list that is in sight.</summary>
    private static Node? FindWheel(Node hit)
    {
        var node = FindListener<IWheel>(hit);
        return node is null || node.Get<ScrollView>() is { CanMove: false } ? ListInSight.Find()?.Node : node;
    }

    private static void Enter(Contact contact, Node? hit)
    {
        var over = FindListener<IPointerExit>(hit) ?? FindListener<IPointerEnter>(hit);
        if (ReferenceEquals(over, contact.Over)) return;

        var before = contact.Over;
        contact.Over = over;
        Send<IPointerExit>(before, contact.Press, static (listener, to) => listener.OnPointerExit(to));
        Send<IPointerEnter>(over, contact.Press, static (listener, to) => listener.OnPointerEnter(to));
    }

    private static Node? FindListener<T>(Node? node) where T : class
    {
        for (; node != null; node = node.Parent)
            foreach (var component in node.ComponentList)
                if (component is T && component is not Behaviour { IsActiveAndEnabled: false }) return node;
        return null;
    }
}
