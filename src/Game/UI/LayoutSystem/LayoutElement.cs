/*
 * Holds the geometry of one rectangle that a row or column places, with the margin around it. A
 * container hands a place to SetNewPosition, which passes it to the replaceable OnPositionSet. The
 * edge properties read TargetPosition, not Position, so neighbours can be laid out while the
 * rectangle is still on its way. TryInitialize sets up this state once, and the sizing and placing
 * calls run it first.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI.LayoutSystem;

/// <summary>Room around a rectangle, or inside a container.</summary>
public readonly record struct LayoutMargin(float Left, float Up, float Right, float Down)
{
    public LayoutMargin(float value) : this(value, value, value, value) { }

    public static LayoutMargin Zero => default;

    public Vector2 LeftUp => new(Left, Up);
    public Vector2 RightDown => new(Right, Down);
    public Vector2 LeftDown => new(Left, Down);
    public Vector2 RightUp => new(Right, Up);

    /// <summary>
    /// "8" gives 8 on all four sides; "4,8,4,0" gives left 4, up 8, right 4, down 0. Two or three
    /// numbers, or an empty text, throw a FormatException. The decimal sign is a point in any
    /// locale, as the comma parts the sides.
    /// </summary>
    public static LayoutMargin Parse(string text) =>
        Array.ConvertAll(text.Split(','), side => float.Parse(side, System.Globalization.CultureInfo.InvariantCulture)) switch
        {
            [var all] => new(all),
            [var left, var up, var right, var down] => new(left, up, right, down),
            _ => throw new FormatException("A margin is one number, or left, up, right, down."),
        };
}

/// <summary>
/// A rectangle in a row or column whose children glide, fold and change places. It knows where it belongs, which need
/// not be where it is. Edges are those of the place where it belongs.
/// </summary>
public class LayoutElement : OrvaneSceneObject
{
    [Field] private List<LayoutElementModule> layoutElementModules = [];
    [Field] private LayoutContainer? parentContainer;
    private bool isInitialized;

    /// <summary>
    /// Raised by each set of Size or LocalScale, even to the value it already had.
    /// </summary>
    public new OrvaneEventSource<LayoutElement> OnSizeChanged { get; set; } = new();

    /// <summary>Moves the element. It must set <see cref="TargetPosition"/> at once: the next child is placed by it.</summary>
    public Action<Vector2> OnPositionSet { get; set; } = static _ => { };

    /// <summary>
    /// Setting it raises no event; the new room counts from the next layout pass.
    /// </summary>
    [Field] public LayoutMargin Margin { get; set; }

    /// <summary>Its row in a <see cref="FastVerticalLayout"/>.</summary>
    public int ChildID { get; set; }

    /// <summary>False while a finger holds it.</summary>
    public bool IsRefreshUnlocked { get; set; }

    public Vector2 TargetPosition { get; set; }
    public Rectangle TargetRect => Rectangle;
    public new Vector2 Position { get => Rectangle.AnchoredPosition; set => Rectangle.AnchoredPosition = value; }
    public Vector2 Center => Position;
    public Vector2 WorldPosition { get => new(Node.Position.X, Node.Position.Y); set => Node.Position = new(value, 0); }
    /// <summary>
    /// Carries the present offset between world and anchored position over to the target: world
    /// 500, anchored 20 and target 60 give 540.
    /// </summary>
    public Vector2 TargetWorldPosition => TargetPosition + WorldPosition - Position;

    public LayoutContainer? ParentContainer
    {
        // A missing parent is logged but still returned as null, so callers must check.
        get
        {
            if (parentContainer == null) OVL.Error("No parent");
            return parentContainer;
        }
        set => parentContainer = value;
    }

    /// <summary>As it is seen, scale included.</summary>
    public Vector2 Size
    {
        get
        {
            TryInitialize();
            return Rectangle.SizeDelta * new Vector2(LocalScale.X, LocalScale.Y);
        }
        set
        {
            TryInitialize();
            // Takes the scale out again, so that the getter returns what was set: at scale 0.5 a
            // Size of 80 stores a SizeDelta of 160. A scale of zero on either axis has no usable
            // result.
            Rectangle.SizeDelta = value / new Vector2(LocalScale.X, LocalScale.Y);
            OnSizeChanged.Invoke(this);
        }
    }

    public Vector3 LocalScale
    {
        get => Node.LocalScale;
        set
        {
            TryInitialize();
            Node.LocalScale = value;
            OnSizeChanged.Invoke(this);
        }
    }

    public Vector2 HalfSize => Size / 2;
    public Vector2 SizeWithMargin => Size + Margin.LeftUp + Margin.RightDown;
    public Vector2 HalfSizeWithMargin => SizeWithMargin / 2;

    public Vector2 RightUp => TargetPosition + HalfSize;
    public Vector2 LeftDown => TargetPosition - HalfSize;
    public float Left => LeftDown.X;
    public float Right => RightUp.X;
    public float Up => RightUp.Y;
    public float Down => LeftDown.Y;

    /// <summary>
    /// Y grows upwards, so margins are added on the right and upper edges and subtracted on the
    /// left and lower ones.
    /// </summary>
    public Vector2 RightUpWithMargin => RightUp + Margin.RightUp;
    public Vector2 LeftDownWithMargin => LeftDown - Margin.LeftDown;
    public Vector2 RightDownWithMargin => new(RightWithMargin, DownWithMargin);
    public Vector2 LeftUpWithMargin => new(LeftWithMargin, UpWithMargin);
    public float LeftWithMargin => LeftDownWithMargin.X;
    public float RightWithMargin => RightUpWithMargin.X;
    public float UpWithMargin => RightUpWithMargin.Y;
    public float DownWithMargin => LeftDownWithMargin.Y;

    public Vector2 WorldRightUp => TargetWorldPosition + HalfSize;
    public Vector2 WorldLeftDown => TargetWorldPosition - HalfSize;
    public float WorldLeft => WorldLeftDown.X;
    public float WorldRight => WorldRightUp.X;
    public float WorldUp => WorldRightUp.Y;
    public float WorldDown => WorldLeftDown.Y;

    public Vector2 WorldRightUpWithMargin => WorldRightUp + Margin.RightUp;
    public Vector2 WorldLeftDownWithMargin => WorldLeftDown - Margin.LeftDown;
    public float WorldLeftWithMargin => WorldLeftDownWithMargin.X;
    public float WorldRightWithMargin => WorldRightUpWithMargin.X;
    public float WorldUpWithMargin => WorldRightUpWithMargin.Y;
    public float WorldDownWithMargin => WorldLeftDownWithMargin.Y;

    /// <summary>An element without a template, on a new node.</summary>
    public static T Create<T>(string name, Node parent) where T : LayoutElement, new()
    {
        var node = new Node(name) { Layer = parent.Layer };
        node.SetParent(parent, keepWorldPlacement: false);
        // Comes before the element, whose Initialize reads its Position from the rectangle.
        node.Add<Rectangle>();
        return node.Add<T>();
    }

    /// <summary>A container may need its children before they have woken.</summary>
    public void TryInitialize()
    {
        if (isInitialized) return;

        // Set before the call, so that a module that reads Size during Initialize does not start
        // it again.
        isInitialized = true;
        Initialize();
    }

    public void SetNewPosition(Vector2 newPosition)
    {
        // Otherwise a later Initialize would put TargetPosition back to Position and replace the
        // mover.
        TryInitialize();
        OnPositionSet(newPosition);
    }

    public void DefaultSetNewPosition(Vector2 newPosition) => Position = TargetPosition = newPosition;

    public T? GetModule<T>() where T : LayoutElementModule
    {
        TryInitialize();
        var module = layoutElementModules.OfType<T>().FirstOrDefault();
        if (module is null) OVL.Error($"No module of type: {typeof(T).FullName} found!");
        return module;
    }

    /// <summary>
    /// Size includes the scale, so the factor lands exactly on the width: 100 wide at scale 0.5,
    /// asked for 300, ends at scale 1.5. Size.X must not be zero.
    /// </summary>
    public void SetLocalScaleBasedOnTargetRectWidth(float targetWidth) => LocalScale *= targetWidth / Size.X;

    /// <summary>
    /// Height follows in proportion and the scale stays: 100 by 50, asked for 300, becomes 300 by
    /// 150. Size.X must not be zero.
    /// </summary>
    public void SetRectSizeBasedOnTargetRectWidth(float targetWidth) => Size *= targetWidth / Size.X;

    public virtual void RefreshIfIsContainer() => TryInitialize();

    protected new virtual void Initialize()
    {
        (TargetPosition, IsRefreshUnlocked, OnPositionSet) = (Position, true, DefaultSetNewPosition);
        // Last, so that a module can replace the default OnPositionSet; one assigned before
        // initialization is lost. Modules run in list order, so the last to assign it wins.
        foreach (var module in layoutElementModules) module.Initialize(this);
    }

    protected override void OnWake()
    {
        base.OnWake();
        TryInitialize();
    }
}
