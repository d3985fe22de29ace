using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

public enum ImageKind { Plain, Sliced, Tiled, Filled }

/// <summary>How a filled image grows.</summary>
public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite; without one, a plain rectangle of its colour.</summary>
public class Image : Graphic
{
    private Sprite? sprite;
    private ImageKind kind;
    private float fillAmount = 1;
    private FillKind fillKind;
    private bool fillsBackwards;
    private bool keepsAspect;

    [Field]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (ReferenceEquals(sprite, value)) return;

            sprite = value;
            if (IsRunning) PrepareSprite();
            MarkLayout();
        }
    }

    [Field] public ImageKind Kind { get => kind; set => Set(ref kind, value); }

    /// <summary>The visible share of a filled image, from 0 to 1.</summary>
    [Field] public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }

    [Field] public FillKind FillKind { get => fillKind; set => Set(ref fillKind, value); }

    /// <summary>Fills from the right, from the top, or against the clock.</summary>
    [Field] public bool FillsBackwards { get => fillsBackwards; set => Set(ref fillsBackwards, value); }

    /// <summary>Shows a plain sprite in its own proportions, in the middle of the rectangle.</summary>
    [Field] public bool KeepsAspect { get => keepsAspect; set => Set(ref keepsAspect, value); }

    public override float GetPreferred(int axis) => sprite == null ? 0 : sprite.Size[axis];

    // Most sprites that templates name are never seen. A drawing takes its time, and gets that of the other nodes' waking.
    protected override void OnEnabled() => PrepareSprite();

    internal override Surface? Surface => sprite == null ? null : sprite.Texture;

    protected override void Build(Shape shape) => ImageShapes.Build(this, shape);

    private void PrepareSprite()
    {
        if (sprite != null) sprite.Texture.Prepare();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;

        field = value;
        MarkStale();
    }
}
