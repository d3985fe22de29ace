using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Something that an interface node shows inside its rectangle.</summary>
public abstract class Graphic : Behaviour, ILayoutSource
{
    private Color color = Color.White;
    private Material? material;
    private Material? ownMaterial;

    [Field]
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            if (Shape.OwnsColors) MarkStale();
        }
    }

    /// <summary>The color's alpha alone.</summary>
    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    /// <summary>What a control adds to the colour for its state.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Names the tweens of the tint, so that others of this graphic go on.</summary>
    internal object TintKey => Shape;

    /// <summary>A material in place of the usual one, shared with others; none for the usual one.</summary>
    [Field]
    public Material? SharedMaterial
    {
        get => material;
        set
        {
            material = value;
            ownMaterial = null;
        }
    }

    /// <summary>The material as this graphic's own: a shared one is copied at the first access.</summary>
    public Material? Material
    {
        get
        {
            if (material == null) return null;
            if (!ReferenceEquals(material, ownMaterial)) material = ownMaterial = new Material(material);
            return material;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Whether the pointer can hit it.</summary>
    [Field] public bool TakesInput { get; set; } = true;

    /// <summary>Whether masks above it cut it.</summary>
    [Field] public bool IsMaskable { get; set; } = true;

    public virtual float GetMinimum(int axis) => 0;
    public virtual float GetPreferred(int axis) => 0;

    /// <summary>The surface that it shows; none for plain colour.</summary>
    internal abstract Surface? Surface { get; }

    /// <summary>A point of the shape that must stand on a whole pixel for it to be sharp.</summary>
    internal virtual Vector2? SharpPoint => null;

    /// <summary>Told before each drawing how many real pixels a unit of the node has.</summary>
    internal virtual void TakeScale(float scale) { }

    /// <summary>The shape must be worked out anew before the next drawing.</summary>
    internal bool IsStale { get; private set; } = true;

    internal Shape Shape { get; } = new();

    /// <summary>Writes the shape in the measures of the node.</summary>
    protected abstract void Build(Shape shape);

    internal void EnsureShape()
    {
        if (!IsStale) return;

        IsStale = false;
        Shape.Clear();
        Guarded.Run(this, static graphic => graphic.Build(graphic.Shape));
    }

    protected internal void MarkStale() => IsStale = true;

    /// <summary>Tells layouts above that the preferred size may be another.</summary>
    protected void MarkLayout()
    {
        IsStale = true;
        Layouts.Mark(this);
    }
}
