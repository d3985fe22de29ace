namespace Orvane.Engine.Interface;

/// <summary>Shows of everything below only what lies in its rectangle, with round corners if wanted.</summary>
public sealed class RectangleMask : Behaviour
{
    /// <summary>Margins of the rectangle that are cut as well.</summary>
    [Field] public Insets Insets { get; set; }

    /// <summary>The radius of the corners.</summary>
    [Field] public float Corners { get; set; }
}
