/*
 * Holds style values set from code and reports through one callback when one of them really
 * changes. Every setter goes through Set, which compares, stores and then calls back.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Style values set by code; none leaves a value to the classes.</summary>
public sealed class InlineStyle
{
    private readonly Action changed;

    internal InlineStyle(Action changed) => this.changed = changed;

    public float? Opacity { get; set => Set(ref field, value); }

    /// <summary>False takes the element out of the layout.</summary>
    public bool? IsShown { get; set => Set(ref field, value); }

    public Color? TextColor { get; set => Set(ref field, value); }
    public Color? Background { get; set => Set(ref field, value); }
    public Color? BorderLeftColor { get; set => Set(ref field, value); }
    public Color? BorderTopColor { get; set => Set(ref field, value); }
    public Color? BorderRightColor { get; set => Set(ref field, value); }
    public Color? BorderBottomColor { get; set => Set(ref field, value); }
    public Sprite? BackgroundImage { get; set => Set(ref field, value); }
    public Color? BackgroundImageTint { get; set => Set(ref field, value); }

    private void Set<T>(ref T field, T value)
    {
        // Setting an equal value, or null over null, ends here, so the same style can be assigned
        // again and again without setting off the callback.
        if (EqualityComparer<T>.Default.Equals(field, value)) return;

        field = value;
        // Called after storing, so the callback already reads the new value.
        changed();
    }
}
