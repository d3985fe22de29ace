/*
 * Keeps the nodes that draw one element. Take turns a look into sprites, shadow and label
 * settings, then hands opacity, scale, movement and colours to Show, either at once or through a
 * tween that mixes from what is on screen. PutInto supplies place and size and shows the current
 * state again, because the position depends on both. Picture, border and label nodes are made when
 * first needed. ElementPointer sits on the same node and passes presses and clicks back to the
 * element.
 */
using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>The nodes that show an element, and the way from one look to the next.</summary>
internal sealed class ElementView
{
    private readonly Element element;
    private readonly Group group;
    private readonly Image background;
    private readonly Shadow shadow;
    private Image? picture;
    private Image? border;
    private Text? label;
    private Tween? transition;
    private string text = "";
    private bool ignoresPointer;
    /// <summary>
    /// The state last given to Show. A new transition starts from it, so one that is cut short goes
    /// on without a jump.
    /// </summary>
    private Shown shown = new(1, 1, default, Color.Clear, Color.Black, Color.White, Color.Clear);
    private Vector2 place;
    private Vector2 size;

    /// <summary>What a transition changes step by step.</summary>
    private readonly record struct Shown(float Opacity, float Scale, Vector2 Move, Color Background, Color Text, Color Image, Color Border)
    {
        /// <summary>
        /// Each value moves in a straight line: opacity from 1 to 0 at a share of 0.25 gives 0.75.
        /// </summary>
        public static Shown Mix(Shown from, Shown to, float share) => new(
            from.Opacity + (to.Opacity - from.Opacity) * share, from.Scale + (to.Scale - from.Scale) * share, from.Move + (to.Move - from.Move) * share,
            Color.Lerp(from.Background, to.Background, share), Color.Lerp(from.Text, to.Text, share), Color.Lerp(from.Image, to.Image, share), Color.Lerp(from.Border, to.Border, share));
    }

    public ElementView(Element element)
    {
        this.element = element;
        Node = new Node(element.Name.Length > 0 ? element.Name : element.Kind);
        Node.SetParent(element.Parent?.Node ?? element.Document.Node, keepWorldPlacement: false);
        Node.Add<Rectangle>();
        group = Node.Add<Group>();
        shadow = Node.Add<Shadow>();
        shadow.Enabled = false;
        background = Node.Add<Image>();
        background.Kind = ImageKind.Sliced;
        Node.Add<ElementPointer>().Element = element;
    }

    public Node Node { get; }
    /// <summary>
    /// The value is kept even without a label, since MakeLabel reads it when the first text
    /// arrives.
    /// </summary>
    public bool HasMarkup { get; set { field = value; if (label is not null) label.HasMarkup = value; } } = true;

    public bool IgnoresPointer
    {
        get => ignoresPointer;
        set
        {
            ignoresPointer = value;
            ShowHits();
        }
    }

    public string Text
    {
        get => text;
        set
        {
            // Equal text stops here, so the document is not marked stale for nothing.
            if (text == value) return;

            text = value;
            // An element that never has text gets no text node. Once made, the label stays and is
            // merely emptied.
            if (label is null && text.Length > 0) MakeLabel();
            if (label is not null) label.Content = text;
            element.Document.MarkStale();
        }
    }

    public Vector2 MeasureText(float width)
    {
        if (label is null || text.Length == 0) return Vector2.Zero;

        var one = label.PreferredWidth;
        // Text preferring 120 in a width of 80 measures 80 wide, with the height it needs at that
        // width.
        return new Vector2(Math.Min(one, width), label.MeasureHeight(width));
    }

    public void PutInto(Vector2 at, Vector2 measured)
    {
        (place, size) = (at, measured);
        var rectangle = Node.Rectangle!;
        (rectangle.AnchorMin, rectangle.AnchorMax) = (Vector2.UnitY, Vector2.UnitY);
        // Both anchors are the same point, the upper left corner, so the delta is the whole size.
        rectangle.SizeDelta = measured;
        // Uses the state on screen, not the wanted one, so a running transition is not disturbed
        // by a new layout.
        Show(shown);
        picture?.Rectangle.Inset(element.Look.Padding);
        label?.Rectangle.Inset(element.Look.Padding);
    }

