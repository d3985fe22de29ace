using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>
/// The root of an interface. World units are logical pixels from the lower left corner of the screen. Canvases with a
/// higher order lie above; a canvas inside another one takes the outer one's order unless it overrides it.
/// </summary>
public sealed class Canvas : Behaviour
{
    private Vector2 referenceSize;
    private float heightMatch;
    private float scaleFactor = 1;

    [Field] public CanvasOrder Order { get; set; }

    /// <summary>A canvas within another one stands in the order by its own number.</summary>
    [Field] public bool OverridesOrder { get; set; }

    /// <summary>The camera that draws it together with its own things; none for the screen itself.</summary>
    [Field] public Camera? Camera { get; set; }

    /// <summary>The size for which the interface was laid out; 0 for the screen's own.</summary>
    [Field]
    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Fit();
        }
    }

    /// <summary>0 fits the reference width to the screen, 1 its height.</summary>
    [Field]
    public float HeightMatch
    {
        get => heightMatch;
        set
        {
            heightMatch = value;
            Fit();
        }
    }

    /// <summary>Logical pixels for one unit of the canvas.</summary>
    [Field]
    public float ScaleFactor
    {
        get => scaleFactor;
        set
        {
            scaleFactor = value;
            Fit();
        }
    }

    public bool IsRoot => Node.Parent?.GetInParents<Canvas>(includeInactive: true) is null;
    public Canvas Root => IsRoot ? this : Node.Parent!.GetInParents<Canvas>(includeInactive: true)!.Root;

    /// <summary>The order that holds: its own, or that of the canvas around it.</summary>
    public CanvasOrder ActualOrder => IsRoot || OverridesOrder ? Order : Node.Parent!.GetInParents<Canvas>(includeInactive: true)!.ActualOrder;

    /// <summary>Works out all pending layouts now.</summary>
    public static void ForceLayout() => Layouts.RebuildAll();

    internal override void Attached()
    {
        if (Node.Rectangle is null) Node.Add<Rectangle>();
    }

    protected override void OnWake() => Fit();

    protected override void OnEnabled()
    {
        InterfaceRenderer.Canvases.Add(this);
        GameLoop.Current.Hierarchy.Changed();
    }

    protected override void OnDisabled()
    {
        InterfaceRenderer.Canvases.Remove(this);
        GameLoop.Current.Hierarchy.Changed();
    }

    internal void Fit()
    {
        // One that overrides the order is meant for another canvas, though its template may wake before it is put there.
        if (Node.Rectangle is not { } rectangle || !IsRoot || OverridesOrder) return;

        if (referenceSize != Vector2.Zero)
        {
            var ratio = Screen.Size / referenceSize;
            scaleFactor = MathF.Pow(ratio.X, 1 - heightMatch) * MathF.Pow(ratio.Y, heightMatch);
        }

        rectangle.Pivot = new Vector2(0.5f);
        rectangle.SizeDelta = Screen.Size / scaleFactor;
        rectangle.AnchoredPosition = Screen.Size / 2;
        Node.LocalScale = new Vector3(scaleFactor, scaleFactor, 1);
    }
}