    public void Take(ElementLook look, bool atOnce)
    {
        Node.SetActive(look.IsShown);
        shadow.Enabled = look.Shadow is not null;
        if (look.Shadow is { } soft)
        {
            shadow.Corners = look.Radius;
            // The node's y axis points up, while Down counts downwards.
            shadow.Offset = new Vector2(0, -soft.Down);
            shadow.Blur = soft.Blur;
            shadow.Color = soft.Color;
        }

        // The fraction is cut off: a radius of 12.7 asks for "Shapes/Round12".
        background.Sprite = look.Radius > 0 ? ShapeSprites.Find($"Shapes/Round{(int)look.Radius}") : null;
        if (look.Image is not null && picture is null) picture = MakeImage("Picture");
        if (picture is not null) (picture.Sprite, picture.KeepsAspect, picture.Enabled) = (look.Image, true, look.Image is not null);
        if (look.Border > 0 && border is null) border = MakeImage("Border");
        // A radius of 0 counts as 1 here, so a border of 2 without rounding asks for
        // "Shapes/Ring1-2".
        if (border is not null) (border.Sprite, border.Kind) = (ShapeSprites.Find($"Shapes/Ring{(int)Math.Max(1, look.Radius)}-{(int)look.Border}"), ImageKind.Sliced);
        if (label is not null) (label.FontSize, label.Weight, label.Alignment) = (look.FontSize, look.FontWeight, look.TextAlignment);
        // This reads element.Look, not the argument, so the element must already hold the new
        // look.
        ShowHits();

        // Shares are taken of the size from the latest PutInto, and are zero before the first.
        // Half of a width of 200 moves by 100; y is turned round because it points up.
        var move = new Vector2(look.Move.X.In(size.X), -look.Move.Y.In(size.Y));
        var wanted = new Shown(look.Opacity, look.Scale, move, look.Background, look.TextColor, look.ImageTint, look.BorderColors[0]);
        // The old tween must end first, or both would call Show in turn with different goals.
        transition?.Kill();
        transition = null;
        var (seconds, easing, delay) = look.Transition;
        if (atOnce || seconds <= 0 || shown == wanted)
        {
            Show(wanted);
            return;
        }

        // A copy is needed because Show overwrites the field at each step; mixing from the field
        // would start from a moving point.
        var from = shown;
        // The tween runs only the share from 0 to 1; Mix derives all values from it, so they stay
        // in step.
        transition = Tween.To(() => 0f, share => Show(Shown.Mix(from, wanted, share)), 1, seconds).Ease(easing).Delay(delay).Unscaled().For(Node);
    }

    /// <summary>Whether the look is still changing.</summary>
    public bool IsChanging => transition is { IsKilled: false };

    private void Show(Shown look)
    {
        shown = look;
        group.Alpha = look.Opacity;
        (background.Color, background.Enabled) = (look.Background, look.Background.A > 0 || !ignoresPointer);
        if (picture is not null) picture.Color = look.Image;
        if (border is not null) border.Color = look.Border;
        if (label is not null) label.Color = look.Text;
        Node.LocalScale = new Vector3(look.Scale, look.Scale, 1);
        // Place is the upper left corner with y downwards, and half the size leads from there to
        // the middle. Place (10, 20) with size (100, 40) and no move gives (60, -40).
        Node.Rectangle!.AnchoredPosition = new Vector2(place.X, -place.Y) + new Vector2(size.X, -size.Y) / 2 + look.Move;
    }

    /// <summary>
    /// A clear panel lets the pointer through to what lies behind, but buttons and images are hit
    /// even without a background. The look's own colour counts, not the one mixed during a
    /// transition.
    /// </summary>
    private void ShowHits() => background.TakesInput = !ignoresPointer && (element.Look.Background.A > 0 || element.Kind is "button" or "image");

    private Image MakeImage(string name)
    {
        var node = new Node(name);
        node.SetParent(Node, keepWorldPlacement: false);
        node.Add<Rectangle>().Inset(default);
        // Puts the image before the label and child elements, which were added to the same node.
        node.MoveToFirst();
        var image = node.Add<Image>();
        image.TakesInput = false;
        return image;
    }

    private void MakeLabel()
    {
        var node = new Node("Text");
        node.SetParent(Node, keepWorldPlacement: false);
        node.Add<Rectangle>().Inset(default);
        label = node.Add<Text>();
        (label.TakesInput, label.HasMarkup, label.Color) = (false, HasMarkup, shown.Text);
        // Text can arrive after the last Take, so the label fetches its settings from the current
        // look itself.
        var look = element.Look;
        (label.FontSize, label.Weight, label.Alignment) = (look.FontSize, look.FontWeight, look.TextAlignment);
    }
}

/// <summary>Tells an element of the pointer.</summary>
internal sealed class ElementPointer : Behaviour, IPointerDown, IPointerUp, IPointerClick
{
    public Element Element { get; set; } = null!;

    public void OnPointerDown(Press press) => Element.Press(isDown: true);
    public void OnPointerUp(Press press) => Element.Press(isDown: false);

    public void OnPointerClick(Press press)
    {
        // What is drawn on a button, such as its icon, is a part of it.
        var button = Element;
        while (button is { Kind: not "button" }) button = button.Parent;
        // With no button above, the loop ends in null and the element that was hit gets the click.
        if (Group.AllowsInteraction(Node)) (button ?? Element).Clicked.Invoke();
    }
}
